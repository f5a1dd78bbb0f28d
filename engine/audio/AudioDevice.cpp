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
    const char* runtime = std::getenv("XDG_RUNTIME_DIR");
    return std::filesystem::exists("/dev/snd") || std::getenv("PULSE_SERVER") ||
           (runtime && std::filesystem::exists(std::string(runtime) + "/pulse"));
}

} // namespace

struct AudioDevice::Output {
    static constexpr int Rate = 22050; // nobody hears it

    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    LPALCRENDERSAMPLESSOFT render = nullptr; // of the silent device
    std::vector<int16_t> unheard;
    float owed = 0;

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
        auto open =
            reinterpret_cast<LPALCLOOPBACKOPENDEVICESOFT>(alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
        render = reinterpret_cast<LPALCRENDERSAMPLESSOFT>(alcGetProcAddress(nullptr, "alcRenderSamplesSOFT"));
        device = open(nullptr);
        const ALCint format[] = {
            ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_SHORT_SOFT, ALC_FREQUENCY, Rate, 0};
        context = alcCreateContext(device, format);
    }

    ~Output()
    {
        alcMakeContextCurrent(nullptr);
        if (context)
            alcDestroyContext(context);
        if (device)
            alcCloseDevice(device);
    }
};

AudioDevice::AudioDevice(bool isSilent) : output(std::make_unique<Output>())
{
    if (isSilent || !HasSoundDevices() || !output->OpenLoudspeaker()) {
        if (!isSilent)
            LogInfo("There is no loudspeaker; the game plays without sound.");
        output->OpenSilent();
    }
    alcMakeContextCurrent(output->context);
}

AudioDevice::~AudioDevice() = default;

bool AudioDevice::IsSilent() const
{
    return output->render;
}

void AudioDevice::Update(float seconds)
{
    if (output->render) {
        output->owed += seconds * Output::Rate;
        // In steps shorter than a stream's buffers, which are refilled in between.
        constexpr int Step = Output::Rate / 10;
        while (output->owed >= 1) {
            int count = std::min(static_cast<int>(output->owed), Step);
            output->unheard.resize(static_cast<size_t>(count) * 2);
            output->render(output->device, output->unheard.data(), count);
            output->owed -= static_cast<float>(count);
            for (AudioSource* source : sources)
                source->Update();
        }
        return;
    }
    for (AudioSource* source : sources)
        source->Update();
}

void AudioDevice::SetPaused(bool paused)
{
    if (paused) {
        for (AudioSource* source : sources)
            if (source->IsPlaying()) {
                source->Pause();
                pausedWithApp.push_back(source);
            }
        return;
    }
    for (AudioSource* source : std::exchange(pausedWithApp, {}))
        if (std::find(sources.begin(), sources.end(), source) != sources.end())
            source->Resume();
}
