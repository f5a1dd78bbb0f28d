/*
 * Sells one booster pack, chosen from what the player owns when the menu is initialised. SetPanel
 * colours the menu by the hardness of the level, and SetReward takes one offer from a fixed table
 * and fills picture, amount, value and buy button from it. After a purchase, the action that was
 * to follow the hiding waits until the rewards are taken.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/CommonBuyButton.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

#include <algorithm>

// Before a hard level, for buyers who run low: plenty of the booster that they have least of.
class SupportPackMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;

private:
    void SetPanel();
    void SetReward();
    void Bought();

    Ref<Image> panelImage;
    Ref<LocalizedText> titleText;
    Ref<Image> propImage;
    Ref<Text> propCountText;
    Ref<Text> discountText;
    Ref<CommonBuyButton> buyButton;

    FIELDS(SupportPackMenu, PopupMenuForm, panelImage, titleText, propImage, propCountText, discountText, buyButton)
};
FORM(SupportPackMenu)
REGISTER(PurchaseParts::Extras, 0, SupportPack,
         [](const std::string&) { GameManager::PlayerData().SetBuySupportPack(true); })

namespace {

struct Offer {
    TotalItemType booster;
    ProductNameType product;
    const char* value; // against buying as many one by one
};

// Booster, product and value belong together in a row, since SetReward shows and sells from the
// same one.
constexpr Offer Offers[] = {
    {TotalItemType::Prop_Back, ProductNameType::Hard_Level_Package_1, "300%"},
    {TotalItemType::Prop_ChangePos, ProductNameType::Hard_Level_Package_2, "400%"},
    {TotalItemType::Prop_Absorb, ProductNameType::Hard_Level_Package_3, "300%"},
    {TotalItemType::Prop_AddOneStep, ProductNameType::Hard_Level_Package_4, "500%"},
    {TotalItemType::Prop_Grab, ProductNameType::Hard_Level_Package_5, "400%"},
};

// Finds the lowest amount, then gathers each offer that has it and lets the dice choose. With 3,
// 1, 4, 1 and 2 owned, in table order, the second and the fourth are candidates. The row that gave
// the minimum is among them, so the list is not empty, and the result refers to the static table,
// so it outlives the call.
const Offer& ChooseOffer()
{
    const auto owned = [](const Offer& offer) { return ItemModel::Instance().GetItem(offer.booster); };
    const int least = owned(std::ranges::min(Offers, {}, owned));
    std::vector<const Offer*> wanted;
    for (const Offer& offer : Offers)
        if (owned(offer) == least)
            wanted.push_back(&offer);
    return *Dice().Choose(wanted);
}

} // namespace

void SupportPackMenu::OnInit(const Value& userData)
{
    SetPanel();
    SetReward();
}

void SupportPackMenu::OnShowInit()
{
    Analytics::Record("Hardlevel_Pack_Show");
}

void SupportPackMenu::SetPanel()
{
    // A hardness above 1 takes the super hard look; 1 and below share the other one.
    const bool isSuperHard = DTLevelUtil::GetLevelHard(GameManager::PlayerData().RealLevel()) > 1;
    panelImage->SetSprite(isSuperHard ? "Kit[panel_ember]" : "Kit[panel_orchid]");
    titleText->SetMaterialPreset(isSuperHard ? MaterialPresetName::LevelSurpHard : MaterialPresetName::LevelHard);
}

void SupportPackMenu::SetReward()
{
    const Offer& offer = ChooseOffer();
    const ShopPackageData* package = DTShopPackageData::Get().GetShopPackageData(offer.product);
    const std::vector<ItemData> items = package ? package->GetItemDatas() : std::vector<ItemData>();
    propImage->SetSprite(ToText(offer.booster));
    // Shows the amount of the first item; a product without a package, or with an empty one, shows
    // ×0.
    propCountText->SetFormat("×{0}", items.empty() ? 0 : items.front().num);
    discountText->SetText(offer.value);
    buyButton->Init(offer.product, WhileAlive(this, [this] { Bought(); }), nullptr, {"SupportPack"});
}

// The level begins when all has been taken.
void SupportPackMenu::Bought()
{
    Analytics::Record("Hardlevel_Pack_Buy");
    // Taken out before the hiding, so that the hiding finds nothing to run. Copies of the reward
    // callback share the one action through the pointer.
    const auto begin = std::make_shared<OnceAction>(std::exchange(onHideCompleteAction, {}));
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel,
                                                 {.onGetRewardComplete = [begin] { (*begin)(); }});
}
