#pragma once

#include "engine/scene/Component.h"

// Shows what is below it only inside its rectangle; taps outside miss it too.
class ClipArea : public Component {
public:
    Rect WorldClip() const; // its upright bounds

private:
    Margins padding; // inwards
    FIELDS(ClipArea, Component, padding)
};
