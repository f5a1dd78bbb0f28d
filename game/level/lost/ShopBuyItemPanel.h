#pragma once

#include "game/level/lost/ContinueOffer.h"
#include "game/level/lost/GiveUpForm.h"

class LevelBannerManager;
class Text;

// The rack is full: the last chance to play on, for coins or for an advertisement, beside what giving up would cost.
class ShopBuyItemPanel : public GiveUpForm {
public:
    using Opening = ContinueOfferData;

    static bool UseSimpleContinuePanel();
    static std::string GetContinueUIName(); // there are a long and a short way to give up

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;
    void OnRelease() override;

protected:
    void GameFail() override;

private:
    void MakeRoom(bool hasBanner);
    void RecordProgress() const;
    void RecordLavaDungeon() const;
    void RefreshAd(bool isReady);
    void Buy();
    void WatchAd();
    void Earned();
    void LookAtBoard(bool looks);

    ContinueOffer offer;
    Ref<DelayButton> Buy_Btn;
    Ref<DelayButton> WatchAds_Btn;
    Ref<Text> NeedCoinNum_Text;
    Ref<SceneObject> FreeShuffle;
    Ref<SceneObject> RootTrans;
    Ref<SceneObject> RootParent; // all but the board
    Ref<::LevelBannerManager> LevelBannerManager;
    Ref<SceneObject> ViewBoard;
    Ref<DelayButton> TapToViewBtn;
    Ref<DelayButton> TapToReturnBtn;

    FIELDS(ShopBuyItemPanel, GiveUpForm, Buy_Btn, WatchAds_Btn, NeedCoinNum_Text, FreeShuffle, RootTrans, RootParent,
           LevelBannerManager, ViewBoard, TapToViewBtn, TapToReturnBtn)
};
