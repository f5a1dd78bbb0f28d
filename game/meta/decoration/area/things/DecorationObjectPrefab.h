#pragma once

#include "engine/render/Graphic.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

// One look of a thing in an area, at the root of its layout; its first child is what moves. It glows while the thing
// could be restored. Looks that come and go in a way of their own derive from it.
class DecorationObjectPrefab : public Component {
public:
    void SetToNormalMaterial();
    void SetToRedShineMaterial();

    // Of things that leave the change to their looks. index is the slot; the second answers after how many seconds the
    // thing counts as there.
    virtual void AnimateOldDecorationObjectPrefab(int index);
    virtual float AnimateNewDecorationObjectPrefab(int index);

    // Somebody's change of clothes
    OptionalRef<SceneObject> effectRootForRigformDisappear;
    std::string effectName = "DecorationObjectUpgradeEffect";
    std::string audioName;
    OptionalRef<SceneObject> activeEffect; // while they are happy about it

protected:
    void WhenEnabled() override;
    void WhenDisabled() override { pulse.Kill(); }
    SceneObject& Look() const { return Child(0); }
    void ShowLookAfter(float seconds);

private:
    enum class Shown { None = -1, Normal = 1, RedShine = 2 };

    int shaderStep = 3;
    Shown recordAnimIndex = Shown::None;
    std::shared_ptr<Material> shine; // its own, so that others stay as they are
    std::vector<Ref<Graphic>> shining;
    Tween pulse;

    FIELDS(DecorationObjectPrefab, Component, effectRootForRigformDisappear, effectName, audioName, activeEffect,
           shaderStep)
};
