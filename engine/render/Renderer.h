#pragma once

#include "engine/core/Current.h"
#include "engine/render/Texture.h"

#include <memory>

class Camera;

struct RenderStatistics {
    int drawCalls = 0;
    int triangles = 0;
    double cpuMilliseconds = 0; // spent by us, not by the device
};

// Draws what the cameras see: takes the graphics in drawing order, joins them into few calls, and hands them to OpenGL
// ES in one vertex buffer. Needs a current context; the window makes one, on a screen or off it.
class Renderer : public Current<Renderer> {
public:
    Renderer();
    ~Renderer();

    static Vec2 ScreenSize(); // in pixels; 1080 x 1920 where nothing is drawn
    void Resize(int width, int height);
    bool DrawFrame(); // false when nothing changed since the last one and nothing was drawn
    void DrawCamera(Camera& camera, Texture& target);
    const RenderStatistics& Statistics() const;
    Picture ReadScreen() const;
    void Invalidate(); // the next frame is drawn whatever changed
    void Restore();    // after the device lost its content, as when an app comes back to the front

private:
    static void RestoreTextures();
    struct Device;
    std::unique_ptr<Device> device;
};
