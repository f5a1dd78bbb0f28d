/*
 * Moves card packs from what the player owns back into the waiting rewards, as a step on arrival.
 * IsDue decides whether the step is wanted, GiveAnew empties the stock and shows the rewards, and
 * closing them ends the process.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/CardRewards.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/rewards/RewardManager.h"

// Packs of cards that were bought when no season ran, or that nobody has opened: they are given anew as soon as cards
// can be collected.
namespace {

std::vector<ItemData> KeptPacks()
{
    std::vector<ItemData> packs;
    // Types with none in stock are left out, so an empty list means there is nothing to give.
    for (const TotalItemData& type : {TotalItemData::CardPack1, TotalItemData::CardPack2, TotalItemData::CardPack3,
                                      TotalItemData::CardPack4, TotalItemData::CardPack5})
        if (const int num = GameManager::PlayerData().GetItemNum(type); num > 0)
            packs.push_back({type, num});
    return packs;
}

bool IsDue(ProcedureSkipType)
{
    return IsInCardActivity() && !KeptPacks().empty();
}

void GiveAnew()
{
    // Asked again at play time, as the season may have closed since the step was found due.
    if (IsDue({}))
        for (const ItemData& pack : KeptPacks()) {
            // Taken from the stock before being queued, so the same packs are not found and given
            // a second time.
            GameManager::PlayerData().UseItem(pack.type, pack.num);
            ReceivedItemsModel::Instance().LeaveOut({pack});
            RewardManager::Instance().AddNeedGetReward(pack.type, pack.num);
        }
    // Called even if nothing was queued, because its completion callback is what ends the process.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = [] {
                                                     GameManager::Process().EndProcess(ProcessType::BackPayCardPack);
                                                 }});
}

ARRIVAL_STEP(BackPayCardPack, .play = GiveAnew, .isDue = IsDue, .comesOffline = true, .afterLevel = 100)

} // namespace
