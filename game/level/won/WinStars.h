#pragma once

#include "engine/scene/Component.h"

// The stars of a won level: one, two or three of them, by its difficulty. They fly in from where the level showed its
// star and settle in their places; then a ribbon says that there were more than usual.
class WinStars : public Component {
public:
    void Prepare(int difficulty, Vec3 start); // where in the world they begin
    Sequence Fly();
    Tween ShowRibbon();

private:
    SceneObject& Shown() const { return Child(difficulty); }

    int difficulty = 0;

    FIELDS(WinStars, Component)
};
