#pragma once

#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"

#include <vector>

// The way from one garden into the next: everything whirls through the open gate, and all is white until the new one
// stands.
class SwitchBoardMenu_SecretRealmGate : public Component {
public:
    void Reset();
    Routine ShowSwitchBoardAnim(std::vector<Ref<SceneObject>> things, Ref<SceneObject> gate);
    void ShowSwitchBoardWhiteFadeOutAnim();

private:
    struct VortexProp;

    Routine Whirl(std::vector<Ref<SceneObject>> things);

    Ref<Image> m_SwitchBoardBlack;
    Ref<Image> m_SwitchBoardWhite;
    Ref<SceneObject> m_DoorVortexEffect;
    Ref<SceneObject> m_VortexProps; // takes everything that whirls

    FIELDS(SwitchBoardMenu_SecretRealmGate, Component, m_SwitchBoardBlack, m_SwitchBoardWhite, m_DoorVortexEffect,
           m_VortexProps)
};
