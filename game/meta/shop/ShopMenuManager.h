#pragma once

#include "engine/text/Text.h"
#include "engine/ui/ScrollView.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/ShopBar.h"
#include "game/ui/PopupMenuForm.h"

// The shop: at first a few shelves that suit the player, and all of them on request. A purchase closes it and shows
// what was bought. Whoever needs coins opens it with CoinShop::Open.
class ShopMenuManager : public PopupMenuForm {
public:
    static std::vector<ShopPackageData> GetShopPackagesData(bool isUnfold);

    void OnInit(const Value& userData) override;
    void OnReveal() override { RefreshCoins(); }
    void OnRefocus() override { RefreshShopBars(); }
    void OnClose() override;
    void OnReset() override;
    void OnRelease() override;

    bool IsUnfold() const { return isUnfold; }
    void Bought(ProductNameType product, RewardPanelType stage); // the rewards wait to be shown

private:
    void Unfold();
    void RefreshShopBars();
    void ShowShopBars(const std::vector<ShopPackageData>& packageDatas);
    ShopBar* TakeBar(const std::string& barName);
    void Recycle();
    void SlideInMoreButton(float delay);
    void RefreshCoins();
    void RefreshAdsBar();
    void OnCommonEvent(const CommonEventArgs& e);
    void OnPaidLater(const PaidLaterEventArgs&);

    Ref<DelayButton> moreButton;
    Ref<SceneObject> More;
    Ref<ScrollView> scrollRect;
    Ref<SceneObject> packageBarsRoot;
    Ref<SceneObject> shopBarPoolRoot;
    Ref<SceneObject> ShopAdsBar;
    Ref<Text> Amount_Text;
    std::vector<Ref<ShopBar>> shopBars;
    bool isUnfold = false;
    bool recordBuySuccess = false;

    FIELDS(ShopMenuManager, PopupMenuForm, moreButton, More, scrollRect, packageBarsRoot, shopBarPoolRoot, ShopAdsBar,
           Amount_Text)
};
