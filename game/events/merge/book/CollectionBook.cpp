/*
 * Counts and pays the finds of an event from two sources: the rows of the theme's table and the
 * period's marks for found, claimed and paid. A book keeps only pointers to rows, so the tables
 * must outlive it. Its state lies in the marks, so any two books over the same tables agree.
 */
#include "game/events/merge/book/CollectionBook.h"

#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/period/MergePay.h"

#include <algorithm>

namespace {

constexpr PeriodMarks ClaimedProps{"PropClaimedUnlockReward_"};
constexpr PeriodMarks PaidPages{"CollectionBookSetReward_"};

} // namespace

CollectionBook::CollectionBook(const MergeTables& tables)
{
    // A row without props stands for the whole book and is kept apart, so that it does not appear
    // among the pages.
    for (const Page& row : tables.Get<Page>().Rows)
        if (row.PropIds.empty())
            whole = &row;
        else
            pages.push_back(&row);
}

bool CollectionBook::Holds(int propId) const
{
    return std::ranges::any_of(pages, [=](const Page* page) { return std::ranges::count(page->PropIds, propId) > 0; });
}

int CollectionBook::CountIf(bool (*is)(int propId)) const
{
    int count = 0;
    for (const Page* page : pages)
        count += static_cast<int>(std::ranges::count_if(page->PropIds, is));
    return count;
}

int CollectionBook::ClaimableCount() const
{
    int count = 0;
    for (const Page* page : pages)
        count += ClaimableCount(*page);
    return count;
}

int CollectionBook::ClaimableCount(const Page& page)
{
    return page.PropRewardNum > 0 ? static_cast<int>(std::ranges::count_if(page.PropIds, CanClaim)) : 0;
}

bool CollectionBook::IsFound(int propId)
{
    return FoundProps.Has(propId);
}

bool CollectionBook::IsClaimed(int propId)
{
    return ClaimedProps.Has(propId);
}

bool CollectionBook::IsPaid(const Page& page)
{
    return PaidPages.Has(page.Id);
}

bool CollectionBook::Claim(const Page& page, int propId)
{
    // The mark is made before anything is given, so a second call for the same prop ends here.
    if (!CanClaim(propId) || !ClaimedProps.Note(propId))
        return false;
    const ItemData prize = page.PropReward();
    if (prize.type == TotalItemData::MergeEnergyBox)
        MergeManager::AddEnergyBoxes(prize.num);
    else
        MergePay::Give({prize});
    return true;
}

std::vector<ItemData> CollectionBook::TakePrize(const Page& page)
{
    // Note() stands last, so a page is marked as paid only when the other conditions hold. The row
    // of the whole book has no props and passes all_of at once, which is why TakeGreatPrize()
    // compares the counts first.
    if (!std::ranges::all_of(page.PropIds, IsClaimed) || page.RewardsId.empty() || !PaidPages.Note(page.Id))
        return {};
    MergePay::GiveForShow(page.Rewards());
    return page.Rewards();
}

std::vector<ItemData> CollectionBook::TakeGreatPrize() const
{
    return whole && ClaimedCount() == Count() ? TakePrize(*whole) : std::vector<ItemData>();
}

std::vector<ItemData> CollectionBook::LeftBehind() const
{
    // Only adds up, and sets no marks. Three unclaimed finds at 2 each give 6.
    std::vector<ItemData> prizes;
    const auto addPrize = [&prizes](const Page& page) {
        for (const ItemData& item : IsPaid(page) ? std::vector<ItemData>() : page.Rewards())
            AddTo(prizes, item);
    };
    for (const Page* page : pages) {
        const ItemData each = page->PropReward();
        if (const int finds = ClaimableCount(*page); finds > 0 && each.type != TotalItemData::MergeEnergyBox)
            AddTo(prizes, {each.type, each.num * finds});
        // Found is enough here, while TakePrize() asks for claimed: the unclaimed finds are paid
        // just above.
        if (std::ranges::all_of(page->PropIds, IsFound))
            addPrize(*page);
    }
    if (whole && FoundCount() == Count())
        addPrize(*whole);
    return prizes;
}
