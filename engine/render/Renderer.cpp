/*
 * Draws a frame when the scene's count of changes has moved on or the last frame was left
 * incomplete, and keeps the objects on the device that this needs. A frame goes from DrawFrame
 * through the cameras to the EffectChain, which is built on the Painter. Both are made in
 * MakeEverything, at the start and again when Restore finds the device's objects lost, so Painter
 * and EffectChain are replaced together.
 */
#include "engine/render/Renderer.h"

#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/EffectChain.h"
#include "engine/render/Painter.h"
#include "engine/scene/Scene.h"

#include <GLES3/gl3.h>
#include <chrono>

Renderer::Renderer()
{
    MakeEverything();
}

Renderer::~Renderer()
{
    // The effects hold on to the painter they were made with, so they go first. The painter has a
    // texture of its own and goes before the textures are forgotten.
    effects.reset();
    painter.reset();
    Texture::ForgetAll();
}

void Renderer::MakeEverything()
{
    effects.reset();
    painter.reset();
    Texture::ForgetAll();
    Texture::MakeAll(); // those that are older than this renderer, too
    painter = std::make_unique<Painter>();
    effects = std::make_unique<EffectChain>(*painter);
    // A new painter assumes 1080 x 1920 until it is told the real size.
    painter->SetScreen(static_cast<int>(screen.x), static_cast<int>(screen.y));
    Invalidate();
}

Vec2 Renderer::ScreenSize()
{
    return Exists() ? Get().screen : Vec2{1080, 1920};
}

void Renderer::Resize(int width, int height)
{
    screen = {static_cast<float>(width), static_cast<float>(height)};
    painter->SetScreen(width, height);
    effects->ForgetPictures();
    Scene::NoteChange();
}

bool Renderer::DrawFrame()
{
    if (drawnChanges == Scene::Changes() && isComplete)
        return false;
    // Set before drawing, because LeaveOut may clear it meanwhile; the next call then draws again
    // even if nothing changed.
    isComplete = true;
    drawingSince = std::chrono::steady_clock::now();
    painter->ResetCounts();
    Camera::Main(); // there is always one
    DrawCameras();
    statistics = {painter->DrawCalls(), painter->Triangles(),
                  std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - *drawingSince).count()};
    drawingSince.reset();
    // Read after drawing, so changes noted while the cameras were drawn do not ask for another
    // frame. What has to follow is reported by LeaveOut.
    drawnChanges = Scene::Changes();
    return statistics.drawCalls > 0; // between two games the last picture stays
}

bool Renderer::TryShader()
{
    return painter->TryShader();
}

// First the textures, because the screen may show them.
void Renderer::DrawCameras()
{
    // The test below compares "has no target" with the pass: the first takes the cameras with a
    // texture, the second those without. References whose camera is gone are skipped.
    for (bool ontoScreen : {false, true})
        for (const Ref<Camera>& camera : DrawList::Current().Cameras())
            if (camera && !camera->Target() == ontoScreen) {
                if (ontoScreen)
                    effects->Paint(*camera, nullptr, screen);
                else
                    DrawCamera(*camera, *camera->Target());
            }
}

void Renderer::DrawCamera(Camera& camera, Texture& target)
{
    effects->Paint(camera, &target, {static_cast<float>(target.Width()), static_cast<float>(target.Height())});
}

Picture Renderer::ReadScreen() const
{
    Picture picture{static_cast<int>(screen.x), static_cast<int>(screen.y), 4, {}};
    const size_t row = static_cast<size_t>(picture.width) * 4;
    std::vector<uint8_t> upward(row * static_cast<size_t>(picture.height));
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, upward.data());
    picture.pixels.reserve(upward.size());
    // OpenGL delivers the lowest row first, while a Picture starts with the upper one. The rows
    // are therefore copied from the back: of three, 2, 1, 0.
    for (auto end = upward.end(); end != upward.begin(); end -= static_cast<ptrdiff_t>(row))
        picture.pixels.insert(picture.pixels.end(), end - static_cast<ptrdiff_t>(row), end);
    return picture;
}

void Renderer::Restore()
{
    if (painter->IsLost())
        MakeEverything();
    // Needed even when nothing was lost, so that the next frame is drawn though the scene stood
    // still.
    Invalidate();
}
