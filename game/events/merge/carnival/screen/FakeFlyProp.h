#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"

// What a guest has ordered, on its way.
class FakeFlyProp : public Component {
public:
    Routine Fly(std::string picture, Vec3 end); // ends when it is there; then it bursts and goes

private:
    Ref<Image> propImage;
    Ref<Particles> effect;

    FIELDS(FakeFlyProp, Component, propImage, effect)
};
