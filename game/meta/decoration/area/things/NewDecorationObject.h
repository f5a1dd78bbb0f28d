#pragma once

#include "engine/core/Enums.h"
#include "game/meta/decoration/area/things/VariantObject.h"

ENUM(NewDecorationObjectUpgradeEffectType, Normal = 0, Character)

// A thing in a lean area. It and its people move in numbered clips that belong to steps of the restoration.
class NewDecorationObject : public VariantObject {
public:
    void OnInit(int state, Action onFinished) override;
    void LoadAsset(int state, Action callBack);
    void ShowDressUpAnim();

    Action AfterAnimPlay;

protected:
    const std::vector<Ref<SceneObject>>& Parents() const override { return objParents; }
    void Replace(SceneObject& former, int slot) override;

private:
    NewDecorationObjectUpgradeEffectType upgradeEffect = NewDecorationObjectUpgradeEffectType::Normal;
    std::vector<Ref<SceneObject>> objParents;

    FIELDS(NewDecorationObject, VariantObject, upgradeEffect, objParents)
};
