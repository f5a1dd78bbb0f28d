#pragma once

#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/UIForm.h"

// What a player has collected in this level so far. The tiles count it; this shows it, and is what they fly to.
class LevelCounterBar : public UIForm, public IItemFlyReceiver {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override { RefreshGoldText(); }
    void OnRelease() override;

    void RefreshGoldText();
    void PunchGoldBar();
    const Placed& Icon() const; // where things fly to

    ::ReceiverType ReceiverType() const override { return ::ReceiverType::Gold; }
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyHit(const TotalItemData& type) override { PunchGoldBar(); }
    void OnFlyEnd(const TotalItemData& type) override;

    Ref<Text> totalText; // how many there are

protected:
    virtual const char* CountNode() const = 0; // the data node that the tiles count in

    OptionalRef<SceneObject> iconImage;
    Ref<Text> currentText;
    OptionalRef<Particles> punchEffect;

    FIELDS(LevelCounterBar, UIForm, iconImage, currentText, totalText, punchEffect)
};
