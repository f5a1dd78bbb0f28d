#pragma once

#include "engine/render/Image.h"
#include "engine/ui/Slider.h"

// One piñata of the party, what is inside, and the string of the garland to the next one.
class PinataStagePart : public Component {
public:
    void Show(int index); // from 1

private:
    Ref<Image> pinata;
    Ref<Slider> slider;
    Ref<SceneObject> Inside;

    FIELDS(PinataStagePart, Component, pinata, slider, Inside)
};
