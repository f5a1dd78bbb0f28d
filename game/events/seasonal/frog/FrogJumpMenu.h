#pragma once

#include "game/data/items/ItemData.h"
#include "game/events/seasonal/frog/FrogLeafManager.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ScrollArea.h"

#include <map>

// The pond. The frog leaps from leaf to leaf: one for an ad, all that are left for money. What lies there is the
// player's before it leaps; here one only sees it happen.
class FrogJumpMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnRelease() override;
    void OnClose() override;
    void BeginDay(); // while it is open

private:
    void SetPanels();
    void SitOn(int level);
    void SetFrogState(int level);
    void SetAdButtonState();
    void ShowPrice();
    void SetAtRest(bool isAtRest); // false: taps and scrolling wait for the frog

    void OnCommonEvent(const CommonEventArgs& e);
    void OnPaidLater(const PaidLaterEventArgs&);
    void KeepFrogOnLeaf();
    void OnAdsButtonClick();
    void OnPurchaseButtonClick();

    Routine ScrollToBottom(); // a look at the whole pond, the first time
    Routine FrogJumpToLeaf2(int targetLevel, float timeScale, ItemData reward);
    Routine Leap(const FrogLeafManager& leaf, float timeScale);
    void ShowReward(const ItemData& reward);

    Ref<DelayButton> Close_Btn;
    Ref<DelayButton> Ads_Btn;
    Ref<DelayButton> Purchase_Btn;
    Ref<ScrollArea> scrollArea;
    Ref<ClockBar> clockBar;
    Ref<CountdownTimer> countdownTimer;
    Ref<SceneObject> loadingText;
    Ref<SceneObject> adsText;
    Ref<SceneObject> tapText;
    Ref<SceneObject> buyText;
    Ref<Image> adsButtonImg;
    Ref<Image> adsIcon;
    Ref<SceneObject> Frog;
    Ref<SceneObject> FrogParent;
    Ref<Puppet> FrogRigform;
    Ref<SceneObject> topAnchor;
    Ref<SceneObject> bottomAnchor;
    Ref<Text> priceText;
    std::map<int, Ref<FrogLeafManager>> FrogLeafs; // by level, those that are there now
    int curLevel = 0;                              // where the frog sits; it follows the player's level
    bool isLeaping = false;
    bool isPurchase = false; // it leaps to the end, and any tap closes the pond

    FIELDS(FrogJumpMenu, PopupMenuForm, Close_Btn, Ads_Btn, Purchase_Btn, scrollArea, clockBar, countdownTimer,
           loadingText, adsText, tapText, buyText, adsButtonImg, adsIcon, Frog, FrogParent, FrogRigform, topAnchor,
           bottomAnchor, priceText)
};
