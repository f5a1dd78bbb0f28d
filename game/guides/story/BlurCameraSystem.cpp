/*
 * Keeps the evening apart from what the main camera draws, and later uncovers the map. While
 * enabled, the main camera leaves out EveningLayer and clears to transparent. Reveal sends its
 * output into a texture shown through a circle, and WhenDisabled undoes all of this. Reveal relies
 * on the camera and background that WhenEnabled stored.
 */
#include "game/guides/story/BlurCameraSystem.h"

#include "engine/render/Renderer.h"
#include "game/framework/GameManager.h"
#include "game/framework/SceneComponent.h"
#include "game/framework/graphics/RealtimeBlurController.h"

COMPONENT(BlurCameraSystem)

void BlurCameraSystem::WhenEnabled()
{
    current = Ref<BlurCameraSystem>(this);
    mainCamera = GameManager::Scene().MainCamera(); // before there is another one
    BlurCamera->SetActive(true);
    SetBlur(false);
    background = mainCamera->Background();
    mainCamera->SetBackground({0, 0, 0, 0});
    mainCamera->SetLayers(~EveningLayer);
}

void BlurCameraSystem::WhenDisabled()
{
    // If the camera has gone first, there is nothing to restore.
    if (!mainCamera)
        return;
    mainCamera->SetTarget(nullptr);
    mainCamera->SetBackground(background);
    mainCamera->SetLayers(~0u);
}

void BlurCameraSystem::SetBlur(bool isBlurred)
{
    BlurCamera->SetEnabled(isBlurred);
}

Routine BlurCameraSystem::Reveal(std::function<bool()> isThere)
{
    constexpr float Time = 5;
    const Vec2 screen = Renderer::ScreenSize();
    mainCamera->SetBackground(background);
    mainCamera->SetTarget(std::make_shared<Texture>(static_cast<int>(screen.x), static_cast<int>(screen.y), 4));
    const std::shared_ptr<Material> circle = Material::Create("Reveal");
    circle->Set("_Progress", 0.0f);
    RawImage->SetTexture(mainCamera->Target());
    RawImage->SetMaterial(circle);
    const float height = RawImage->Size().y;
    // With a height of 1920 on a screen of 1080 by 2400 the width becomes 864, which keeps the
    // screen's proportions.
    RawImage->SetSize({height * screen.x / screen.y, height}); // also beside the interface
    RawImage->SetActive(true);
    // The progress stays at 0 during the wait, while the camera already draws into the texture.
    co_await Until(std::move(isThere));
    co_await circle->FloatTo("_Progress", 1, Time, this).Ease(Ease::InOutSine).Unscaled();
}
