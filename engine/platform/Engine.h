#pragma once

#include "engine/assets/Assets.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Clock.h"
#include "engine/motion/Tweens.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Window.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Pointer.h"

#include <optional>

struct EngineOptions {
    WindowOptions window;
    std::string contentFolder;                // baked bundles; empty: beside the program
    std::string layoutFolder;                 // loose layouts laid over them, for those who edit
    std::string dataFolder;                   // saves; empty: the user's own
    bool isByHand = false;                    // frames are stepped and the date is set by whoever drives
    DateTime startTime{2026, 3, 2, 10, 0, 0}; // by hand only
    bool isSilent = false;
};

// Everything the game stands on, made and taken down in the right order, and the course of a frame:
// clock, events, pointer, tweens, the scene's hooks and routines, layout, drawing, end of frame.
class Engine : public Current<Engine> {
public:
    explicit Engine(const EngineOptions& options);
    ~Engine();

    void Frame();              // one frame, as fast as it goes
    void Frame(float seconds); // one frame of that length
    void Run();                // frames at the target rate until the device quits
    void SaveScreenshot(const std::string& pngFile);

    Clock clock;
    Device device;
    std::optional<Preferences> preferences;
    Window window;
    Renderer renderer;
    Assets assets;
    AudioDevice audio;
    Tweens tweens;
    Pointer pointer;
    Scene scene;

private:
    void Draw();
};
