#pragma once

#include "engine/assets/Assets.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/platform/Window.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Pointer.h"

#include <future>
#include <string>
#include <vector>

struct EngineOptions {
    WindowOptions window;
    std::string contentFolder; // baked bundles; empty: beside the program
    std::string looseFolder;   // layouts and texts laid over them, for those who edit
    std::string dataFolder;    // saves; empty: the user's own
    bool isByHand = false;     // whoever drives steps the frames and sets the date; pictures are drawn when asked for
    bool isSeen = false;       // by hand as well: every picture is drawn
    DateTime startTime{2026, 3, 2, 10, 0, 0}; // by hand only
    std::vector<std::string> firstPictures;   // read while the window opens
};

// Everything the game stands on, made and taken down in the right order, and the course of a frame:
// clock, what the system says, pointer, tweens, the scene's hooks and routines, layout, drawing, end of frame.
class Engine : public Current<Engine> {
public:
    explicit Engine(const EngineOptions& options);
    ~Engine();

    void Frame();              // as long as the last one took
    void Frame(float seconds); // of that length
    void Run();                // frames at the device's rate until it quits
    Picture Screenshot();      // of the scene as it is now
    void SaveScreenshot(const std::string& pngFile);

    const EngineOptions options;
    Event<> FrameBegins; // nothing is under way yet, so that the game itself may go and a new one come
    Clock clock;
    Device device;
    Preferences preferences;
    AudioDevice audio;
    Assets assets;

private:
    std::future<void> content; // until the assets are open

public:
    Window window;
    Renderer renderer;
    Tweens tweens;
    Pointer pointer;
    Scene scene;

private:
    void OpenContent();
    void FinishFrame();
};
