#pragma once

#include "game/events/common/EventModel.h"
#include "game/events/common/Ladder.h"

struct PinataData {
    int activityID = 0;
    DateTime endTime;
    int currentIndex = 0; // the next piñata to be smashed; 0: the player has not joined yet
    int totalCollectNum = 0;
    int levelCollectNum = 0; // of the last level won, and not yet flown in
    int popupIndex = 0;      // the last piñata that was announced
    int lastLoseLevel = 0;   // which has no sticks again
    bool isFirstPlay = true;
    bool showedEndPanel = false;
    DateTime invitedOn;   // the day
    DateTime DateTimeUTC; // when the player joined

    FIELDS(PinataData, void, activityID, endTime, currentIndex, totalCollectNum, levelCollectNum, popupIndex,
           lastLoseLevel, isFirstPlay, showedEndPanel, invitedOn, DateTimeUTC)
};

// The party at the end of a month: sticks found in levels smash one piñata after the other. What nobody has smashed
// when it ends is opened all the same.
class PinataModel : public EventModel<PinataModel, PinataData> {
public:
    static constexpr const char* Bundle = "PinataTask"; // its pictures and forms

    static bool IsUnlocked();
    static bool IsInSight(); // its button tells from which level on it is there

    bool IsOn() const; // and all of it is on the device
    bool HasJoined() const { return Data.currentIndex > 0; }
    void Join(); // of which there is a record for the rest of the day
    bool IsHaveRecordToday() const { return Data.DateTimeUTC >= DateTime::Today().ToUtc(); }
    bool CanInvite() const; // once a day
    void RecordInvitation() { Set(Data.invitedOn, DateTime::Today()); }

    Ladder Pinatas() const;
    int PinataType(int index) const;
    bool CheckAllTaskComplete() const { return Data.currentIndex > Pinatas().Count(); }
    bool IsOver() const; // and the player has not been told yet
    bool IsTimeUp() const;

    bool CanShowInGame() const; // sticks are found in the next level
    void AddSticks(int found);
    void Lose();                                 // the level is given up
    int CountReady(int sticksMissing = 0) const; // piñatas that can be smashed
    bool HasNews() const { return CountReady() > 0 && Pinatas().CanReachIndex(Data.totalCollectNum) > Data.popupIndex; }

    std::vector<ItemData> Smash();  // what was inside
    std::vector<ItemData> Settle(); // of all that are ready; the party is over

protected:
    void FollowCalendar(DateTime now) override;

private:
    FIELDS(PinataModel, void)
};
