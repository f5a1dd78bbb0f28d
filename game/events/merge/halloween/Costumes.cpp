/*
 * Works out how far the guests are from two stored values: the sum of all thread won and the marks
 * of the pieces sewn. Stage counts the marks, Dressed compares that count with the chests, and
 * Guest and Next follow from there. Sew is where a piece is paid for, simply by marking it, and
 * where the chest is given.
 */
#include "game/events/merge/halloween/Costumes.h"

#include "game/events/merge/period/MergePay.h"
#include "game/framework/Analytics.h"

namespace {

constexpr PeriodNumber ThreadWon{"HalloweenMakeupToken"};

} // namespace

// --- Thread

int Costumes::Thread() const
{
    // With 100 won and pieces for 30 and 20 sewn, 50 are left. The stored sum itself is not
    // lowered by sewing.
    int left = ThreadWon.Get();
    for (const DRCharacterDecorateItem& piece : Pieces())
        if (Sewn.Has(piece.Id))
            left -= piece.Cost;
    return std::max(left, 0);
}

void Costumes::AddThread(int amount)
{
    ThreadWon.Add(amount);
}

// --- The guests

const std::vector<DRMergeStageReward>& Costumes::Chests() const
{
    return tables.Get<DRMergeStageReward>("CharacterChestRewards").Rows;
}

DRMergeStageReward Costumes::ChestOf(int guest) const
{
    // Guest 0 becomes a huge number here and gets a default row, which FirstStageOf relies on for
    // guest 1.
    const auto place = static_cast<size_t>(guest - 1);
    return place < Chests().size() ? Chests()[place] : DRMergeStageReward();
}

int Costumes::Stage() const
{
    return static_cast<int>(
        std::ranges::count_if(Pieces(), [](const DRCharacterDecorateItem& piece) { return Sewn.Has(piece.Id); }));
}

int Costumes::Dressed() const
{
    // The targets count the pieces of all guests together: with targets 5, 10 and 15, a stage of
    // 11 means two are dressed.
    return static_cast<int>(std::ranges::count_if(
        Chests(), [stage = Stage()](const DRMergeStageReward& chest) { return chest.TargetNum <= stage; }));
}

int Costumes::Guest() const
{
    return std::min(Dressed() + 1, GuestCount());
}

int Costumes::FirstStageOf(int guest) const
{
    return ChestOf(guest - 1).TargetNum;
}

std::set<int> Costumes::WornBy(int guest) const
{
    std::set<int> worn;
    for (const DRCharacterDecorateItem& piece : Pieces())
        if (piece.Belong == guest && Sewn.Has(piece.Id))
            worn.insert(piece.Piece());
    return worn;
}

// --- Sewing

std::vector<DRCharacterDecorateItem> Costumes::Next() const
{
    // An id of 0 stands for no requirement, so it is not missing.
    const auto isMissing = [](int id) { return id != 0 && !Sewn.Has(id); };
    std::vector<DRCharacterDecorateItem> next;
    for (const DRCharacterDecorateItem& piece : Pieces())
        if (piece.Belong == Guest() && isMissing(piece.Id) && std::ranges::none_of(piece.RequiredItems, isMissing))
            next.push_back(piece);
    return next;
}

bool Costumes::Sew(const DRCharacterDecorateItem& piece) const
{
    // Kept from before, because Guest moves on as soon as the last piece is marked.
    const int guest = Guest();
    // The thread is checked first, since Note already marks the piece as sewn.
    if (Thread() < piece.Cost || !Sewn.Note(piece.Id))
        return false;
    Analytics::Record("Makeup_Halloween_Decorate_Cloth", {{"num", Stage()}});
    if (Dressed() == guest)
        MergePay::GiveForShow(ChestOf(guest).Rewards());
    return true;
}

std::vector<ItemData> Costumes::ChestsLeft() const
{
    std::vector<ItemData> prizes;
    // What is left is carried from guest to guest: 50 thread with 30 missing for one and 40 for
    // the next leaves 20, then -20, so the first chest alone is counted.
    int thread = Thread();
    for (int guest = Dressed() + 1; guest <= GuestCount(); ++guest) {
        for (const DRCharacterDecorateItem& piece : Pieces())
            if (piece.Belong == guest && !Sewn.Has(piece.Id))
                thread -= piece.Cost;
        if (thread < 0)
            break;
        for (const ItemData& prize : ChestOf(guest).Rewards())
            AddTo(prizes, prize);
    }
    return prizes;
}
