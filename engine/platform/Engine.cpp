#include "engine/platform/Engine.h"

#include "engine/assets/PageLoader.h"
#include "engine/core/HexDigits.h"
#include "engine/core/Log.h"
#include "engine/render/DrawList.h"
#include "engine/render/PictureSheet.h"
#include "engine/text/Font.h"
#include "engine/ui/LayoutGroup.h"

#include <SDL.h>
#include <filesystem>
#include <memory>
#include <thread>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace {

constexpr int FramesBetweenShaders = 8; // something moves meanwhile

// Pictures are large, and come and go. With places of their own, the system has those back at once; among everything
// else they would leave gaps that soon take twice the memory. What else a frame gives back, the next one needs again.
[[maybe_unused]] const bool arePicturesApart = [] {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 8 << 20);
#endif
    return true;
}();

std::string BesideProgram(const std::string& name)
{
    std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
    return (folder ? std::string(folder.get()) : std::string("./")) + name;
}

std::string UsersOwnFolder()
{
    std::unique_ptr<char, void (*)(void*)> folder(SDL_GetPrefPath("", "Plinket"), SDL_free);
    return folder ? folder.get() : "./";
}

// Makes the folders and answers where the preferences lie.
std::string PrepareData(Device& device, const EngineOptions& options)
{
    device.dataFolder = options.dataFolder.empty() ? UsersOwnFolder() : options.dataFolder;
    device.cacheFolder = device.dataFolder + "/cache";
    std::error_code error;
    std::filesystem::create_directories(device.cacheFolder, error);
    if (error)
        LogError("Nothing can be saved in " + device.dataFolder + ": " + error.message());
    return device.dataFolder + "/preferences.db";
}

std::string KeptDeviceId(Preferences& preferences)
{
    if (std::optional<std::string> kept = preferences.GetText("Device.Id"))
        return *kept;
    Random random = Random::FromEntropy();
    const std::string id = HexDigits(32, random);
    preferences.Set("Device.Id", id);
    return id;
}

} // namespace

Engine::Engine(const EngineOptions& options)
    : options(options), preferences(PrepareData(device, options)), audio(options.isByHand),
      content(std::async(std::launch::async, [this] { OpenContent(); })), window(options.window)
{
    if (options.isByHand)
        clock.RunByHand(options.startTime);
    device.facts.uniqueId = KeptDeviceId(preferences);
    device.Paused.Add([this](bool isPaused) {
        audio.SetPaused(isPaused);
        if (isPaused) {
            preferences.Flush();         // from the background, many a game never comes back
            preferences.KeepCopyOfDay(); // and others stay alive for many days
        }
    });
    device.FocusChanged.Add([this](bool isFocused) {
        if (isFocused)
            audio.FindLoudspeaker(); // who missed the sound has looked after it meanwhile
    });
    device.LowMemory.Add([this] { assets.UnloadUnused(); });
    renderer.Resize(window.Width(), window.Height());
    content.get();
}

Engine::~Engine()
{
    PageLoader::IsUnseen = PageLoader::IsHalving = false;
    device.Quit();
}

// On a thread of its own: nobody else asks for assets before there is a window.
void Engine::OpenContent()
{
    PageLoader::IsUnseen = options.isByHand && !options.isSeen;
    assets.Open(options.contentFolder.empty() ? BesideProgram("content") : options.contentFolder);
    if (!options.looseFolder.empty())
        assets.MountInFront(options.looseFolder);
    assets.Prepare(options.firstPictures, [] {});
    if (!options.firstPictures.empty())
        Font::Default(); // words come with them
}

void Engine::Frame()
{
    clock.BeginFrame();
    FinishFrame();
}

void Engine::Frame(float seconds)
{
    clock.BeginFrame(seconds);
    FinishFrame();
}

void Engine::FinishFrame()
{
    window.PollEvents();
    FrameBegins();
    pointer.Update();
    if (options.isByHand) // its time stands still meanwhile, so that every picture is complete
        assets.FinishLoading();
    assets.Update();
    tweens.Update(clock.Delta(), clock.UnscaledDelta());
    scene.Update();
    audio.Update(clock.UnscaledDelta());
    LayoutGroup::RebuildStale();
    DrawList::Current().TellWhoIsSeen();
    if (!options.isByHand && window.IsVisible() && renderer.DrawFrame())
        window.Show();
    if (!options.isByHand && clock.FrameCount() % FramesBetweenShaders == 0)
        renderer.TryShader();
    scene.EndFrame();
}

void Engine::Run()
{
    using namespace std::chrono;
    auto next = steady_clock::now();
    while (!device.IsQuitting()) {
        Frame();
        next = std::max(next + microseconds(1'000'000 / device.TargetFrameRate()), steady_clock::now());
        std::this_thread::sleep_until(next);
    }
}

Picture Engine::Screenshot()
{
    const bool wasUnseen = PageLoader::IsUnseen.exchange(false); // figures fetch some pages as they are drawn
    Texture::MakeAll();                                          // those that nobody has looked at so far
    LayoutGroup::RebuildStale();
    renderer.Invalidate();
    do
        renderer.DrawFrame();
    while (!renderer.IsComplete());
    PageLoader::IsUnseen = wasUnseen;
    return renderer.ReadScreen();
}

void Engine::SaveScreenshot(const std::string& pngFile)
{
    PictureSheet sheet;
    sheet.Add(Screenshot());
    sheet.Save(pngFile);
}
