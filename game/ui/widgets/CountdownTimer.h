#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Delegate.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/framework/FormWidget.h"
#include "game/framework/language/LocalizedText.h"

// The label that shows how long something lasts: an event, an offer. It writes the time anew once in a while, and when
// the time is up it says so, once, and rests.
class CountdownTimer : public Component, public FormWidget {
public:
    using CountdownOverHandler = Event<CountdownTimer&>::Listener;

    void StartCountdown(DateTime newTargetTime); // local
    void OnRefresh();
    void OnReset();
    void Rest() override { OnReset(); }
    void SetOffline(bool isOffline); // the time stands still, and a hint says why

    // Called at the end of the countdown that runs, or comes next, and no later one. The same one is kept only once.
    void AddCountdownOver(CountdownOverHandler handler);
    void RemoveCountdownOver(const CountdownOverHandler& handler) { countdownOver.Remove(handler); }

    TimeSpan LeftTime() const { return leftTime; } // at the last refresh
    bool HideZeroHour() const { return hideZeroHour; }
    void SetHideZeroHour(bool hide) { hideZeroHour = hide; }
    LocalizedText& GlyText() const { return tipText->GetOrAdd<LocalizedText>(); }

    OptionalRef<Text> timeText;
    OptionalRef<SceneObject> tipText; // stands in for the time when there is none to show

protected:
    void EachFrame() override;
    void WhenDisabled() override { currentRefreshInterval = 1; }
    virtual void GetTimeText(TimeSpan time); // writes it

private:
    void RefreshTimeText();
    void ShowTip(const char* term);
    void ShowTime(bool isShown);

    float refreshInterval = 1;
    float currentRefreshInterval = 1; // due at the first update
    Event<CountdownTimer&> countdownOver;
    DateTime targetTime;
    TimeSpan leftTime;
    bool isRefreshTime = false;
    bool hideZeroHour = false; // below an hour, minutes and seconds are enough
    bool offlineStatus = false;

    FIELDS(CountdownTimer, Component, timeText, tipText, refreshInterval, hideZeroHour)
};
