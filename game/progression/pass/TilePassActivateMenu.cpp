/*
 * Offers a golden and a star ticket and, once one is paid for, closes and shows what it brought.
 * Payment comes in by two ways, the callback given to BuyProduct and the event for late payments,
 * and both end in Bought. From there the reward panel leads on: its callbacks show the coin bar of
 * the main menu, put it away again and open the menu that celebrates the ticket.
 */
#include "game/progression/pass/TilePassActivateMenu.h"

#include "game/meta/shop/PurchaseComponent.h"
#include "game/progression/pass/TilePassMainMenu.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassVIPUnlockMenu.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

FORM(TilePassActivateMenu)

namespace {

TilePassMainMenu* MainMenu()
{
    return GameManager::UI().GetUIForm<TilePassMainMenu>();
}

// Asked anew for the price and for the purchase, so each follows the ticket that the player has at
// that moment.
ProductNameType StarTicket()
{
    return TilePassModel::Instance().IsVIP() ? ProductNameType::Super_VIP_Discount : ProductNameType::Super_VIP;
}

} // namespace

void TilePassActivateMenu::OnInit(const Value& userData)
{
    SubscribeEvent(&TilePassActivateMenu::OnPaidLater);
    const TilePassModel& pass = TilePassModel::Instance();
    const bool isVIP = pass.IsVIP();
    vipButton->OnInit([this] { OnVIPButtonClicked(); });
    superVIPButton->OnInit([this] { OnSuperVIPButtonClicked(); });
    vipPrice->SetTerm(GameManager::Purchase().GetPrice(ProductNameType::VIP_Pass));
    superVIPPrice->SetTerm(GameManager::Purchase().GetPrice(StarTicket()));
    vipButton->SetActive(!isVIP);
    black->SetActive(isVIP);
    superCoin->SetActive(!isVIP);
    superGasoline->SetScale(isVIP ? 1.15f : 1);
    superGasoline->SetLocalPosition({0, isVIP ? 110.0f : 0});
    // Once the season is over, a golden ticket opens its whole side at once: only who has had one gets further by fuel.
    const bool isFuelOfUse = !pass.IsAtEnd() && (isVIP || !pass.IsSeasonOver());
    Star->SetActive(isFuelOfUse);
    // With both tickets on offer the golden one mirrors the star one, at -250 if that is at 250;
    // alone it stands in the middle.
    Golden->SetPosition({isFuelOfUse ? -Star->Position().x : 0, Golden->Position().y});
}

void TilePassActivateMenu::OnClose()
{
    PopupMenuForm::OnClose();
    if (TilePassMainMenu* pass = MainMenu())
        pass->RefreshVIPState();
}

void TilePassActivateMenu::OnVIPButtonClicked()
{
    Buy(ProductNameType::VIP_Pass);
}

void TilePassActivateMenu::OnSuperVIPButtonClicked()
{
    Buy(StarTicket());
}

void TilePassActivateMenu::Buy(ProductNameType ticket)
{
    const int season = TilePassModel::Instance().GetCurPeriodsIdByEndDateTime();
    GameManager::Purchase().BuyProduct(ticket, WhileAlive(this, [this] { Bought(); }), nullptr,
                                       {"TilePassTicket", std::to_string(season)});
}

// A ticket may be paid for long after the player was told to wait. Then it is not for sale any more.
void TilePassActivateMenu::OnPaidLater(const PaidLaterEventArgs&)
{
    const TilePassModel& pass = TilePassModel::Instance();
    // The golden button is active only if the player had no ticket when this opened, so having one
    // now means that it has just been paid for.
    if (pass.IsSuperVIP() || (pass.IsVIP() && vipButton->IsActive()))
        Bought();
}

// What the ticket brings is the player's already.
void TilePassActivateMenu::Bought()
{
    // Neither callback holds on to this menu, which is hidden before they are needed. Each looks
    // up the main menu again, as it may be gone by then.
    const auto showCoinBar = [] {
        if (TilePassMainMenu* pass = MainMenu())
            pass->ShowCoinBar(true);
    };
    const auto showTicket = [] {
        const Action show = [] { GameManager::UI().ShowUIForm<TilePassVIPUnlockMenu>(); };
        TilePassMainMenu* pass = MainMenu();
        // The coin bar goes first and the ticket follows it; without a main menu at hand the
        // ticket comes at once.
        pass && pass->IsAvailable() ? pass->PutCoinBarAway(show) : show();
    };
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = showTicket, .onCreatePanelSuccess = showCoinBar});
}
