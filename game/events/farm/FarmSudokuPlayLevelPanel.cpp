/*
 * Offers two ways to more wheat: playing a level of the main game or buying the pack. Its contents
 * are noted by a grant registered with the purchases, which works without the panel; the panel
 * itself only starts the purchase, reports it and shows the rewards. A purchase that succeeds at
 * once and one that is delivered later both end in OnBuySuccess. When the weekend ends the panel
 * closes, but not in the middle of a purchase.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/events/farm/FarmSudokuMenu.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemSlot.h"

// No wheat is left: a level brings some, and so does the sack that the farm sells.
class FarmSudokuPlayLevelPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;

private:
    void OnPlayMainLevel();
    void OnBuyClick();
    void CloseWhenOver();
    void OnPaidLater(const PaidLaterEventArgs& e);
    void OnBuySuccess();

    Ref<DelayButton> okButton;
    Ref<DelayButton> buyButton;
    Ref<Text> buyPriceText;
    Ref<SceneObject> Contents;
    Ref<ClockBar> clockBar;

    FIELDS(FarmSudokuPlayLevelPanel, PopupMenuForm, okButton, buyButton, buyPriceText, Contents, clockBar)
};
FORM(FarmSudokuPlayLevelPanel)

namespace {

// Price, contents, purchase and grant all go by this one product, so what is shown is what is
// noted.
constexpr ProductNameType Pack = ProductNameType::viravova_package;

// Without a row in the table the list is empty: the panel then shows no items, and the grant notes
// none.
std::vector<ItemData> InPack()
{
    const ShopPackageData* pack = DTShopPackageData::Get().GetShopPackageData(Pack);
    return pack ? pack->GetItemDatas() : std::vector<ItemData>();
}

// The store may deliver it days later.
REGISTER(PurchaseParts::Grants, 0, viravova_package,
         [](const PurchaseExtra&) { FarmSudokuTaskManager::NoteBought(InPack()); })

void Report(const std::string& event)
{
    Analytics::Record(event, {{"activity_level", FarmSudokuTaskManager::ActivityLevel()}});
}

} // namespace

void FarmSudokuPlayLevelPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&FarmSudokuPlayLevelPanel::OnPaidLater);
    okButton->OnInit([this] { OnPlayMainLevel(); });
    buyButton->OnInit([this] { OnBuyClick(); });
    for (const Ref<DelayButton>& button : {okButton, buyButton})
        button->WaitUntilSeen(); // the finger may still mean a bed
    clockBar->ShowTimeUntil(FarmSudokuTaskManager::EndTime());
    // The countdown may outlive the panel; WhileAlive keeps it from calling one that is gone.
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { CloseWhenOver(); }));
    // As long as the store has no price to tell, the text of the layout stays.
    if (const std::string price = GameManager::Purchase().GetPrice(Pack); !price.empty())
        buyPriceText->SetText(price);
    FillList(*Contents, InPack(), [](ItemSlot& slot, const ItemData& item) { slot.OnInit(item.type, item.num); });
}

void FarmSudokuPlayLevelPanel::OnShowInit()
{
    Report("Viravova_Bundle_Show");
}

void FarmSudokuPlayLevelPanel::OnPlayMainLevel()
{
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::ProcedureMapToGame();
}

void FarmSudokuPlayLevelPanel::OnBuyClick()
{
    // A failed purchase asks CloseWhenOver again, because the countdown may have run out in the
    // meantime and been put off by the purchase.
    GameManager::Purchase().BuyProduct(Pack, WhileAlive(this, [this] { OnBuySuccess(); }),
                                       WhileAlive(this, [this](PurchaseFailureReason) { CloseWhenOver(); }));
}

// From then on levels bring no more wheat.
void FarmSudokuPlayLevelPanel::CloseWhenOver()
{
    // If time runs out while the store is still busy, the panel stays, so that the outcome finds
    // it.
    if (FarmSudokuTaskManager::IsEndTimeExpired() && !GameManager::Purchase().IsPurchasing())
        OnClose();
}

void FarmSudokuPlayLevelPanel::OnPaidLater(const PaidLaterEventArgs& e)
{
    // Other products may be delivered while this is open; they are none of its business.
    if (e.Product == Pack)
        OnBuySuccess();
}

void FarmSudokuPlayLevelPanel::OnBuySuccess()
{
    Report("Viravova_Bundle_Buy");
    // Hidden before the rewards come up, so that they don't appear over an offer already taken.
    GameManager::UI().HideUIForm(this);
    // The callback captures nothing, as the panel may be gone by then. It looks the farm up anew
    // and does without it if that has been closed.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = [] {
                                                     if (auto* farm = GameManager::UI().GetUIForm<FarmSudokuMenu>())
                                                         farm->RefreshHud();
                                                 }});
}
