/*
 * Builds the shop from the product table and keeps its bars in step with the player's coins,
 * purchases and ads setting. GetShopPackagesData picks and orders the rows, ShowShopBars turns
 * them into bars, and TakeBar and Recycle move those bars between the visible list and a pool.
 * Every rebuild goes through RefreshShopBars, which reads isUnfold, so that flag has to be set
 * first. Bought ends the visit: it either goes on to another form or hides this one and shows the
 * waiting rewards.
 */
#include "game/meta/shop/ShopMenuManager.h"

#include "engine/scene/BroughtLayouts.h"
#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/meta/shop/CoinShop.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

FORM(ShopMenuManager)
REGISTER(PurchaseParts::Grants, 0, SpecialOffer,
         [](const PurchaseExtra&) { GameManager::PlayerData().RecordEverBoughtSpecialOfferPack(true); })

namespace {

constexpr float BetweenBars = 0.04f; // seconds, as they come in one after another

bool IsPackage(const ShopPackageData& row)
{
    return row.BarName == "ShopSpecialOfferBar" || row.BarName == "ShopPackageBar";
}

// Who has never bought anything sees two packages, everybody else only those that are praised.
void Fold(std::vector<ShopPackageData>& rows)
{
    // The count goes up for packages only, in the order of the rows, so sorting has to come first.
    // With packages A, B and C the count reaches 1, 2 and 3, and C is dropped. Rows that are no
    // packages stay for everybody.
    constexpr int PackagesAtFirst = 2;
    const bool isNew = GameManager::PlayerData().IsZeroBuyRank();
    int packages = 0;
    std::erase_if(rows, [&](const ShopPackageData& row) {
        return IsPackage(row) && (isNew ? ++packages > PackagesAtFirst : row.SideMarkTerm.empty());
    });
}

// Both lists are asked, folded and unfolded, because each can hold rows that the other lacks.
const Registration bars = BringsLayouts<ShopMenuManager>("ShopBars", [] {
    std::vector<std::string> layouts;
    for (const bool isUnfold : {false, true})
        for (const ShopPackageData& row : ShopMenuManager::GetShopPackagesData(isUnfold))
            layouts.push_back(row.BarName);
    return layouts;
});

} // namespace

std::vector<ShopPackageData> ShopMenuManager::GetShopPackagesData(bool isUnfold)
{
    const DTShopPackageData& table = DTShopPackageData::Get();
    std::vector<ShopPackageData> rows =
        table.GetShopPackageDatas(isUnfold ? ProductPosType::ShopMenu_2 : ProductPosType::ShopMenu_1);
    // Rows with the same Sort keep the order of the table.
    std::ranges::stable_sort(rows, {}, &ShopPackageData::Sort);
    // The flag is set by the grant registered above, when a SpecialOffer is bought.
    if (GameManager::PlayerData().GetEverBoughtSpecialOfferPack())
        std::erase_if(rows, [](const ShopPackageData& row) { return row.Type == ProductNameType::SpecialOffer; });
    // Folding applies to the short list only. In the long one the row against ads is added after
    // sorting, so it comes last whatever its Sort says, and it is left out once popup ads are
    // gone.
    if (!isUnfold)
        Fold(rows);
    else if (!GameManager::Ads().IsRemovePopupAds())
        if (const ShopPackageData* quiet = table.GetShopPackageData(ProductNameType::Remove_Ads_New_Pro))
            rows.push_back(*quiet);
    return rows;
}

// --- Its life

void ShopMenuManager::OnInit(const Value& userData)
{
    Analytics::Record("Shop_Open");
    SubscribeEvent(&ShopMenuManager::OnCommonEvent);
    SubscribeEvent(&ShopMenuManager::OnPaidLater);
    moreButton->OnInit([this] { Unfold(); });
    // Both flags may still hold the values of an earlier visit. RefreshShopBars below reads
    // isUnfold, so the reset comes before it.
    isUnfold = recordBuySuccess = false;
    RefreshCoins();
    RefreshAdsBar();
    RefreshShopBars();
}

void ShopMenuManager::OnClose()
{
    // Both ends matter here: 800 is counted, 900 is not.
    const int coins = GameManager::PlayerData().CoinNum();
    if (coins >= 800 && coins < 900)
        Analytics::Record("ShopMenuClose_Coin_800_900");
    PopupMenuForm::OnClose();
}

void ShopMenuManager::OnReset()
{
    isUnfold = false;
    More->KillTweens();
    scrollRect->SetNormalizedPosition({0, 1});
    Recycle();
}

void ShopMenuManager::OnRelease()
{
    // Reading the source also puts it back to FromMap, so the next visit does not inherit it.
    // Visits from the map are not recorded here.
    const int source = std::exchange(*CoinShop::RecordSourceIndex, CoinShop::FromMap);
    if (source != CoinShop::FromMap)
        Analytics::Record(recordBuySuccess ? "IAP_Succeed" : "Shop_Close",
                          {{"Source", source == CoinShop::FromLostLevel ? "BuyContinue" : " BuyProps"}});
}

void ShopMenuManager::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::IsRemovePopupAds)
        RefreshAdsBar();
}

// Any other purchase closes the shop.
void ShopMenuManager::OnPaidLater(const PaidLaterEventArgs&)
{
    // The list is built anew because a purchase can change which rows fit the player, such as the
    // SpecialOffer ones.
    RefreshCoins();
    RefreshShopBars();
}

void ShopMenuManager::RefreshCoins()
{
    Amount_Text->SetNumber(GameManager::PlayerData().CoinNum());
}

void ShopMenuManager::RefreshAdsBar()
{
    ShopAdsBar->SetActive(!GameManager::Ads().IsRemovePopupAds());
}

// --- Shelves

void ShopMenuManager::Unfold()
{
    isUnfold = true;
    RefreshShopBars();
}

void ShopMenuManager::RefreshShopBars()
{
    // The old bars go back to the pool first, so that TakeBar can find them again. The button for
    // more comes after the last bar: with 5 bars they start at 0 to 0.16 seconds, and the button
    // at 0.24.
    Recycle();
    ShowShopBars(GetShopPackagesData(isUnfold));
    More->SetActive(!isUnfold);
    if (!isUnfold)
        SlideInMoreButton(static_cast<float>(shopBars.size() + 1) * BetweenBars);
}

void ShopMenuManager::ShowShopBars(const std::vector<ShopPackageData>& packageDatas)
{
    for (const ShopPackageData& package : packageDatas) {
        ShopBar* bar = TakeBar(package.BarName);
        // A row without a usable layout is passed over. As the delay counts the bars shown and not
        // the rows, it leaves no gap in time.
        if (!bar)
            continue;
        bar->OnInit(package);
        bar->OnShow(static_cast<float>(shopBars.size()) * BetweenBars);
        shopBars.emplace_back(bar);
    }
}

ShopBar* ShopMenuManager::TakeBar(const std::string& barName)
{
    // A bar of the same layout is used again before a new one is made. Moving it changes the
    // children being walked through, so the loop must be left at once. Each child of the pool has
    // to carry a ShopBar.
    for (SceneObject* pooled : shopBarPoolRoot->Children())
        if (ShopBar* bar = pooled->Get<ShopBar>(); bar->BarName == barName) {
            bar->SetParent(&*packageBarsRoot, false);
            return bar;
        }
    SceneObject* made = InstantiateSync(barName, &*packageBarsRoot);
    ShopBar* bar = made ? made->Get<ShopBar>() : nullptr;
    // The name is what a later search of the pool compares.
    if (bar)
        bar->BarName = barName;
    return bar;
}

void ShopMenuManager::Recycle()
{
    // The list is emptied before the bars are reset, so calling this again without new bars does
    // nothing.
    for (const Ref<ShopBar>& bar : std::exchange(shopBars, {}))
        if (bar) {
            bar->OnReset();
            bar->SetParent(&*shopBarPoolRoot, false);
        }
}

void ShopMenuManager::SlideInMoreButton(float delay)
{
    constexpr float FromRight = 800, TooFar = -50, Time = 0.2f;
    // Bars have just been put under their root, so the button is moved behind its siblings again.
    // An earlier slide is stopped before the new one sets out from 800, runs past its place to -50
    // and settles at 0.
    More->SetAsLastSibling();
    moreButton->KillTweens();
    moreButton->SetPosition({FromRight, 0});
    Sequence()
        .Wait(delay)
        .Append(moreButton->MoveXTo(TooFar, Time))
        .Append(moreButton->MoveXTo(0, Time))
        .OwnedBy(&moreButton->ThisObject());
}

// --- Buying

// Whoever waits for the player's return waits until all has been taken.
void ShopMenuManager::Bought(ProductNameType product, RewardPanelType stage)
{
    // Set before the form is hidden, because OnRelease reads it to tell a purchase from a mere
    // visit.
    recordBuySuccess = true;
    if (std::ranges::count(ProductsAgainstAds, product))
        return GoOnTo("RemovePopupAdsBuySuccessMenu");
    // The waiting action is taken out before hiding, so that hiding finds nothing to run. The
    // reward callback shares it and can still call it when this form is done.
    const auto after = std::make_shared<OnceAction>(std::exchange(onHideCompleteAction, {}));
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().ShowNeedGetRewards(stage, {.onGetRewardComplete = [after] { (*after)(); }});
}
