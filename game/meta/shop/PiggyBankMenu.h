#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/ui/PopupMenuForm.h"

class PiggyBankModel;

// The bank itself: what has been saved, how full it is, and the price for all of it. Out of a full one the player may
// also take a handful for a video.
class PiggyBankMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;
    void OnHide() override;

private:
    static PiggyBankModel& Bank();
    void Label();
    void RefreshBuyAdsButtons(bool isBtnActive);
    void Describe(bool canBuy);
    void SetBGImage(int status);
    void Hop();
    void Float(bool floats);
    void ShowSliderAnim();
    void ShowRvRollbackAnim();
    void ShowFill(float fill, float coins);
    void Buy();
    void OnPaidLater(const PaidLaterEventArgs& e);
    void Bought();
    void WatchAd();
    void Earned();

    Ref<DelayButton> BackBtn;
    Ref<DelayButton> BuyBtn;
    Ref<DelayButton> GrayBtn;
    Ref<DelayButton> SmallBuyBtn;
    Ref<DelayButton> AdsBtn;
    Ref<SceneObject> GrayBtnObj;
    Ref<SceneObject> GreenBtnObj;
    Ref<LocalizedText> GrayText;
    Ref<LocalizedText> GreenText;
    Ref<LocalizedText> SmallText;
    std::vector<Ref<Text>> CoinTexts; // each in its mark along the bar: nothing, enough, full
    Ref<SceneObject> DiscountObj;
    Ref<Puppet> SkeletonGraphic;
    Ref<SceneObject> Pig;
    Ref<Image> SliderImage;
    Ref<SceneObject> TopImage;
    Ref<Text> TopCoinText;
    Ref<SceneObject> TopCoinTrans1; // beside the amount: a coin, or several in a full bank
    Ref<SceneObject> TopCoinTrans2;
    Ref<LocalizedText> PiggyBankText;
    int lastStatus = 1;
    Tween sliderTweener;
    Tween nextHop;

    FIELDS(PiggyBankMenu, PopupMenuForm, BackBtn, BuyBtn, GrayBtn, SmallBuyBtn, AdsBtn, GrayBtnObj, GreenBtnObj,
           GrayText, GreenText, SmallText, CoinTexts, DiscountObj, SkeletonGraphic, Pig, SliderImage, TopImage,
           TopCoinText, TopCoinTrans1, TopCoinTrans2, PiggyBankText)
};
