#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

#include <vector>

struct FarmSudokuData {
    int activityID = -1;
    int coins = 0; // of an earlier rule; the event hands them to the player
    int activityLevel = 1;
    std::vector<std::string> unlockedAnimals{"chicken"};
    std::string pendingUnlock;
    int levelCollectNum = 0; // wheat of the last level
    DateTime endTime;
    bool showedFirstMenu = false;
    bool showedLastMenu = false;
    std::string showedSprintDate;
    bool showedLastChance = false;
    bool lastChancePendingHide = false;
    bool lastChanceEntranceDismissed = false;
    int lastPopMainLevel = -10;
    bool showedLevel1Guide = false;
    bool showedLevel2HintUnlock = false;
    bool showedHintCellFingerGuide = false;
    bool showedStageRewardMenuIntro = false;
    bool animalsMigrated = false;
    int pendingStageRewardLevel = 0;
    int firstCycleState = 0; // 0 not decided, 1 the first, 2 a later one

    int boardProgressLevel = 0; // 0: no board is saved
    int boardSize = 0;
    std::vector<int> boardRegions; // cell by cell, row by row
    std::vector<std::string> boardAnimals;
    std::vector<int> boardSolutionR;
    std::vector<int> boardSolutionC;
    std::vector<int> playerBoardStates;
    int boardPraiseCount = 0;

    FIELDS(FarmSudokuData, void, activityID, coins, activityLevel, unlockedAnimals, pendingUnlock, levelCollectNum,
           endTime, showedFirstMenu, showedLastMenu, showedSprintDate, showedLastChance, lastChancePendingHide,
           lastChanceEntranceDismissed, lastPopMainLevel, showedLevel1Guide, showedLevel2HintUnlock,
           showedHintCellFingerGuide, showedStageRewardMenuIntro, animalsMigrated, pendingStageRewardLevel,
           firstCycleState, boardProgressLevel, boardSize, boardRegions, boardAnimals, boardSolutionR, boardSolutionC,
           playerBoardStates, boardPraiseCount)
};

// The player's farm: which board comes next, which animals are known, and the board being solved.
class FarmSudokuModel : public BaseModel<FarmSudokuModel, FarmSudokuData> {
public:
    void SetActivityID(int id) { Set(Data.activityID, id); }
    void SetLevelCollectNum(int num) { Set(Data.levelCollectNum, num); }
    void SetEndTime(DateTime time) { Set(Data.endTime, time); }
    void SetShowedFirstMenu(bool is) { Set(Data.showedFirstMenu, is); }
    void SetShowedLastMenu(bool is) { Set(Data.showedLastMenu, is); }

    const std::vector<std::string>& UnlockedAnimals();
    bool IsFirstCycle() const { return Data.firstCycleState != 2; }
    void SetIsFirstCycle(bool is) { Set(Data.firstCycleState, is ? 1 : 2); }

    struct BoardProgress {
        int level = 0, size = 0;
        std::vector<int> regions;
        std::vector<std::string> animals;
        std::vector<int> solutionRows, solutionColumns, playerStates;
        int praiseCount = 0;
    };
    void WriteBoardProgress(const BoardProgress& board);
    void ClearBoardProgress();

private:
    FIELDS(FarmSudokuModel, void)
};
