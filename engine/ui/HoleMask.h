#pragma once

#include "engine/render/Graphic.h"

ENUM(HoleShape, None, Circle, Rectangle)

// Darkens its rectangle except for a hole through which taps reach what lies behind: how a guide points at a button.
// The hole stays where it was opened, whatever moves.
class HoleMask : public Graphic {
public:
    void OpenCircle(Vec2 worldCenter, float worldRadius);
    void OpenRectangle(Vec2 worldCenter, Vec2 worldSize);
    void Close();
    bool Contains(Vec2 world) const override;

protected:
    void FillMesh(Mesh& mesh) override;

private:
    void Open(HoleShape newShape, Vec2 worldCenter, Vec2 worldSize);
    bool IsInHole(Vec2 world) const; // its edge included

    HoleShape shape = HoleShape::None;
    Vec2 center; // in the world, like the size
    Vec2 holeSize;
    float softness = 0;  // width of the soft edge, in our own units
    float roundness = 0; // radius of a rectangle's corners, likewise; less in a small one

    FIELDS(HoleMask, Graphic, shape, center, holeSize, softness, roundness)
};
