#pragma once

#include "game/events/common/EventModel.h"

#include <string>
#include <vector>

struct FarmSudokuData {
    int activityID = -1;             // the weekend; see FarmSudokuSchedule
    int activityLevel = 1;           // the board to solve next; beyond the last one when all are
    int pendingStageRewardLevel = 0; // the end of a stage whose prizes were not given yet; 0: none
    int levelCollectNum = 0;         // wheat of the last level, still to fly to the map's button
    bool hasFirstWheat = false;      // what each weekend begins with
    bool owesHint = false;           // one was paid, and its animal not found yet
    int boughtWheat = 0;             // and not used yet: it outlives the weekend
    int boughtHints = 0;
    int leftWheat = 0; // what was in stock when the weekend was over
    int leftHints = 0;
    bool showedFirstMenu = false; // the player takes part
    bool showedLastMenu = false;  // this weekend is over for the player
    bool showedLastChance = false;
    int lastPopMainLevel = -10;
    bool showedLevel1Guide = false; // once in a life
    bool showedLevel2HintUnlock = false;
    bool showedHintCellFingerGuide = false;
    bool showedStageRewardMenuIntro = false;
    bool knowsFarm = false; // the player has taken part before

    int coins = 0;                      // of the farm's own, from when it had some
    bool lastChancePendingHide = false; // likewise: the player has turned the last chance down, and wants no more
    int lateWheat = 0;                  // likewise: bought, but it came when the weekend was over
    int lateHints = 0;

    int boardProgressLevel = 0; // the board that is saved; 0: none
    int boardSize = 0;
    std::vector<int> boardRegions; // cell by cell, row by row
    std::vector<std::string> boardAnimals;
    std::vector<int> boardSolutionR;
    std::vector<int> boardSolutionC;
    std::vector<int> playerBoardStates;
    int boardPraiseCount = 0;

    FIELDS(FarmSudokuData, void, activityID, activityLevel, pendingStageRewardLevel, levelCollectNum, hasFirstWheat,
           owesHint, boughtWheat, boughtHints, leftWheat, leftHints, showedFirstMenu, showedLastMenu, showedLastChance,
           lastPopMainLevel, showedLevel1Guide, showedLevel2HintUnlock, showedHintCellFingerGuide,
           showedStageRewardMenuIntro, knowsFarm, coins, lastChancePendingHide, lateWheat, lateHints,
           boardProgressLevel, boardSize, boardRegions, boardAnimals, boardSolutionR, boardSolutionC, playerBoardStates,
           boardPraiseCount)
};

// The player's weekend on the farm. What it means is decided by FarmSudokuTaskManager. It stays on this phone; only how
// much of the wheat and the hints was bought goes to the next one with them.
class FarmSudokuModel
    : public EventModel<FarmSudokuModel, FarmSudokuData, BaseModelService<FarmSudokuModel, FarmSudokuData>> {
public:
    using EventModel::IsFromWrongClock;
    using EventModel::Keep;
    using EventModel::Reopen;

protected:
    void FollowCalendar(DateTime now) override;
    CloudFields FieldsInCloud(FarmSudokuData& record) override;

private:
    FIELDS(FarmSudokuModel, void)
};
