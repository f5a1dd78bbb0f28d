#pragma once

#include "engine/render/Graphic.h"

ENUM(HoleShape, None, Circle, Rectangle)

// Darkens its rectangle except for a hole through which taps reach what lies behind: how a guide points at a button.
class HoleMask : public Graphic {
public:
    void OpenCircle(Vec2 worldCenter, float worldRadius);
    void OpenRectangle(Vec2 worldCenter, Vec2 worldSize);
    void OpenRound(const Placed& target, float margin = 0); // a rectangle that follows nothing: where it is now
    void Close();
    Tween CloseIn(float seconds); // from the whole screen down to the hole
    bool Contains(Vec2 world) const override;

protected:
    void FillMesh(Mesh& mesh) override;

private:
    HoleShape shape = HoleShape::None;
    Vec2 center;
    Vec2 holeSize;
    float softness = 0;
    float reveal = 0;
    FIELDS(HoleMask, Graphic, shape, center, holeSize, softness)
};
