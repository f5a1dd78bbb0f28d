#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/ui/Slider.h"

// A plant on the shelf above the gardens: it has grown, can grow, or waits for the next garden behind a lock.
class MergeProgressStage_SecretRealmGate : public Component {
public:
    void Show(const std::string& look); // "grown", "waiting" or "locked"
    Routine Grow();
    void ShowUnlockAnim();

private:
    Ref<Slider> m_ProgressSlider; // the way from the one before
    Ref<Image> m_StageImg;
    Ref<Image> m_CoverImg;
    Ref<Puppet> m_Lock;

    FIELDS(MergeProgressStage_SecretRealmGate, Component, m_ProgressSlider, m_StageImg, m_CoverImg, m_Lock)
};
