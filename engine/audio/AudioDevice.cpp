#include "engine/audio/AudioDevice.h"

#include "engine/audio/AudioSource.h"
#include "engine/core/Log.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <algorithm>
#include <cstdlib>
#include <filesystem>

namespace {

// Asking the system's sound libraries where there are no sound devices makes them complain at length.
bool HasSoundDevices()
{
#if defined(__linux__) && !defined(__ANDROID__)
    const char* runtime = std::getenv("XDG_RUNTIME_DIR");
    return std::filesystem::exists("/dev/snd") || std::getenv("PULSE_SERVER") ||
           (runtime && std::filesystem::exists(std::string(runtime) + "/pulse"));
#else
    return true;
#endif
}

template <class Function> Function Extension(ALCdevice* device, const char* name)
{
    return reinterpret_cast<Function>(alcGetProcAddress(device, name));
}

} // namespace

struct AudioDevice::Output {

    ALCcontext* const before = alcGetCurrentContext(); // of the device that serves again after this one
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    LPALCRENDERSAMPLESSOFT render = nullptr; // of the silent device
    std::vector<int16_t> unheard;
    double owed = 0;

    bool OpenLoudspeaker()
    {
        device = alcOpenDevice(nullptr);
        context = device ? alcCreateContext(device, nullptr) : nullptr;
        return context;
    }

    void OpenSilent()
    {
        if (device)
            alcCloseDevice(device);
        device = Extension<LPALCLOOPBACKOPENDEVICESOFT>(nullptr, "alcLoopbackOpenDeviceSOFT")(nullptr);
        render = Extension<LPALCRENDERSAMPLESSOFT>(nullptr, "alcRenderSamplesSOFT");
        const ALCint format[] = {ALC_FORMAT_CHANNELS_SOFT,
                                 ALC_STEREO_SOFT,
                                 ALC_FORMAT_TYPE_SOFT,
                                 ALC_SHORT_SOFT,
                                 ALC_FREQUENCY,
                                 SilentRate,
                                 0};
        context = alcCreateContext(device, format);
    }

    bool IsLost() const
    {
        ALCint isConnected = ALC_TRUE;
        if (!render)
            alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
        return !isConnected;
    }

    void SetPaused(bool paused)
    {
        if (!render)
            Extension<LPALCDEVICEPAUSESOFT>(device, paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT")(device);
    }

    ~Output()
    {
        alcMakeContextCurrent(before);
        if (context)
            alcDestroyContext(context);
        if (device)
            alcCloseDevice(device);
    }
};

AudioDevice::AudioDevice(bool isSilent)
{
    Open(isSilent);
}

AudioDevice::~AudioDevice()
{
    while (!sources.empty())
        sources.back()->LeaveDevice();
}

void AudioDevice::Open(bool isSilent)
{
    static int lastSerial = 0;
    serial = ++lastSerial;
    output = std::make_unique<Output>();
    if (isSilent || !HasSoundDevices() || !output->OpenLoudspeaker()) {
        if (!isSilent)
            LogOnce(LogLevel::Info, "There is no loudspeaker; the game plays without sound.");
        output->OpenSilent();
    }
    alcMakeContextCurrent(output->context);
}

void AudioDevice::Reopen()
{
    const bool wasSilent = IsSilent();
    for (AudioSource* source : sources)
        source->LeaveOutput();
    output.reset();
    Open(wasSilent);
    for (AudioSource* source : sources)
        source->EnterOutput();
    output->SetPaused(isPaused);
}

bool AudioDevice::IsSilent() const
{
    return output->render;
}

const std::vector<int16_t>& AudioDevice::Unheard() const
{
    return output->unheard;
}

void AudioDevice::Update(double seconds)
{
    if (isPaused)
        return;
    if (output->IsLost()) {
        LogOnce(LogLevel::Warning, "The loudspeaker is gone; looking for another.");
        Reopen();
    }
    if (!output->render) {
        UpdateSources();
        return;
    }
    output->owed += seconds * SilentRate;
    output->unheard.clear();
    while (output->owed >= 1 && IsAnythingPlaying()) {
        constexpr double Step = SilentRate / 10; // shorter than a stream's buffers, which are refilled in between
        const int count = static_cast<int>(std::min(output->owed, Step));
        const size_t heard = output->unheard.size();
        output->unheard.resize(heard + static_cast<size_t>(count) * 2);
        output->render(output->device, output->unheard.data() + heard, count);
        output->owed -= count;
        UpdateSources();
    }
    output->owed = std::min(output->owed, 1.0); // time in which nothing sounds takes no work
}

void AudioDevice::UpdateSources()
{
    for (AudioSource* source : sources)
        source->Update();
}

bool AudioDevice::IsAnythingPlaying() const
{
    return std::any_of(sources.begin(), sources.end(), [](const AudioSource* source) { return source->IsPlaying(); });
}

void AudioDevice::SetPaused(bool paused)
{
    if (paused == isPaused)
        return;
    isPaused = paused;
    output->SetPaused(paused);
}
