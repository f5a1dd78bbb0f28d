#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

#include <vector>

struct ClimbBeanstalkData {
    int currentActivityID = 0;
    int currentPhaseID = 0;
    int currentWinStreak = 0; // how high the player has climbed
    int highestClaimRewardNum = 0;
    bool everShowedFirstTimeIntro = false;
    bool everShowedIntro = false;
    DateTime endTime{2000, 1, 1};
    int lastWinStreakNum = 0; // as the screens last showed it
    bool needFlyReward = false;
    std::vector<int> finishedActivityIDList;
    int lastPlayedLevel = 0;
    bool isFirstPlayRoseGame = true;
    bool isFirstShowEntrance = true;
    int flyCollectionNum = 0;

    FIELDS(ClimbBeanstalkData, void, currentActivityID, currentPhaseID, currentWinStreak, highestClaimRewardNum,
           everShowedFirstTimeIntro, everShowedIntro, endTime, lastWinStreakNum, needFlyReward, finishedActivityIDList,
           lastPlayedLevel, isFirstPlayRoseGame, isFirstShowEntrance, flyCollectionNum)
};

// The ladder of the beanstalk: each level won leads higher, a lost one down.
class ClimbBeanstalkModel : public BaseModel<ClimbBeanstalkModel, ClimbBeanstalkData> {
public:
    int StageLevel = 0; // shown by the screens; not saved

    void SetCurrentActivityID(int id) { SetAndTell(Data.currentActivityID, id); }
    void SetCurrentWinStreak(int streak) { SetAndTell(Data.currentWinStreak, streak); }
    void SetNeedFlyReward(bool is) { Store(Data.needFlyReward, is); }
    void SetFlyCollectionNum(int num) { Data.flyCollectionNum = num; } // saved with the next change
    DateTime EndTime();
    void SetEndTime(DateTime time) { Store(Data.endTime, time); }
    void Init(int activityId, int phaseId);
    void ClearModelData(); // in the store; what is saved later is there again

private:
    void SetAndTell(int& field, int value);

    FIELDS(ClimbBeanstalkModel, void)
};
