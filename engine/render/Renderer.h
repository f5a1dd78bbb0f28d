#pragma once

#include "engine/core/Current.h"
#include "engine/render/Mesh.h"

#include <memory>

struct RenderStatistics {
    int drawCalls = 0;
    int quads = 0;
    int textureChanges = 0;
    double cpuMilliseconds = 0;
};

// Draws the scene: gathers the visible graphics in drawing order, joins neighbours that share texture and shader (and
// those that may trade places because they do not overlap), and hands the rest to OpenGL ES in one vertex buffer.
// Needs a current context; the window makes one, on a screen or off it.
class Renderer : public Current<Renderer> {
public:
    Renderer();
    ~Renderer();

    void Resize(int width, int height); // of the screen, in pixels
    int Width() const;
    int Height() const;
    bool DrawFrame(); // false when nothing changed since the last one and nothing was drawn
    const RenderStatistics& Statistics() const;
    Picture ReadScreen() const;
    void Invalidate(); // the next frame is drawn whatever changed

    // After the device lost its content (an app in the background), every texture is made again.
    void Restore();

private:
    friend class Camera;
    friend class Texture;
    struct Device;
    std::unique_ptr<Device> device;
};
