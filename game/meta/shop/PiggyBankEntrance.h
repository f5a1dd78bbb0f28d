#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/widgets/DelayButton.h"

// The way to the bank on the map, and how much is in it. What the last win has added flies in here.
class PiggyBankEntrance : public MapEntrance {
public:
    void OnInit(const Value& userData) override;
    void FlyReward() override;
    void SnapAfterInterrupt() override { Refresh(); }
    void SetInteractable(bool interactable) override { EnterBtn->SetInteractable(interactable); }

private:
    void OnCommonEvent(const CommonEventArgs& e);
    void Refresh();

    Ref<DelayButton> EnterBtn;
    Ref<Text> CoinNumText;
    Ref<SceneObject> RedPointObj;
    Ref<SceneObject> FullTextObj;
    Ref<Puppet> SkeletonGraphic;
    Ref<SceneObject> MainImageTransform;
    Ref<Particles> ReachEffect;

    FIELDS(PiggyBankEntrance, MapEntrance, EnterBtn, CoinNumText, RedPointObj, FullTextObj, SkeletonGraphic,
           MainImageTransform, ReachEffect)
};
