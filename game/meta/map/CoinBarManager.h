#pragma once

#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "game/framework/PerGame.h"
#include "game/framework/events/GameEvents.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// How many coins the player has. Coins are booked before they fly; what is still in the air is not shown yet, so that
// the figure rises as they land.
class CoinBarManager : public UIForm, public ICoinFlyReceiver {
public:
    static void ReserveInFlightCoin(int num);
    static void ReleaseInFlightCoin(int num);
    static void ResetInFlightCoin() { s_InFlightCoin = 0; }

    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnRelease() override;
    void OnRefocus() override { SetNumText(currentCoinNum); }

    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 CoinFlyTargetPos() const override { return coinImage->WorldPosition(); }
    void OnCoinFlyHit() override;
    void OnCoinFlyEnd() override;
    int ShownNum() const override { return shownNum; }
    void SetShownNum(int num) override { shownNum = num; } // in place of the player's; 0: the player's again
    int GetDisplayCoinNum() const;
    void SetNumText(int num);
    void RefreshCoinText();
    void PunchCoinBar();
    void SnapAfterInterrupt();
    void OnRemoveAddBtn() { addButton->SetInteractable(false); }

private:
    void OnCoinNumChange(const CoinNumChangeEventArgs& e);
    void OnAddButtonClick();

    static inline PerGame<int> s_InFlightCoin;

    Ref<DelayButton> addButton;
    Ref<SceneObject> coinImage;
    Ref<Text> coinText;
    OptionalRef<Particles> punchEffect;
    int shownNum = 0;
    int currentCoinNum = 0;
    int targetCoinNum = 0;
    int startCoinNum = 0;
    float timer = 0;
    bool needRefresh = false;
    Registration snap;
    Registration receiver;

    FIELDS(CoinBarManager, UIForm, addButton, coinImage, coinText, punchEffect)
};
