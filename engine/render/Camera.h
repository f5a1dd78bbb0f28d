#pragma once

#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

#include <memory>

// Looks at the world. The screen shows 2 world units from bottom to top; screens taller than 9:16 show more, so that
// the width of 1080 canvas units always fits. 960 canvas units are one world unit on every screen.
// Moving its object moves the picture. Screen points count pixels from the lower left corner, viewport points from 0
// to 1.
class Camera : public Component {
public:
    static constexpr float UnitsPerWorldUnit = 960;
    static Camera& Main();

    float HalfHeight() const;         // in world units
    void SetHalfHeight(float height); // 0: by the screen, as described
    Rect View() const;                // the part of the world on the screen
    Vec2 ScreenToWorld(Vec2 point) const;
    Vec2 WorldToScreen(Vec2 point) const;
    Vec2 WorldToViewport(Vec2 point) const;
    Vec2 ViewportToWorld(Vec2 point) const;

    // Draws into a texture in place of the screen; null: the screen again.
    void SetTarget(std::shared_ptr<Texture> texture);
    std::shared_ptr<Texture> Snapshot(float resolution = 1); // what it shows now, as a texture of its own
    Color background{0, 0, 0, 1};
    int order = 0;         // cameras draw in this order
    unsigned layers = ~0u; // bit n: canvases and sprites of layer n

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    float halfHeight = 0;
    std::shared_ptr<Texture> target;

    FIELDS(Camera, Component, halfHeight, background, order)
};

// A step between a camera's finished picture and the screen: it gets the picture and draws it through materials into
// its target. Those on the camera's object work in their order; disabled ones cost nothing.
class CameraEffect : public Component {
public:
    virtual void Apply(const Texture& picture, class RenderTarget& target) = 0;

    FIELDS(CameraEffect, Component)
};

// Where an effect draws: the next effect's picture or the screen.
class RenderTarget {
public:
    virtual ~RenderTarget() = default;
    virtual int Width() const = 0;
    virtual int Height() const = 0;
    virtual void Draw(const Texture& picture, const Material* material) = 0; // over the whole target
    virtual std::shared_ptr<Texture> Temporary(int width, int height) = 0;   // given back at the end of the frame
    virtual void DrawInto(Texture& temporary, const Texture& picture, const Material* material) = 0;
};
