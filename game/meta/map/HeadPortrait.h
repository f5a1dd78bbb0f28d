#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/UIForm.h"

// The player's picture. Where a screen says so, what is won for no counter flies to it.
class HeadPortrait : public UIForm, public IItemFlyReceiver {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnRelease() override { receiver = {}; }

    void Initialize(); // shows it, and catches prizes from now on
    void Release();    // hides it, and does so no more

    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData&) const override { return WorldPosition(); }
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override { OnFlyHit(type); }

private:
    void ShowPicture();
    void CommonEvent(const CommonEventArgs& e);

    Ref<Image> m_PortraitImage;
    OptionalRef<Particles> m_PunchEffect;
    Registration receiver;

    FIELDS(HeadPortrait, UIForm, m_PortraitImage, m_PunchEffect)
};
