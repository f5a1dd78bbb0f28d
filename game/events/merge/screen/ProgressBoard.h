#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"

#include <vector>

// The shelf with everything that can be made, from the first find to the great prize. What has been made shines.
class ProgressBoard : public Component {
public:
    void Show(int stage);       // as it is
    void ReachStage(int stage); // and how it gets there
    Vec3 GetStagePos(int stage) const;
    SceneObject& LastStage() const { return m_Stages.back()->ThisObject(); }

private:
    void ScrollTo(int stage, float seconds);
    float PartOf(int stage) const;

    Ref<ScrollView> m_ScrollRect;
    Ref<Slider> m_Slider;
    Ref<Puppet> m_ShineRigform;
    std::vector<Ref<Image>> m_Stages; // the first child of each covers it as long as it has not been made
    int shown = 0;

    FIELDS(ProgressBoard, Component, m_ScrollRect, m_Slider, m_ShineRigform, m_Stages)
};
