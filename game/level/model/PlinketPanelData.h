#pragma once

#include "engine/core/Question.h"
#include "game/framework/TotalItemData.h"
#include "game/level/model/rules/run/LevelRun.h"

#include <memory>
#include <set>
#include <vector>

// One level from the first look at it to the last: the run itself, and what the screens around it want to know. Made
// when a player enters a level.
struct PlinketPanelData {
    int LevelNum = 0;  // as the player counts
    int RealLevel = 0; // whose file it is; 0 for a calendar challenge
    bool IsCalendarChallenge = false;
    Plinket_LevelData RealLevelData; // as it was drawn, with the kinds that this player gets
    Plinket_LevelData PlinketData;   // as it was dealt
    std::unique_ptr<LevelRun> Run;

    std::vector<TotalItemData> SkillItemList{TotalItemData::Prop_Back, TotalItemData::Prop_ChangePos,
                                             TotalItemData::Prop_Absorb, TotalItemData::Prop_Grab};
    bool IsWatchDaliyAds = false;
    bool IsHaveContinue = false; // for an advertisement
    double LastInputTime = 0;
    int RecordStartGameTime = 0; // in seconds since the start of the game
    bool IsCoinPattern = false;  // there is a chest, and keys for it
    int CoinPatternTileNum = 0;
    bool IsHaveOpenCoinPattern = false;
    int AppliedDdaTier = 0;   // kinds that the difficulty added
    int DdaBaseTypeCount = 0; // without them

    static std::unique_ptr<PlinketPanelData> InitData(bool allowMysteryTile);
    void SetIsHaveContinue() { IsHaveContinue = true; }
    std::set<int> GetAllTileIdHashSet() const; // the kinds on the board as it was dealt

    // Answered by the calendar: the challenge being played, and how it was paid for (1 an advertisement, 2 coins).
    static inline Question<int()> CalendarChallengeLevel{[] { return 9000001; }};
    static inline Question<int()> CalendarChallengeStartType{[] { return 0; }};
    // Answered by the season pass: the oil drums that a win brings; 0 while nothing is done with them.
    static inline Question<int()> OilDrumNum{[] { return 0; }};

private:
    void LoadChallenge();
    void LoadMainLevel();
    void Deal(bool allowMysteryTile);
    void SetCoinPattern();
};
