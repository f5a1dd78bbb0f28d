#pragma once

#include "engine/core/Current.h"
#include "engine/render/Texture.h"

#include <chrono>
#include <memory>
#include <optional>

class Camera;
class EffectChain;
class Painter;

struct RenderStatistics {
    int drawCalls = 0;
    int triangles = 0;
    double milliseconds = 0; // that handing the frame to the graphics device took
};

// Draws what the cameras see, whenever it changed. Needs a current context of OpenGL ES 3; the window makes one, on a
// screen or off it.
class Renderer : public Current<Renderer> {
public:
    Renderer();
    ~Renderer();

    static Vec2 ScreenSize(); // in pixels; 1080 x 1920 where nothing is drawn
    void Resize(int width, int height);
    bool DrawFrame(); // false when nothing changed since the last one and nothing was drawn
    void DrawCamera(Camera& camera, Texture& target);
    const RenderStatistics& Statistics() const { return statistics; } // of the last frame that was drawn
    Picture ReadScreen() const;
    void Invalidate() { drawnChanges = 0; } // the next frame is drawn whatever changed

    // What takes too long may be left out of a picture that is being drawn, and follow with the next frame.
    using Moment = std::chrono::steady_clock::time_point;
    const std::optional<Moment>& DrawingSince() const { return drawingSince; }
    void LeaveOut() { isComplete = false; }
    bool IsComplete() const { return isComplete; }

    bool TryShader(); // the next of all there are, since the first use of one takes long; false when all were tried
    void Restore(); // makes anew what the device may have lost, as when an app comes back to the front

private:
    void MakeEverything();
    void DrawCameras();

    std::unique_ptr<Painter> painter;
    std::unique_ptr<EffectChain> effects;
    RenderStatistics statistics;
    Vec2 screen{1080, 1920};
    unsigned drawnChanges = 0;
    bool isComplete = true;
    std::optional<Moment> drawingSince;
};
