#pragma once

#include "engine/core/Delegate.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/pass/DRMergePassData.h"

ENUM(MergePassSide, Free, Golden)

// The pass of a merge event: each new find brings a prize, and with the golden pass, which is bought once for an event,
// a second one. What nobody came to take is given when the event is over.
class MergePass {
public:
    explicit MergePass(const MergeTables& tables) : tables(tables) {}

    const std::vector<DRMergePassData>& Rows() const { return tables.Get<DRMergePassData>().Rows; }
    static bool IsGolden();
    static bool IsReached(const DRMergePassData& row);
    static bool IsTaken(const DRMergePassData& row, MergePassSide side);
    static bool CanTake(const DRMergePassData& row, MergePassSide side);
    static bool CanTakeAny(const DRMergePassData& row);
    static std::vector<ItemData> PrizesOf(const DRMergePassData& row, MergePassSide side);

    static bool Take(const DRMergePassData& row, MergePassSide side); // true: it is the player's now
    int WaitingCount() const;                                         // prizes that can be taken
    std::vector<ItemData> LeftBehind() const;                         // all of them, but of boxes only golden ones

    static std::string Price(); // a term, when the store does not tell it
    static void BuyGolden(Action bought, Action notBought);

private:
    const MergeTables& tables;
};
