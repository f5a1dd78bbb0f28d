#pragma once

#include "engine/render/CameraEffect.h"

#include <map>
#include <memory>
#include <vector>

class Camera;
class Painter;

// Takes a camera's picture through the effects on the camera, one after the other, to the screen or a texture.
class EffectChain : public RenderTarget {
public:
    explicit EffectChain(Painter& painter) : painter(painter) {}

    void Paint(Camera& camera, const Texture* target, Vec2 size);
    void ForgetPictures();

    int Width() const override { return static_cast<int>(size.x); }
    int Height() const override { return static_cast<int>(size.y); }
    void Draw(const Texture& picture, const Material* material) override;
    std::shared_ptr<Texture> Temporary(int width, int height) override;
    void DrawInto(Texture& temporary, const Texture& picture, const Material* material) override;

private:
    void FindEffects(const Camera& camera);
    void Apply(CameraEffect& effect, const Texture& picture);

    Painter& painter;
    std::vector<CameraEffect*> effects;
    Vec2 size;
    const Texture* output = nullptr; // of the effect that works now; null: the screen
    bool isOver = false;             // it leaves what is there
    bool hasDrawn = false;
    std::map<std::pair<int, int>, std::vector<std::shared_ptr<Texture>>> free;
    std::vector<std::shared_ptr<Texture>> lent;
};
