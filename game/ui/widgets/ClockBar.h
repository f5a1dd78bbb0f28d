#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/widgets/CountdownTimer.h"

// A countdown beside a clock whose hand ticks on by a quarter turn, and a word for when the time is up.
class ClockBar : public Component, public FormWidget {
public:
    void StartCountdown(DateTime targetTime);
    void SetFinishState();
    void ShowTimeUntil(DateTime end); // and from then on that it is over
    void OnReset();
    void Rest() override { OnReset(); }

    void AddCountdownOver(CountdownTimer::CountdownOverHandler handler) { timer->AddCountdownOver(std::move(handler)); }
    void RemoveCountdownOver(const CountdownTimer::CountdownOverHandler& handler)
    {
        timer->RemoveCountdownOver(handler);
    }

    Ref<CountdownTimer> timer;
    Ref<SceneObject> body; // all of it, for those who hide it
    Ref<SceneObject> pointer;
    OptionalRef<SceneObject> finishText;

protected:
    void EachFrame() override;

private:
    void ShowFinished(bool isFinished);
    void TimeIsUp(CountdownTimer&) { SetFinishState(); }

    float currentTime = 0;
    float moveTime = 1; // seconds from tick to tick
    bool isStart = false;

    FIELDS(ClockBar, Component, timer, body, pointer, finishText, moveTime)
};
