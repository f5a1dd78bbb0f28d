#pragma once

#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

#include <memory>

// Where a camera effect draws: the next effect's picture, or the screen.
class RenderTarget {
public:
    virtual ~RenderTarget() = default;
    virtual int Width() const = 0;
    virtual int Height() const = 0;
    virtual void Draw(const Texture& picture, const Material* material) = 0; // over the whole target
    virtual std::shared_ptr<Texture> Temporary(int width, int height) = 0;   // used again in later frames
    virtual void DrawInto(Texture& temporary, const Texture& picture, const Material* material) = 0;
};

// A step between a camera's finished picture and the screen: it gets the picture and draws it through materials into
// its target. Those on the camera's object work in their order; disabled ones cost nothing.
class CameraEffect : public Component {
public:
    virtual void Apply(const Texture& picture, RenderTarget& target) = 0;

    FIELDS(CameraEffect, Component)
};
