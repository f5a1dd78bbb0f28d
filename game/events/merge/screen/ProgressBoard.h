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

protected:
    virtual void ScrollTo(int stage, float seconds); // to where it stands when that has been made
    virtual Routine Reach(int stage);
    Routine Grow(int stage);
    int Stages() const { return static_cast<int>(m_Stages.size()); }
    int Shown() const { return shown; }
    Image& Marker(int stage) const { return *m_Stages[static_cast<size_t>(stage)]; }

    Ref<ScrollView> m_ScrollRect;

private:
    float PartOf(int stage) const;
    void ShowMade(int stage);
    void Celebrate(int stage);
    void StopGrowing();

    Ref<Slider> m_Slider;
    Ref<Puppet> m_ShineRigform;
    std::vector<Ref<Image>> m_Stages; // the first child of each covers it as long as it has not been made
    int shown = 0;                    // the last that has been made; -1: none

    FIELDS(ProgressBoard, Component, m_ScrollRect, m_Slider, m_ShineRigform, m_Stages)
};
