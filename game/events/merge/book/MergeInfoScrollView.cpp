/*
 * Fills a page with its finds and its prize, and hands each tap on to the owner, which does the
 * claiming and then calls ShowPrize() again.
 */
#include "game/events/merge/book/MergeInfoScrollView.h"

#include "game/events/merge/book/MergeInfoRewardItemSlot.h"
#include "game/ui/FillList.h"

COMPONENT(MergeInfoScrollView)

void MergeInfoScrollView::Init(const CollectionBook::Page& newPage, const Tapped& tapped)
{
    page = &newPage;
    // Slots and props may differ in number; the surplus of either is left alone.
    for (size_t i = 0; i < std::min(m_InfoSlots.size(), page->PropIds.size()); ++i) {
        const Action claim = [tapped, &slot = *m_InfoSlots[i], propId = page->PropIds[i]] { tapped(slot, propId); };
        m_InfoSlots[i]->Show(page->PropIds[i], page->PropRewardNum > 0 ? claim : nullptr);
    }
    ShowPrize();
}

void MergeInfoScrollView::ShowPrize()
{
    if (m_RewardSlots)
        FillList(*m_RewardSlots, page->Rewards(), [this](MergeInfoRewardItemSlot& slot, const ItemData& prize) {
            slot.OnInit(prize.type, prize.num);
            slot.ShowTaken(CollectionBook::IsPaid(*page));
        });
}
