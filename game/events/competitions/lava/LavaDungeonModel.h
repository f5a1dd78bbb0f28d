#pragma once

#include "engine/core/Enums.h"
#include "game/events/common/EventModel.h"

#include <vector>

ENUM(LavaDungeonState,
     Wait,      // a run may begin
     Open,      // one goes on
     Clear,     // won, and it was the last of the day
     ClearTime, // won; the next one may begin at RestartTime
     Time,      // lost; likewise
     Close)     // until the next day of the lava

struct LavaDungeonData {
    LavaDungeonState activityState = LavaDungeonState::Wait;
    bool isFirstOpen = true;
    bool isFirstPop = true;
    bool isShowGuide = true;
    bool isCanClaimedReward = false;
    bool needPopStart = true;
    int currentActivityID = -1; // its day, as 20261225
    int todayOpenCount = 0;     // runs that were won
    int curLevel = 0;           // the stone under the player; after a loss the one that was missed
    int oldLevel = 0;           // and what the last step began with, until it was seen
    int curPeople = 100;
    int oldPeople = 0;
    int reducePeopleCurveIndex = 0;
    int successPeopleNum = 0; // who share the coins
    DateTime restartTime;
    DateTime endTime; // of the run
    std::vector<int> headIdArray;
    std::vector<int> finishedActivityIDList;

    FIELDS(LavaDungeonData, void, activityState, isFirstOpen, isFirstPop, isShowGuide, isCanClaimedReward, needPopStart,
           currentActivityID, todayOpenCount, curLevel, oldLevel, curPeople, oldPeople, reducePeopleCurveIndex,
           successPeopleNum, restartTime, endTime, headIdArray, finishedActivityIDList)
};

// A hundred set out over the lava on Mondays, Wednesdays and Fridays. Each won level is a step from stone to stone, and
// some fall in at every step; who wins seven in a row shares the prize with those who are left. A lost level ends the
// run, and the stones have to cool down.
class LavaDungeonModel : public EventModel<LavaDungeonModel, LavaDungeonData> {
public:
    static constexpr int LastStone = 7; // LAVA_DUNGEON_CONTINUOUS_WIN_STAGE_NUM_NEEDED
    static constexpr int Everybody = 100;
    static constexpr const char* Bundle = "LavaDungeon";

    static bool IsUnlock();
    bool CheckActivityIsOpen() const;      // its day is not won yet
    bool CheckIsInActivityOpenDay() const; // and that is today
    bool IsInSight() const;                // there is a button on the map
    bool IsRunning() const { return Data.activityState == LavaDungeonState::Open; }
    bool IsCoolingDown() const;
    bool IsRewardDue() const { return Data.isCanClaimedReward; }
    bool IsStepDue() const { return Data.oldPeople != 0; } // that nobody has seen yet
    bool CanShowPopup() const;
    DateTime NextChange() const; // what the button on the map counts down to
    int HeadOf(int place) const; // 0 is the player

    bool CanStart() const;
    void StartRun();
    void OnGameWin(int levels);
    void OnGameFail();
    void ClearOldData(); // the step was seen
    void StartMenuWasSeen();

    LavaDungeonData GetLocalModel() override;
    bool isLevelBegunInTime = false; // it counts, also when the time runs out before it is won

    int GetRewardCoinNum() const;
    int TakeReward(); // once; answers the coins, which are the player's from then on

protected:
    void FollowCalendar(DateTime now) override;

private:
    void RestartActivity();
    void ReducePeople();
    void WinRun();
    bool AreStonesHot(DateTime now) const;

    FIELDS(LavaDungeonModel, void)
};
