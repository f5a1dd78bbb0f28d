#pragma once

#include "game/level/lost/ContinueOffer.h"
#include "game/ui/PopupMenuForm.h"

class Particles;
class Text;

// Five seconds to play on with a lost level, for an advertisement the first time and for coins later. Then it begins
// again.
class ContinueLevelPanel : public PopupMenuForm {
public:
    using Opening = ContinueOfferData;

    void OnInit(const Value& userData) override;
    void OnClose() override { RestartCurrentLevel(); } // the back key says no
    void OnHide() override;
    bool PropagateToChildrenLifecycle() const override { return false; }

private:
    void ShowOffer(bool isForAd);
    void StartCountDown();
    Sequence Tick(int number);
    void Buy();
    void CompleteCoinContinue();
    void BackFromShop();
    void WatchAd();
    void Earned();
    void NotShown();
    void RestartCurrentLevel();

    ContinueOffer offer;
    Ref<DelayButton> WatchAds_Btn;
    Ref<DelayButton> Buy_Btn;
    Ref<Image> CountDown_Slider;
    Ref<Text> CountDown_Text;
    Ref<Text> NeedCoinNum_Text;
    Ref<Particles> Effect;
    bool handled = false; // decided: nothing changes it any more
    Tween countDownSequence;

    FIELDS(ContinueLevelPanel, PopupMenuForm, WatchAds_Btn, Buy_Btn, CountDown_Slider, CountDown_Text, NeedCoinNum_Text,
           Effect)
};
