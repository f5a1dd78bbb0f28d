#pragma once

#include "engine/core/Current.h"
#include "engine/core/Delegate.h"
#include "engine/core/Geometry.h"

#include <string>

ENUM(Reachability, None, Mobile, Wifi)

// Facts about the machine and the app's place on it. Tests and the command line may overwrite any of them.
struct DeviceFacts {
    std::string uniqueId; // made once and kept
    std::string model;
    std::string operatingSystem;
    std::string processor;
    std::string graphics;
    std::string language; // "en", "pt-BR", "zh-Hans"
    std::string region;   // "US"
    std::string appVersion;
    std::string packageId;
    std::string engineVersion;
    int memoryMegabytes = 0;
    int graphicsMemoryMegabytes = 0;
    int refreshRate = 60;
    float dotsPerInch = 160;
    Margins safeArea; // pixels kept free by notches and bars
    Reachability reachability = Reachability::Wifi;
};

ENUM(Haptic, Selection, Light, Medium, Heavy, Success, Warning, Failure, Soft, Rigid)

// The machine the game runs on: what it is, what it can be asked to do, and what it tells.
class Device : public Current<Device> {
public:
    Device();

    DeviceFacts facts;
    std::string dataFolder;  // saves; made when missing
    std::string cacheFolder; // what may be deleted and fetched again

    Event<bool> Paused; // true: to the background
    Event<bool> FocusChanged;
    Event<> LowMemory;
    Event<> Quitting; // the last moment to save
    Event<> BackPressed;
    Event<> Resized;

    void OpenUrl(const std::string& url); // also "mailto:"
    void Vibrate(Haptic pattern);
    void Quit();
    bool IsQuitting() const { return isQuitting; }
    void SetNeverSleeps(bool never);
    void SetTargetFrameRate(int framesPerSecond) { targetFrameRate = framesPerSecond; }
    int TargetFrameRate() const { return targetFrameRate; }
    void SetMultiTouch(bool allowed) { isMultiTouch = allowed; }
    void SetClipboard(const std::string& text);

    Event<Haptic> Vibrated; // for tests and for devices that have a motor
    Event<const std::string&> UrlOpened;

private:
    bool isQuitting = false;
    bool isMultiTouch = false;
    int targetFrameRate = 60;
};
