#pragma once

#include "game/events/common/EventModel.h"
#include "game/events/progress/beanstalk/ClimbDress.h"
#include "game/events/progress/beanstalk/DTClimbBeanstalkTaskData.h"

struct ClimbBeanstalkData {
    int currentActivityID = 0; // 0: none
    int currentPhaseID = 1;
    DateTime endTime;
    int currentWinStreak = 0;      // roses: how high it has grown
    int highestClaimRewardNum = 0; // the last leaf that was paid
    int lastWinStreakNum = 0;      // as the player last saw it
    int flyCollectionNum = 0;      // of the last level won, and not yet flown in
    int lastPlayedLevel = 0;       // won with a rose, or lost: it has none any more
    bool everShowedIntro = false;
    bool isFirstPlayRoseGame = true;
    bool isFirstShowEntrance = true;

    FIELDS(ClimbBeanstalkData, void, currentActivityID, currentPhaseID, endTime, currentWinStreak,
           highestClaimRewardNum, lastWinStreakNum, flyCollectionNum, lastPlayedLevel, everShowedIntro,
           isFirstPlayRoseGame, isFirstShowEntrance)
};

// The beanstalk that grows with roses found in levels. Each leaf has a prize; when it has reached the clouds the next
// one is planted, up to three in a month. Of those that count won levels there are more, as they are not that high.
class ClimbBeanstalkModel : public EventModel<ClimbBeanstalkModel, ClimbBeanstalkData> {
public:
    static bool IsUnlocked();
    static bool IsInSight(); // its button tells from which level on it is there

    bool IsOn() const { return IsInTime() && MaxTargetNum() > 0; } // without leaves there is nothing to climb
    bool IsOver() const;                                           // and the player has not been told yet
    std::vector<ClimbBeanstalkTaskDatas> Leaves() const;
    int MaxTargetNum() const; // roses up to the last leaf
    const ClimbDress& Dress() const { return ClimbDress::Of(Data.currentActivityID); }
    void Begin(int activityID, DateTime end);
    bool IsComplete() const { return Data.currentWinStreak >= MaxTargetNum(); }

    bool HasRoseInGame() const { return CountsNextLevel() && !Dress().countsSteps; }
    bool IsStepAhead() const { return CountsNextLevel() && Dress().countsSteps; } // on climbs that count wins
    void AddRoses(int found);
    void Lose(); // the level is given up
    bool HasRewardToClaim() const;
    bool IsLeafNear() const;                      // one or two levels may bring the next prize
    bool HasNews() const;                         // the player wants to see it: a prize, a drop, a new beanstalk
    std::vector<ClimbBeanstalkTaskDatas> Claim(); // all leaves that were reached, each once
    std::vector<ItemData> Settle();               // what was not claimed; the event is over

protected:
    void FollowCalendar(DateTime now) override;

private:
    bool IsInTime() const { return Data.currentActivityID > 0 && DateTime::Now() <= Data.endTime; }
    bool CountsNextLevel() const;
    bool IsGrown() const; // and the player has seen it
    void Plant(int phase);
    void Finish();

    bool isTableChecked = false;

    FIELDS(ClimbBeanstalkModel, void)
};
