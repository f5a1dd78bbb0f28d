/*
 * Fills the popup from the settlement it is opened with, as a list of prizes or as a farewell.
 */
#include "game/events/merge/popups/MergeEndMenu.h"

#include "game/ui/FillList.h"
#include "game/ui/widgets/ItemSlot.h"

FORM(MergeEndMenu)

void MergeEndMenu::OnInit(const Value& userData)
{
    // Kept in the member because MergeReservedRewardMenu reads its Theme after this has run.
    settlement = userData.Or(MergeSettlement());
    const bool hasPrizes = !settlement.Rewards.empty();
    m_TopDescribeText->SetActive(hasPrizes);
    m_SlotRoot->SetActive(hasPrizes);
    m_AreaDescribeText->SetActive(!hasPrizes);
    okText->SetTerm(hasPrizes ? "LevelEnd.Collect" : "Merge.Goodbye");
    FillList(*m_SlotRoot, settlement.Rewards,
             [](ItemSlot& slot, const ItemData& prize) { slot.OnInit(prize.type, prize.num); });
}
