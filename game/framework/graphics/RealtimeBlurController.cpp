/*
 * Blurs a camera's picture by drawing it into a small temporary texture, going over that again and
 * stretching the result over the target. WhenCreated makes the material that Apply needs; without
 * one the picture passes through unchanged.
 */
#include "game/framework/graphics/RealtimeBlurController.h"

#include "game/framework/Log.h"

#include <algorithm>

COMPONENT(RealtimeBlurController)

void RealtimeBlurController::WhenCreated()
{
    if (blurShader.empty()) {
        Log::Error("Blur Shader is not assigned on RealtimeBlurController!");
        SetEnabled(false);
        return;
    }
    blurMaterial = Material::Create(blurShader);
    // Hands the stored size to the new material; a size set earlier was only remembered.
    SetBlurSize(blurSize);
}

void RealtimeBlurController::SetBlurSize(float size)
{
    blurSize = size;
    if (blurMaterial)
        blurMaterial->Set("_BlurSize", size);
}

void RealtimeBlurController::Apply(const Texture& picture, RenderTarget& target)
{
    if (!blurMaterial)
        return target.Draw(picture, nullptr);
    // Keeps a downscale of 0 from dividing by zero. At 16, a picture of 1920 by 1080 becomes 120
    // by 67.
    int smaller = std::max(downscale, 1);
    int width = std::max(picture.Width() / smaller, 1);
    int height = std::max(picture.Height() / smaller, 1);
    std::shared_ptr<Texture> small = target.Temporary(width, height);
    target.DrawInto(*small, picture, blurMaterial.get());
    if (blurIterations > 1) {
        std::shared_ptr<Texture> next = target.Temporary(width, height);
        // Starts at 1 because the shrinking draw was the first pass: 4 iterations mean three more
        // here. The swap leaves the newest result in small, and no pass reads the texture it
        // writes.
        for (int i = 1; i < blurIterations; ++i) {
            target.DrawInto(*next, *small, blurMaterial.get());
            std::swap(small, next);
        }
    }
    target.Draw(*small, nullptr);
}
