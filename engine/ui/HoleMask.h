#pragma once

#include "engine/render/Graphic.h"

ENUM(HoleShape, None, Circle, Rectangle)

// Darkens its rectangle except for a hole through which taps reach what lies behind: how a guide points at a button.
// The hole stays where it was opened, whatever moves.
class HoleMask : public Graphic {
public:
    void OpenCircle(Vec2 worldCenter, float worldRadius);
    void OpenRectangle(Vec2 worldCenter, Vec2 worldSize);
    void OpenRound(const Placed& target, float margin = 0); // a rectangle, the margin in our own units
    void Close();
    Tween CloseIn(float seconds); // from the whole screen down to the hole
    bool Contains(Vec2 world) const override;

protected:
    void FillMesh(Mesh& mesh) override;

private:
    void Open(HoleShape newShape, Vec2 worldCenter, Vec2 worldSize);
    bool IsInHole(Vec2 world) const; // its edge included
    Vec2 HalfOpening() const;        // in our own units, as wide as it is at this moment

    HoleShape shape = HoleShape::None;
    Vec2 center; // in the world, like the size
    Vec2 holeSize;
    float softness = 0; // width of the soft edge, in our own units
    float reveal = 0;   // 1: the hole is as large as the whole mask

    FIELDS(HoleMask, Graphic, shape, center, holeSize, softness)
};
