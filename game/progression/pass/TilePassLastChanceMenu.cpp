/*
 * Lists what the golden side of the season holds and sells the ticket for it once more. Closing
 * does not leave at once: OnClose opens TilePassEnsureMenu, and that calls Leave. A payment,
 * whether prompt or late, ends in Bought, which hides the menu and lets whatever was to follow it
 * wait for the reward panel.
 */
#include "game/progression/pass/TilePassLastChanceMenu.h"

#include "game/meta/shop/PurchaseComponent.h"
#include "game/progression/pass/TilePassEnsureMenu.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ItemSlot.h"

#include <algorithm>

FORM(TilePassLastChanceMenu)

namespace {

std::vector<ItemData> Offered()
{
    constexpr int CoinsOfTicket = 1000;
    std::vector<ItemData> all{{TotalItemData::Coin, CoinsOfTicket}};
    for (const TilePassData& row : DTTilePassData::Get().CurrentTilePassDatas())
        for (const ItemData& reward : row.Rewards(PassTrack::VIP))
            AddTo(all, reward);
    // Stable, so prizes of the same type keep the order in which they were collected.
    std::ranges::stable_sort(all, {}, [](const ItemData& reward) { return reward.type.TotalItemTypeInt; });
    return all;
}

} // namespace

void TilePassLastChanceMenu::OnInit(const Value& userData)
{
    SubscribeEvent(&TilePassLastChanceMenu::OnPaidLater);
    buyButton->OnInit([this] { OnBuyButtonClicked(); });
    priceText->SetTerm(GameManager::Purchase().GetPrice(ProductNameType::VIP_Pass));
    const std::vector<ItemData> offered = Offered();
    FitTo(static_cast<int>(offered.size()));
    FillList(*content, offered, [](ItemSlot& slot, const ItemData& reward) { slot.OnInit(reward.type, reward.num); });
}

void TilePassLastChanceMenu::FitTo(int prizes)
{
    constexpr int Columns = 3;
    constexpr float RowHeight = 262, Rest = 580;
    // Rounds up: 7 prizes need 3 rows, which makes the window 580 + 3 * 262 = 1366 high.
    const int rows = (prizes + Columns - 1) / Columns;
    cachedTransform->SetSize({cachedTransform->Size().x, Rest + RowHeight * static_cast<float>(rows)});
}

bool TilePassLastChanceMenu::CheckInitComplete()
{
    // With no slots at all this is true, so an empty list does not hold up the menu.
    return std::ranges::all_of(content->GetAllBelow<ItemSlot>(true),
                               [](const ItemSlot* slot) { return slot->CheckInitComplete(); });
}

void TilePassLastChanceMenu::OnClose()
{
    GameManager::UI().ShowUIForm<TilePassEnsureMenu>(nullptr, WhileAlive(this, [this] { Leave(); }));
}

void TilePassLastChanceMenu::Leave()
{
    GameManager::UI().HideUIForm(this);
}

void TilePassLastChanceMenu::OnBuyButtonClicked()
{
    const int season = TilePassModel::Instance().GetCurPeriodsIdByEndDateTime();
    GameManager::Purchase().BuyProduct(ProductNameType::VIP_Pass, WhileAlive(this, [this] { Bought(); }), nullptr,
                                       {"TilePassLastChance", std::to_string(season)});
}

// A ticket may be paid for long after the player was told to wait. Then it is not for sale any more.
void TilePassLastChanceMenu::OnPaidLater(const PaidLaterEventArgs&)
{
    // The event itself is not read; what counts is whether the player has a ticket now.
    if (!TilePassModel::Instance().IsVIP())
        return;
    // Hidden directly, not through its OnClose: that would call Leave and hide this menu while its
    // closing action is still in place.
    if (auto* question = GameManager::UI().GetUIForm<TilePassEnsureMenu>()) // nothing stays behind
        GameManager::UI().HideUIForm(question);
    Bought();
}

void TilePassLastChanceMenu::Bought()
{
    // Taken out before hiding, so that it does not run when the menu is gone but after the player
    // has seen the rewards.
    const Action after = std::exchange(onHideCompleteAction, {});
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = after});
}
