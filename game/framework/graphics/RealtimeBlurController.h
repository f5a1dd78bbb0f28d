#pragma once

#include "engine/render/CameraEffect.h"

// Blurs what a camera shows while it is enabled: draws the picture much smaller, several times over, and large again.
class RealtimeBlurController : public CameraEffect {
public:
    void Apply(const Texture& picture, RenderTarget& target) override;
    void SetBlurSize(float size);

    std::string blurShader = "RealtimeBlur";
    int downscale = 16;
    int blurIterations = 4;

protected:
    void WhenCreated() override;

private:
    float blurSize = 1.2f;
    std::shared_ptr<Material> blurMaterial;

    FIELDS(RealtimeBlurController, CameraEffect, blurShader, downscale, blurIterations, blurSize)
};
