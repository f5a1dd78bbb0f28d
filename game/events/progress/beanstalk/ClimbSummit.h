#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/ui/Slider.h"

#include <vector>

// What waits above the last leaf. When the beanstalk arrives there the clouds part, and it blossoms.
class ClimbSummit : public Component {
public:
    Routine Blossom();

private:
    Routine ComeNear();

    Ref<SceneObject> scrollView;
    Ref<SceneObject> cloud;
    std::vector<Ref<SceneObject>> purpleCloud;
    Ref<Slider> topSlider;
    Ref<Puppet> topTree;
    Ref<SceneObject> effect;
    Ref<SceneObject> congratulution;

    FIELDS(ClimbSummit, Component, scrollView, cloud, purpleCloud, topSlider, topTree, effect, congratulution)
};
