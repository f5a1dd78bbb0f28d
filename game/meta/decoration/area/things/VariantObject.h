#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/resources/AssetHandle.h"

#include <memory>
#include <string>
#include <vector>

// The base of all things in an area. A thing has several looks, the first of them broken. Each look is a layout of its
// own, or several where parts of the thing lie at different depths: one for each slot.
//
// A look that cannot be loaded leaves the old one, and counts as done: nobody waits for it.
class VariantObject : public Component {
public:
    void SetPlace(int area, int position); // counted from 1; before it is first shown
    virtual void OnInit(int state, Action onFinished) = 0;
    bool IsInitComplete() const { return isInitComplete; }
    virtual void OnRelease();
    Vec3 UnlockBtnPosition() const { return unlockBtnPos->WorldPosition(); }

    // Clips of its figures that belong to a step of the restoration.
    float PlayActiveAnim(int animationIndex); // "active3"; how long the longest takes
    void PlayIdleAnim(int animationIndex);

protected:
    void LoadVariant(int variant, Action callBack); // called once every slot has it
    virtual const std::vector<Ref<SceneObject>>& Parents() const = 0;
    virtual bool Reuse(SceneObject& instance) { return false; } // it already shows the look
    virtual void Replace(SceneObject& former, int slot) = 0;    // the new one is there
    virtual void WhenLoaded(SceneObject& instance) {}

    SceneObject* Shown(size_t slot) const
    {
        return slot < decorationPrefabGOs.size() ? decorationPrefabGOs[slot].Get() : nullptr;
    }
    size_t SlotCount() const { return decorationPrefabGOs.size(); }
    void MarkComplete(const Action& onFinished);
    static SceneObject* Look(const SceneObject& instance); // what is moved; null: it is empty

    int areaID = 0;
    int positionID = 0;
    Ref<SceneObject> unlockBtnPos;

private:
    float Play(const std::string& clip, bool loops);
    std::string TemplateName(int variant, size_t slot) const;
    void Take(SceneObject& instance, const std::string& name, size_t slot);

    std::vector<Ref<SceneObject>> decorationPrefabGOs; // by slot
    std::vector<AssetHandle> asyncOperationHandles;
    bool isInitComplete = false;

    FIELDS(VariantObject, Component, unlockBtnPos)
};
