#pragma once

#include "engine/render/Material.h"

#include <vector>

// An outline or a glow: the shape of whatever is drawn, in one colour and several times round itself. So it may reach
// beyond the edges of the picture, and goes round a puppet as a whole.
class Halo {
public:
    static bool IsMadeBy(const Material& material);
    static const Material& Silhouette(); // what its copies are drawn with

    void Fill(const Material& material);
    const std::vector<Vec2>& Offsets() const { return offsets; } // of the copies, in canvas units
    Color CopyColor() const { return color; }

private:
    void AddRing(float radius, int count);

    std::vector<Vec2> offsets;
    Color color;
};
