/*
 * Offers a pack after each fiftieth level won, as a step of the arrival flow. IsDue decides,
 * ShowPack opens the menu, and OnInit picks the small or the large pack by a saved flag. A
 * purchase hides the menu and shows the rewards; the step ends when those are taken.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/CommonBuyButton.h"
#include "game/meta/shop/packs/PackGoods.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

// After each fiftieth level: worth far more than it costs. Who took the small one the last time is offered the large
// one.
class SuperSaverPackMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;
    void OnClose() override;

private:
    void Bought();

    Ref<PackGoods> lowerProduct;
    Ref<PackGoods> higherProduct;
    Ref<CommonBuyButton> buyButton;
    Ref<Text> discount;
    Ref<LocalizedText> titleText;

    FIELDS(SuperSaverPackMenu, PopupMenuForm, lowerProduct, higherProduct, buyButton, discount, titleText)
};
FORM(SuperSaverPackMenu)
REGISTER(PurchaseParts::Extras, 0, SuperSaver,
         [](const std::string&) { GameManager::PlayerData().SetBuySuperSaverPack(true); })

namespace {

constexpr auto Step = ProcessType::ShowSupersaverProcess;

// Once after the win, and not when the next level was begun.
bool IsDue(ProcedureSkipType)
{
    constexpr int BetweenMilestones = 50;
    const PlayerDataComponent& player = GameManager::PlayerData();
    const int won = player.NowLevel() - 1;
    // At NowLevel 51 the count is 50 and the pack can be due. At level 1 the count is 0, which the
    // first test rules out because 0 % 50 is 0 too. A next level already entered, or a pack
    // already shown, also rules it out.
    return won > 0 && won % BetweenMilestones == 0 && LevelModel::Instance().Data.RecordEnterGameCount == 0 &&
           !player.ShowSuperSaverPack();
}

void ShowPack()
{
    GameManager::Process().ShowUIForm(Step, "SuperSaverPackMenu", {}, [](UIForm&) {
        // Marked in the callback that receives the form; from then on IsDue says no.
        GameManager::PlayerData().SetShowSuperSaverPack(true);
        GameManager::UI().HideUIForm("GlobalMaskPanel");
    });
}

ARRIVAL_STEP(ShowSupersaverProcess, .play = ShowPack, .isDue = IsDue, .rank = 10, .group = "Supersaver", .turn = 100)

} // namespace

void SuperSaverPackMenu::OnInit(const Value& userData)
{
    using enum ProductNameType;
    // The flag is raised by the SuperSaver extra registered above, whose name goes to the buy
    // button below, and lowered when a purchase fails.
    const bool isLarge = GameManager::PlayerData().BuySuperSaverPack();
    const ProductNameType product = isLarge ? Ceremony_Level_package_2 : Ceremony_Level_package_1;
    lowerProduct->SetActive(!isLarge);
    higherProduct->SetActive(isLarge);
    (isLarge ? higherProduct : lowerProduct)->Show(product);
    discount->SetText(isLarge ? "400%" : "300%");
    buyButton->Init(product, WhileAlive(this, [this] { Bought(); }),
                    [](PurchaseFailureReason) { GameManager::PlayerData().SetBuySuperSaverPack(false); },
                    {"SuperSaver"});
    buyButton->ShowOldPrice(isLarge ? Ceremony_Level_package_2_line : Ceremony_Level_package_1_line);
    // Names the level just won by the same count as IsDue: 50 at NowLevel 51.
    titleText->SetParameterValue("0", std::to_string(GameManager::PlayerData().NowLevel() - 1));
}

void SuperSaverPackMenu::OnShowInit()
{
    Analytics::Record("Rituallevel_Pack_Show");
}

void SuperSaverPackMenu::OnClose()
{
    GameManager::PlayerData().SetBuySuperSaverPack(false);
    PopupMenuForm::OnClose();
}

// What comes next waits until the rewards were taken.
void SuperSaverPackMenu::Bought()
{
    Analytics::Record("Rituallevel_Pack_Buy");
    // Must precede the hiding, or the hide action could run while the rewards are still to be
    // taken; ending the step is left to the reward callback.
    SetHideAction(nullptr);
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = [] { GameManager::Process().EndProcess(Step); }});
}
