#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/MapButtonBase.h"

// The way to a timed offer on the map: there from a level on, for some days, with the time that is left. The offer also
// opens by itself now and then when the player comes back from a level; see docs/shop.md.
class GiftPackEntranceBase : public MapButtonBase {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override { RefreshVisibility(); }
    void OnButtonClick() override;

    bool IsInSchedule(DateTime now) const;                      // the first and the last moment count
    bool ShouldKeepOnMap(DateTime now, int upcomingDays) const; // it is open, or will be in so many days
    void RefreshVisibility();
    // An offer of which the layout does not know.
    void Configure(const std::string& panelName, DateTime start, DateTime end, int openLevel, int autoPopCount);
    void SetTimeOverEvent(Action action) { onTimeOver = std::move(action); } // once, when its time is up
    static void Retire(const std::string& panelName); // one that is offered only once was used up

protected:
    struct Window {
        DateTime start, end;
    };
    // That now lies in, or the next one. By default as the layout says; without an end it stays.
    virtual Window FindWindow(DateTime now) const;

private:
    void EndLastOffer(bool isOffered);
    void ShowEntrance();
    void HideEntrance();
    void RegisterShowActivityPackWhenBackToMenu();
    void OnCommonEvent(const CommonEventArgs& e);

    int OpenLevel = 30;
    int AutoPopCount = 3; // returns from levels on one day, before it opens by itself; on its first day one is enough
    std::string PanelName;
    DateTime StartTime; // local
    DateTime EndTime;
    bool EveryYear = false; // it comes again, on the same days
    DateTime newOn;         // that day, if it came in this run
    Action onTimeOver;

    FIELDS(GiftPackEntranceBase, MapButtonBase, OpenLevel, AutoPopCount, PanelName, StartTime, EndTime, EveryYear)
};
