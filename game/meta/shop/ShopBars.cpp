/*
 * Defines three kinds of shelf, each of which lets ShopBar set up price and button first and then
 * fills in its own amounts. They differ in how they match the items of a package to their labels:
 * the first item alone, a place computed from the item's type, or simply the order of the list.
 * Two of them also choose another reward panel, which ShopBar hands to the shop after a purchase.
 */
#include "game/framework/Log.h"
#include "game/meta/shop/ShopBar.h"

#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

namespace {

// Nothing but coins, and the more of them the larger the heap.
class ShopCoinBar : public ShopBar {
public:
    void OnInit(const ShopPackageData& shopPackageData) override
    {
        ShopBar::OnInit(shopPackageData);
        Picture->SetSprite("ShopBar[" + shopPackageData.ProductName + "]");
        const std::vector<ItemData> items = shopPackageData.GetItemDatas();
        // Only the first item counts here, and a package without items shows 0.
        Num_Text->SetNumber(items.empty() ? 0 : items.front().num);
    }

private:
    Ref<Text> Num_Text;

    FIELDS(ShopCoinBar, ShopBar, Num_Text)
};
COMPONENT(ShopCoinBar)

// Coins and boosters together.
class ShopPackageBar : public ShopBar {
public:
    void OnInit(const ShopPackageData& shopPackageData) override;
    RewardPanelType Stage() const override { return RewardPanelType::NewPlayerPackageRewardPanel; }

private:
    void ShowItem(const ItemData& item);

    Ref<LocalizedText> packNameLocalize;
    Ref<Text> coinRewardNumText;
    std::vector<Ref<Text>> rewardNumTexts; // each in its booster's place, in the order of their types
    Ref<SceneObject> sideMarkRoot;
    Ref<LocalizedText> sideMarkLocalize;

    FIELDS(ShopPackageBar, ShopBar, packNameLocalize, coinRewardNumText, rewardNumTexts, sideMarkRoot, sideMarkLocalize)
};
COMPONENT(ShopPackageBar)

void ShopPackageBar::OnInit(const ShopPackageData& shopPackageData)
{
    ShopBar::OnInit(shopPackageData);
    Picture->SetSprite("ShopBar[" + shopPackageData.ProductName + "]");
    packNameLocalize->SetTerm(shopPackageData.ProductNameTerm);
    coinRewardNumText->SetText("");
    // Every booster starts hidden and ShowItem brings back those in the package, so nothing
    // remains from an earlier product when a shelf is set up again.
    for (const Ref<Text>& number : rewardNumTexts)
        number->Parent()->SetActive(false);
    for (const ItemData& item : shopPackageData.GetItemDatas())
        ShowItem(item);
    // The mark shows only for packages that have a term for it, and its text is left alone
    // otherwise.
    sideMarkRoot->SetActive(!shopPackageData.SideMarkTerm.empty());
    if (sideMarkRoot->IsActive())
        sideMarkLocalize->SetTerm(shopPackageData.SideMarkTerm);
}

void ShopPackageBar::ShowItem(const ItemData& item)
{
    // Types below Prop_Back go to the coin label; if a package had two such items, the later
    // number would replace the earlier one. From Prop_Back on, the distance to it is the place in
    // rewardNumTexts: Prop_Back itself takes place 0, the type after it place 1. A new booster
    // type therefore needs a label at the matching place.
    constexpr int FirstBooster = static_cast<int>(TotalItemType::Prop_Back);
    if (item.type.TotalItemTypeInt < FirstBooster)
        return coinRewardNumText->SetNumber(item.num);
    const auto booster = static_cast<size_t>(item.type.TotalItemTypeInt - FirstBooster);
    // A type beyond the last label is logged and left out, while the other items still show.
    if (booster >= rewardNumTexts.size())
        return Log::Error("Unexpected list[i].type.TotalItemTypeInt = {0}", item.type.TotalItemTypeInt);
    rewardNumTexts[booster]->Parent()->SetActive(true);
    rewardNumTexts[booster]->SetFormat("×{0}", item.num);
}

// A first purchase that nobody regrets, once.
class ShopSpecialOfferBar : public ShopBar {
public:
    void OnInit(const ShopPackageData& shopPackageData) override
    {
        ShopBar::OnInit(shopPackageData);
        const std::vector<ItemData> items = shopPackageData.GetItemDatas();
        // Stops at the shorter of the two lists. With three labels and two items, the third label
        // keeps the text it had.
        for (size_t i = 0; i < Num_Texts.size() && i < items.size(); ++i)
            if (items[i].type == TotalItemData::Coin)
                Num_Texts[i]->SetNumber(items[i].num);
            else
                Num_Texts[i]->SetFormat("×{0}", items[i].num);
    }
    RewardPanelType Stage() const override { return RewardPanelType::NewPlayerPackageRewardPanel; }

private:
    std::vector<Ref<Text>> Num_Texts; // in the order of the package

    FIELDS(ShopSpecialOfferBar, ShopBar, Num_Texts)
};
COMPONENT(ShopSpecialOfferBar)

} // namespace
