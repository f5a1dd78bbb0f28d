#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"

// The gifts of a trade, one for each stage: given, wanted next, or still to come.
class TradeTrack : public Component {
public:
    void Show(int stage, float seconds);

private:
    Ref<ScrollView> m_StageScrollRect;
    Ref<Slider> m_StageSlider;
    std::vector<Ref<SceneObject>> m_StagesOn, m_StagesOff, m_StagesTick;

    FIELDS(TradeTrack, Component, m_StageScrollRect, m_StageSlider, m_StagesOn, m_StagesOff, m_StagesTick)
};
