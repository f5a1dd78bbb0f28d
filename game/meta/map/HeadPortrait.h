#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/UIForm.h"

// The player's picture. What is won for no counter flies to it.
class HeadPortrait : public UIForm {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnFlyHit();

private:
    void ShowPicture();
    void CommonEvent(const CommonEventArgs& e);

    Ref<Image> m_PortraitImage;
    OptionalRef<Particles> m_PunchEffect;

    FIELDS(HeadPortrait, UIForm, m_PortraitImage, m_PunchEffect)
};
