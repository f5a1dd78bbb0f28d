#pragma once

#include "game/flow/ProcessComponent.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/DelayButton.h"

// The button of a live event. It shows the event as it is now whenever the player comes to the map, lets in what a
// level has earned for it, and opens the event. A layout has at least a "button"; what is called "timer",
// "mainImageTransform" and "reachEffect" in it does what its name says. Which of the banners is seen is a look of the
// layout:
//
//     void PinataEntrance::Refresh()
//     {
//         ApplyLook(*this, isLocked ? "locked" : "open");
//         CountDownTo(pinata.EndTime());
//     }
class EventEntrance : public MapEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnResume() override { Refresh(); }
    void OnPause() override { isArriving = true; }
    void OnCover() override { button->SetInteractable(false); }
    void OnReveal() override { button->SetInteractable(true); }
    void SetInteractable(bool interactable) override { button->SetInteractable(interactable); }
    void SnapAfterInterrupt() override { Refresh(); }

    DelayButton& EntranceButton() const { return *button; } // for guides
    virtual void Refresh() {}
    virtual void OnButtonClick() {}

protected:
    void CountDownTo(DateTime end, Action whenOver = BringAll); // no other countdown goes on

    // What is "taken" becomes the event's at take-off, even if the player skips the rest; "arrived" shows the news, and
    // without it the button is refreshed.
    struct Catch {
        std::string picture;
        int count = 1;
        Action taken;
        Action arrived = nullptr;
        bool isDouble = false;
        int priority = 21; // of several, the highest flies first
    };
    void FlyIn(Catch earned);
    // The same for what the event's record keeps until it has flown in.
    template <class Model> void FlyIn(std::string picture, Model& event, int& count, int priority = 21)
    {
        FlyIn({.picture = std::move(picture),
               .count = count,
               .taken = [&event, &count] { event.Set(count, 0); },
               .priority = priority});
    }
    // Each frame: what ends while the player stands on the map, or looks at a screen over it, is told at once. What was
    // over before is a matter of the arrival.
    void TellEnd(bool isOver, const ProcessComponent::Name& step);
    static bool IsMapFree(); // nothing lies over it or happens there, and no prize waits to be taken
    Placed& Picture() const; // gives way when something arrives

    Ref<DelayButton> button;
    OptionalRef<CountdownTimer> timer;
    OptionalRef<SceneObject> mainImageTransform;
    OptionalRef<Particles> reachEffect;

private:
    bool isArriving = true;
    bool isEndTold = false;

    FIELDS(EventEntrance, MapEntrance, button, timer, mainImageTransform, reachEffect)
};
