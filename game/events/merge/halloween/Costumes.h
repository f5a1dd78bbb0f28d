#pragma once

#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/halloween/GuestRows.h"

#include <set>

// What has been sewn for the three guests, who are dressed one after the other. Merges give thread, thread buys pieces,
// and the last piece for a guest brings a chest. All else follows from the thread that ever came in and the pieces that
// were sewn: whoever leaves in the middle of a purchase has all of it, and nothing twice.
class Costumes {
public:
    explicit Costumes(const MergeTables& tables) : tables(tables) {}
    static constexpr PeriodMarks Sewn{"DecorationIsUnlock"}; // pieces

    int Thread() const; // that is left
    static void AddThread(int amount);

    int Stage() const;   // pieces sewn for all of them
    int Dressed() const; // guests who have everything
    bool AreAllDressed() const { return Dressed() > 0 && Dressed() == GuestCount(); }
    int Guest() const; // whose turn it is, from 1; the last one stays
    std::set<int> WornBy(int guest) const;
    int FirstStageOf(int guest) const;                                    // when the turn began
    int LastStageOf(int guest) const { return ChestOf(guest).TargetNum; } // when it is over

    std::vector<DRCharacterDecorateItem> Next() const;    // what can be sewn now, if there is thread
    bool Sew(const DRCharacterDecorateItem& piece) const; // with the chest that may follow; false: nothing happened

    DRMergeStageReward ChestOf(int guest) const;
    std::vector<ItemData> ChestsLeft() const; // that the thread is enough for

private:
    const std::vector<DRMergeStageReward>& Chests() const;
    const std::vector<DRCharacterDecorateItem>& Pieces() const { return tables.Get<DRCharacterDecorateItem>().Rows; }
    int GuestCount() const { return static_cast<int>(Chests().size()); }

    const MergeTables& tables;
};
