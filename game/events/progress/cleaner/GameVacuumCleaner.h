#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/ui/widgets/DelayButton.h"

// The robot beside the boosters: asleep while its bar fills, ready when it is full.
class GameVacuumCleaner : public Component {
public:
    static constexpr int Full = 21;

    void Show(int charge);
    void Discharge();                   // whatever was on its way is spent as well
    void Charge(Vec3 from, int charge); // a spark flies in from there
    DelayButton& Button() const { return *button; }

private:
    Ref<Slider> slider;
    Ref<Text> sliderText;
    Ref<Particles> effect;
    Ref<Puppet> robot;
    Ref<SceneObject> shinningFlyObject;
    Ref<DelayButton> button;
    int shown = 0; // charge

    FIELDS(GameVacuumCleaner, Component, slider, sliderText, effect, robot, shinningFlyObject, button)
};
