/*
 * Shows rewards that are already the player's, and lets them fly once the panel is closed. Show
 * skips the panel when there is nothing to show; otherwise whenOver waits until the reward display
 * is complete.
 */
#include "game/progression/cards/season/CardSetLastRewardPanel.h"

#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/prizes/CardSetRewardSlot.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/FillList.h"
#include "game/ui/ShowThen.h"

FORM(CardSetLastRewardPanel)

void CardSetLastRewardPanel::Show(const std::vector<ItemData>& rewards, Action whenOver)
{
    if (rewards.empty())
        return whenOver();
    // Holds its own copy of the rewards, because it runs after Show has returned and the caller's
    // list may be gone.
    const Action letThemFly = [rewards, whenOver = std::move(whenOver)] {
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, rewards,
                                                     {.isGiven = true, .onGetRewardComplete = whenOver});
    };
    ShowThen(CardLook::Form("CardSetLastRewardPanel"), letThemFly, rewards);
}

void CardSetLastRewardPanel::OnInit(const Value& userData)
{
    const auto rewards = userData ? userData.As<std::vector<ItemData>>() : std::vector<ItemData>();
    FillList(*content, rewards,
             [](CardSetRewardSlot& slot, const ItemData& reward) { slot.OnInit(reward.type, reward.num); });
    // Four rewards are drawn at 1.3, five at normal size.
    content->SetScale(rewards.size() > 4 ? 1 : 1.3f); // few of them stand larger
    claimButton->OnInit([this] { OnClose(); });
}
