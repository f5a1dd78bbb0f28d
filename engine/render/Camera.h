#pragma once

#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

#include <memory>

// Looks at the world. The screen shows 2 world units from bottom to top; screens taller than 9:16 show more, so that
// the width of 1080 canvas units always fits. 960 canvas units are one world unit on every screen.
// Moving its object moves the picture. Screen points count pixels from the lower left corner, viewport points from 0
// to 1. Camera effects on its object work on what it shows.
class Camera : public Component {
public:
    static constexpr float UnitsPerWorldUnit = 960;
    static Camera& Main(); // the first that draws to the screen; one is made when there is none

    float HalfHeight() const; // in world units
    Rect View() const;        // the part of the world that it shows
    Vec2 ScreenToWorld(Vec2 point) const;
    Vec2 WorldToScreen(Vec2 point) const;
    Vec2 WorldToViewport(Vec2 point) const;
    Vec2 ViewportToWorld(Vec2 point) const;

    // Draws into a texture in place of the screen; null: the screen again.
    void SetTarget(std::shared_ptr<Texture> texture);
    const std::shared_ptr<Texture>& Target() const { return target; }
    std::shared_ptr<Texture> Snapshot(float resolution = 1); // what it shows now, as a texture of its own

    Color Background() const { return background; }
    void SetBackground(Color color); // clear: drawn over what earlier cameras have left on the screen
    int Order() const { return order; }
    void SetOrder(int newOrder); // cameras draw in this order
    bool Sees(int layer) const { return layers >> layer & 1; }
    void SetLayers(unsigned bits); // bit n: canvases of layer n

private:
    Vec2 PictureSize() const;

    Color background{0, 0, 0, 1};
    int order = 0;
    unsigned layers = 0xffffffffu;
    std::shared_ptr<Texture> target;

    FIELDS(Camera, Component, background, order, layers)
};
