#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollView.h"
#include "game/events/seasonal/town/ChristmasSmallTownDecorateHammer.h"
#include "game/events/seasonal/town/TownGuide.h"
#include "game/events/seasonal/town/TownSpot.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/GameEvents.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/CenterForm.h"

// The little town. A tap on a hammer builds the next stage there: one comes near to see it, and then it fills the bar
// for the next gift. All of it has happened before it is shown.
class ChristmasSmallTownMainMenu : public CenterForm, public IItemFlyReceiver {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnHide() override;
    void OnRelease() override;
    void OnClose() override;

    // Hammers fly to their counter, and everything else to the plus beside it.
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyEnd(const TotalItemData& type) override;

private:
    void Refresh();
    void RefreshHammers();
    void ShowProgress();
    void ShowTip();
    void SetAtRest(bool isAtRest); // false: taps and scrolling wait for what happens
    TownSpot& Spot(int building) const;
    void OnCommonEvent(const CommonEventArgs& e);
    void OnCoinNumChange(const CoinNumChangeEventArgs& e);

    // --- Building
    void Build(int building);
    Routine ShowBuilding(int building);
    Routine ThrowHammers(Vec3 goal);
    void ComeNear(const TownSpot& spot);
    void ShowBars(bool areShown); // and the prices
    Routine FlySpark(Vec3 from);

    // --- Gifts
    Routine HandOutGifts();
    Routine ExplainGifts();

    void SayFarewell();

    Ref<DelayButton> closeButton;
    Ref<DelayButton> getMoreButton;
    Ref<DelayButton> explainButton;
    Ref<DelayButton> doubleButton;
    Ref<DelayButton> rewardButton;
    Ref<DelayButton> tipButton;
    Ref<Image> fillBar;
    Ref<Text> fillText;
    Ref<Text> hammerNumText;
    Ref<SceneObject> flyHammer;
    std::vector<Ref<SceneObject>> flyList; // hammers on their way
    Ref<SceneObject> focusAnimationObject; // the town, which comes nearer
    Ref<ScrollView> scrollRect;
    Ref<SceneObject> Tree, Bakery, Toyshop, Rink, Tower;
    std::vector<Ref<ChristmasSmallTownDecorateHammer>> decorateHammers; // in the same order
    Ref<SceneObject> top;
    Ref<SceneObject> bottom;
    Ref<SceneObject> chestTrans;
    Ref<SceneObject> tipBox;
    Ref<::Group> coinBar; // seen while coins arrive
    Ref<Particles> completeEffect;
    Ref<TownGuide> guideBtn;
    RunningRoutine happening;
    Registration receiver;

    FIELDS(ChristmasSmallTownMainMenu, CenterForm, closeButton, getMoreButton, explainButton, doubleButton,
           rewardButton, tipButton, fillBar, fillText, hammerNumText, flyHammer, flyList, focusAnimationObject,
           scrollRect, Tree, Bakery, Toyshop, Rink, Tower, decorateHammers, top, bottom, chestTrans, tipBox, coinBar,
           completeEffect, guideBtn)
};
