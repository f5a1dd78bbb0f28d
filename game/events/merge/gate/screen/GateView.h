#pragma once

#include "game/events/merge/screen/PropView.h"

// The gate of a garden, shut or open.
class GateView : public PropView {
public:
    void OnInit(Prop& newProp) override;
    void ShowOpenGateAnim();

private:
    void ShowGate(bool isOpen);

    Ref<SceneObject> m_CloseGateSprite;
    Ref<SceneObject> m_OpenGateSprite;

    FIELDS(GateView, PropView, m_CloseGateSprite, m_OpenGateSprite)
};
