/*
 * Draws a camera's picture through a material whose envelope swells and dies away. StartShake
 * loads the material if need be, sets the values and enables the component, EachFrame counts the
 * time and disables it at the end, and Apply hands the current values to the material.
 */
#include "game/framework/motion/ShakeController.h"

#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

#include <algorithm>
#include <cmath>
#include <numbers>

COMPONENT(ShakeController)

void ShakeController::StartShake(float newSpeed, float newStrength, float newDuration)
{
    Init();
    speed = newSpeed;
    strength = newStrength;
    duration = newDuration;
    timer = 0;
    isShaking = true;
    SetEnabled(true);
}

void ShakeController::Init()
{
    if (std::exchange(isInit, true))
        return;
    auto shared =
        GameManager::Resource().LoadAsset<std::shared_ptr<const Material>>("ShakeCameraMaterial", assetHandle);
    // If the load gives nothing the material stays null, and Apply draws the picture plain.
    material = shared ? shared->Copy() : nullptr;
}

void ShakeController::Release()
{
    // With no resource component the handle is not given back, but the material is still dropped.
    if (assetHandle.IsValid() && GameManager::HasResource())
        GameManager::Resource().Release(assetHandle);
    material = nullptr;
    isInit = false;
}

void ShakeController::EachFrame()
{
    if (!isShaking)
        return;
    timer += Clock::Get().Delta();
    if (timer < duration) {
        Scene::NoteChange(); // the picture moves though nothing in it does
        return;
    }
    isShaking = false;
    timer = 0;
    if (material)
        material->Set("_Envelope", 0.0f);
    SetEnabled(false);
}

float ShakeController::Envelope() const
{
    // A duration of 0 counts as finished and avoids the division. With a duration of 0.5 and a
    // timer of 0.25, progress is 0.5 and the sine is at its peak of 1.
    float progress = duration > 0 ? std::clamp(timer / duration, 0.0f, 1.0f) : 1;
    return isShaking ? std::sin(std::numbers::pi_v<float> * progress) : 0;
}

void ShakeController::Apply(const Texture& picture, RenderTarget& target)
{
    if (!material || !isShaking)
        return target.Draw(picture, nullptr);
    constexpr float Reach = 0.025f; // of the screen, at full strength
    material->Set("_TimeX", static_cast<float>(Clock::Get().Time()));
    material->Set("_Value", speed);
    material->Set("_Value2", strength * Reach);
    material->Set("_Value3", strength * Reach);
    material->Set("_Envelope", Envelope());
    target.Draw(picture, material.get());
}
