#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"
#include "engine/text/Text.h"
#include "game/progression/wheel/Turntable.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/CenterForm.h"
#include "game/ui/TapToHurry.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/ItemSlot.h"

#include <vector>

// The wheel of luck: it swings in, its lamps blink, and it turns for nothing once a day, for ads and for coins. What it
// stops at was decided, and given, before it began to turn: whoever leaves in the middle has it all the same.
class NormalTurntable : public CenterForm, public IItemFlyReceiver {
public:
    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override; // its prizes are to be seen
    void OnShowInit() override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;
    void OnRelease() override;
    void OnClose() override;
    void Refresh(); // the buttons: what a spin costs now

    // Prizes fly to the button that has paid for them.
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

private:
    // --- Buttons
    void RefreshAdButton();
    void Rest(bool rests);
    void AdIsReady(bool) { Refresh(); }
    DelayButton& Payer() const;

    // --- A spin
    bool IsBusy() const { return spinning.IsRunning() || isAskingForAd; }
    void SpinForCoins();
    void AskForAd();
    void AdIsSeen();
    void NoAdCame();
    void Spin(Turntable::Payment payment);
    Routine ShowSpin(int index, std::vector<ItemData> prizes);
    Routine Turn(int index);

    // --- The wheel
    void SwingIn();
    void SetWheelAngle(float angle);
    void KickPointer();
    Routine Blink();
    void LightUp(size_t first, size_t end);

    Ref<SceneObject> turntable;
    Ref<SceneObject> body; // turns, with the prizes
    Ref<SceneObject> sideBar;
    Ref<SceneObject> pointer;
    Ref<SceneObject> Center;
    Ref<SceneObject> targetGlow;
    Ref<Puppet> glowRigform;
    Ref<Particles> sparkEffect;
    Ref<Particles> LevelBtn_Effect;
    std::vector<Ref<ItemSlot>> rewardAreas;
    std::vector<Ref<Puppet>> lights;

    Ref<SceneObject> Title;
    Ref<::Group> Buttons;
    Ref<::Group> coinBar;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> coinSpinButton;
    Ref<Text> coinCostText;
    Ref<DelayButton> adsSpinButton;
    Ref<CountdownTimer> countdownTimer;
    Ref<DelayButton> FreeByDaliy_Btn;

    Registration receiver;
    double iconDeadline = 0;
    bool isNew = false; // it has not swung in yet
    bool hasSpun = false;
    bool isForCoins = false; // the last spin was
    bool isAskingForAd = false;
    bool isTurning = false; // up to the moment when its prize is shown
    TapToHurry hurry;
    bool isCollected = false;
    int pinAtPointer = 0;
    double pointerLandsAt = 0;
    RunningRoutine spinning;

    FIELDS(NormalTurntable, CenterForm, turntable, body, sideBar, pointer, Center, targetGlow, glowRigform, sparkEffect,
           LevelBtn_Effect, rewardAreas, lights, Title, Buttons, coinBar, closeButton, coinSpinButton, coinCostText,
           adsSpinButton, countdownTimer, FreeByDaliy_Btn)
};
