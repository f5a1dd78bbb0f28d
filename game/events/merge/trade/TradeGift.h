#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/widgets/DelayButton.h"

// A stage of the trade has been paid: its gift is shown in all its glory, and a tap sends it to its place.
class TradeGift : public Component {
public:
    Routine Present(std::string picture, Vec3 from, Vec3 to);
    void Take() { m_BgButton->Click(); } // as soon as it can be seen

protected:
    virtual Routine ComeIn(Vec3 from);
    virtual void LetGo() {} // of the gift: it is on its way

    Ref<SceneObject> m_Prop; // the gift

private:
    Ref<Image> m_PropImage;
    Ref<Image> m_BlackBg;
    Ref<SceneObject> m_BgEffect;
    OptionalRef<Puppet> Burst; // as it comes to rest
    Ref<SceneObject> m_Title;
    Ref<SceneObject> m_Tip;
    Ref<DelayButton> m_BgButton;
    bool isTaken = false;

    FIELDS(TradeGift, Component, m_Prop, m_PropImage, m_BlackBg, m_BgEffect, Burst, m_Title, m_Tip, m_BgButton)
};
