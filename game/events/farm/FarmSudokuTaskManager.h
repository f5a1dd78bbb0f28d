#pragma once

#include "engine/core/DateTime.h"
#include "game/data/items/ItemData.h"
#include "game/events/farm/FarmSudokuRewardCatalog.h"

#include <string>

// The rules of the weekend on the farm. Won levels bring wheat, each look into a bed costs one, and a solved board
// leads to the next. Screens ask here how things stand, and show it.
class FarmSudokuTaskManager {
public:
    static constexpr int PreviewLevel = 50, UnlockLevel = 55;
    static constexpr int MaxActivityLevel = FarmSudokuRewardCatalog::MaxActivityLevel;
    static constexpr int InitialWheat = 20;
    static constexpr int Level2HintUnlockGrant = 3;
    static constexpr int HintCoinCost = 900;

    // --- The weekend
    enum class Phase {
        Hidden,
        Preview,    // the player may look forward to it
        Invitation, // open, and the player does not take part yet
        Playing,
        WheatLeft, // the weekend has passed, but the wheat is still good
        Over       // all boards are solved, or the wheat is used up; the farm says goodbye
    };
    static Phase CurrentPhase();
    static bool CanShowEntrance() { return CurrentPhase() != Phase::Hidden; }
    static DateTime EndTime(); // DateTime::Min: there was no weekend yet
    static bool IsEndTimeExpired();
    static bool ShouldSettleOnMenuClose();

    static void EnsureSchedule(DateTime now); // whatever is asked here, was done before
    // Everything begins anew. Who takes part and keeps the place goes on with the wheat and the hints that are left.
    static void OnReset(bool keepsPlace = false);
    static void Join();
    static void MarkActivityEnded();                // whatever was won and not given yet is given now
    static bool ShouldSilentCleanupExpiredPeriod(); // it ended days ago

    static bool ActivityEnabled(); // on this device; for our own tools
    static void SetActivityEnabled(bool isEnabled);

    // --- What speaks up by itself
    static bool CanInvite(); // not at once again those who have just said no
    static bool CanShowLastChance();
    static void MarkLastChanceShown();
    static bool CanShowAutoPop(); // with much wheat, and not too often
    static void NoteSpokenUp();   // then the farm is quiet for some levels

    // --- Wheat, hints and coins
    static int Wheat();
    static bool TryConsumeWheat();
    static void AddWheat(int num);
    // What was bought is used last, and outlives the weekend.
    static void NoteBought(const std::vector<ItemData>& items);
    static bool PaysForLevels(); // those that are won now
    static int GetMainLevelWheatReward(int difficulty) { return 3 * (difficulty + 1); }
    static void OnMainLevelWin(int difficulty, bool isFirstWin); // pays twice at the first try
    static int HintProps();
    static void GrantLevel2HintUnlock(); // once a weekend
    static void AddCoins(int num);
    // Pays for somebody who moves in: what that animal usually brings, or, from 0 on, so many coins. Stages have prizes
    // of their own in its place.
    static void ConfirmUnlockAnimal(const std::string& animalId, int coinOverride = -1);

    // A hint that was paid is owed until its animal is found. If that never happens, there is one more in stock.
    enum class HintPrice { Prop, Coins, Ad };
    static bool TryPayHint(HintPrice price);
    static void HintIsTaken();
    static void GiveHintBack();

    // --- Boards
    static int ActivityLevel(); // the next board, or the last
    static bool HasClearedAll();
    static int CommitSudokuLevelClearData(); // it is solved; answers its number
    static void SkipTo(int activityLevel);   // for our own tools

    // The stage whose prizes are still to be given; null: none.
    static const FarmSudokuRewardRow* PendingStage();
    // Gives them, and settles that in the same step. They wait to be shown.
    static std::vector<ItemData> TakeStageReward();
};
