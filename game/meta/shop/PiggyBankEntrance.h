#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// The way to the bank on the map, and how much is in it. What the last win has added flies in here.
class PiggyBankEntrance : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override { snap = {}; }

    void ShowGetFlyReward();
    void SnapAfterInterrupt() { Refresh(); }

private:
    void OnCommonEvent(const CommonEventArgs& e);
    void Refresh();
    void Reach();

    Ref<DelayButton> EnterBtn;
    Ref<Text> CoinNumText;
    Ref<SceneObject> RedPointObj;
    Ref<SceneObject> FullTextObj;
    Ref<Puppet> SkeletonGraphic;
    Ref<SceneObject> MainImageTransform;
    OptionalRef<Particles> ReachEffect;
    Registration snap;

    FIELDS(PiggyBankEntrance, UIForm, EnterBtn, CoinNumText, RedPointObj, FullTextObj, SkeletonGraphic,
           MainImageTransform, ReachEffect)
};
