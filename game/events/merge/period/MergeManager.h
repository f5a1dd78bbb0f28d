#pragma once

#include "engine/core/DateTime.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/period/MergeSchedule.h"

#include <string>

// The merge event that runs: its theme and its time, how it begins, and how it is settled.
//
//     if (const MergeActivityBase* activity = MergeManager::CurActivity()) …
class MergeManager {
public:
    static MergeActivityBase* CurActivity(); // null: none runs
    static bool CheckMergeHasStarted() { return CurActivity(); }
    static MergeTheme Theme();   // of the one that runs, else the usual one
    static DateTime EndTime();   // the minimum when none runs
    static bool IsOver();        // its time is up, or the player has reached everything
    static bool IsFarewellDue(); // and nothing is left to do on the board
    static bool CanUseMergeUI(); // one runs, and can be shown
    static bool IsAtBoard();     // its board is open, and in sight
    static std::string GetMergeMenuName(const std::string& form) { return NameIn(Theme(), form); }
    static std::string GetEntranceFlySpriteName() { return "MergeSupply_" + ToText(Theme()); }
    static std::string HeroPicture() { return "MergeHero_" + ToText(Theme()); }
    static std::string ReportName(const std::string& event); // some themes are counted by themselves

    // --- Its course
    static constexpr int FirstBoxes = 10;
    static void Start(const DRMergeSchedule& schedule); // with a fresh record and the first boxes
    static std::vector<ItemData> EndActivity();         // gives what the board was worth, once; it waits to be shown
    static void Clear();                                // without a word, and without a gift
    static bool ShouldSettleUnseen();                   // it is over, and its end can no longer be shown
    static void SettleUnseen();                         // then it pays all the same

    static void AddEnergyBoxes(int number);             // fires RefreshMergeEnergyBoxEventArgs
    static int BoxesToOpen();                           // none once the player has reached everything
    static int BoxesToLeave();                          // when it ends: all but bought ones
    static int BoxesForWin(int level, bool isFirstTry); // 0: it earns none
    static int BoxesToLose();                           // with the level that is played
    static const DRMergeBoxWords& BoxWords();           // what they are called
};
