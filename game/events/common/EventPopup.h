#pragma once

#include "engine/core/DateTime.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The popups that announce an event and say farewell. What a layout has of these works by itself, so that most of them
// need no class of their own:
//
//     <EventPopup rules="PinataRules" …>      tipButton opens the rules
//         <ClockBar name="clockBar"/>         counts down to the moment that the popup is opened with, then closes it
//         <Button name="playButton"/>         leads into the next level
//         <CollectLock name="lockButton"/>    its lock rattles
class EventPopup : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

protected:
    void CountDownTo(DateTime end);

    OptionalRef<DelayButton> tipButton;
    OptionalRef<DelayButton> playButton;
    OptionalRef<DelayButton> lockButton;
    OptionalRef<SceneObject> lockImg;
    OptionalRef<ClockBar> clockBar;

private:
    void PlayLevel();

    std::string rules; // a form

    FIELDS(EventPopup, PopupMenuForm, tipButton, playButton, lockButton, lockImg, clockBar, rules)
};
