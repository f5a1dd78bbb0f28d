#pragma once

#include "engine/core/Enums.h"
#include "engine/motion/Puppet.h"
#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"
#include "game/meta/decoration/area/things/VariantObject.h"

// How a thing changes when it is restored.
ENUM(DecorationObjectUpgradeEffectType,
     FurnitureStyle_ScaleDownScaleUp = 0, // the old shrinks away, the new one grows
     CharacterRigformStyle_DisableEnable, // somebody changes in a cloud
     BackgroundStyle_AlphaUp,             // lawns, floors, walls: the broom sweeps, and they fade in
     Special_19_4,                        // goes in a cloud or fades, and is there a moment later
     CustomBehaviour)                     // as its look says

// A thing in an area: a lawn, a roof, somebody's boat. It shows the look that the player's progress has come to, and
// how it becomes new.
class DecorationObject : public VariantObject {
public:
    void OnInit(int nowUseAnimFlag, Action onFinished) override;
    void OnRelease() override;
    void ShowUpgradeAnim(int animationType, float timeScale, bool isQuick);
    void ChangeUseAnim(int animationType, bool isEnd, Action callBack, float timescale);

    void SetDecorationObjectPrefabToRedShineMaterial(); // it could be restored now
    void SetDecorationObjectPrefabToNormalMaterial();
    void PlayRigformCharacterActiveAnim(); // of somebody who has not changed yet

    Action afterAnimPlay; // once, when the new look has come in

protected:
    const std::vector<Ref<SceneObject>>& Parents() const override { return animParents; }
    bool Reuse(SceneObject& instance) override;
    void Replace(SceneObject& former, int slot) override;
    void WhenLoaded(SceneObject& instance) override;

private:
    // --- The old look goes
    void AnimateOldDecorationPrefab(SceneObject& former, SceneObject& target, int index);
    void VanishInCloud(const SceneObject& former, const SceneObject& target, const std::string& effectName, float life);

    // --- The new one comes; each answers after how many seconds it counts as there
    float AnimateNewDecorationPrefab(SceneObject& instance, SceneObject& target, int index);
    float Grow(const SceneObject& instance, SceneObject& target, int index);
    float ChangeClothes(const SceneObject& instance, SceneObject& target);
    float SweepIn(SceneObject& target, int index);
    float AppearLate(SceneObject& target, int index);

    DecorationObjectUpgradeEffectType upgradeEffect =
        DecorationObjectUpgradeEffectType::FurnitureStyle_ScaleDownScaleUp;
    OptionalRef<SceneObject> upgradeEffectOverrideTransform; // where it sparkles, when that is not its middle
    float upgradeEffectOverrideScale = 1;
    std::vector<Ref<SceneObject>> animParents;
    std::vector<int> shownType; // all looks since the last release
    std::vector<Ref<Puppet>> skeletonGraphicCacheList;
    bool isPosedAtEnd = true;
    float poseSpeed = 1;
    bool isQuickUpgrade = false;

    FIELDS(DecorationObject, VariantObject, upgradeEffect, upgradeEffectOverrideTransform, upgradeEffectOverrideScale,
           animParents)
};
