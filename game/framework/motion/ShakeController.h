#pragma once

#include "engine/render/CameraEffect.h"
#include "game/framework/resources/AssetHandle.h"

// Shakes what a camera shows, swelling and dying away. Found or added on the camera, and started when something falls.
class ShakeController : public CameraEffect {
public:
    void StartShake(float newSpeed, float newStrength, float newDuration);
    void Release();         // what it has loaded; the next shake loads it again
    float Envelope() const; // from 0 up to 1 and back

    void Apply(const Texture& picture, RenderTarget& target) override;

protected:
    void WhenEnabled() override { timer = 0; }
    void EachFrame() override;
    void WhenDestroyed() override { Release(); }

private:
    void Init();

    std::shared_ptr<Material> material; // its own copy
    float timer = 0;
    bool isShaking = false;
    float speed = 30;
    float strength = 1;
    float duration = 0.5f;
    bool isInit = false;
    AssetHandle assetHandle;

    FIELDS(ShakeController, CameraEffect, speed, strength, duration)
};
