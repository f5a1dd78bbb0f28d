/*
 * Runs the OpenAL output that the sources play through. An Output opens its device and context on
 * another thread, and Opened() is the gate to it: the first call waits for that thread and makes
 * the context current, later ones return at once. Update() then looks after the registered
 * sources, and on the silent device it also renders their sound in short steps. When a loudspeaker
 * is lost or may have come, Reopen() takes the sources out of the old output, replaces it and puts
 * them into the new one.
 */
#include "engine/audio/AudioDevice.h"

#include "engine/audio/AudioSource.h"
#include "engine/core/Log.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <future>

namespace {

// Asking the system's sound libraries where there are no sound devices makes them complain at length.
bool HasSoundDevices()
{
#if defined(__linux__) && !defined(__ANDROID__)
    const char* runtime = std::getenv("XDG_RUNTIME_DIR");
    // One of the three is enough: ALSA's device folder, a PulseAudio server named in the
    // environment, or its folder in the runtime directory. That variable may be unset, and no
    // string can be made from null.
    return std::filesystem::exists("/dev/snd") || std::getenv("PULSE_SERVER") ||
           (runtime && std::filesystem::exists(std::string(runtime) + "/pulse"));
#else
    return true;
#endif
}

// Extension functions are looked up by name at run time; nothing checks that the type given by the
// caller fits the name.
template <class Function> Function Extension(ALCdevice* device, const char* name)
{
    return reinterpret_cast<Function>(alcGetProcAddress(device, name));
}

} // namespace

struct AudioDevice::Output {
    ALCcontext* const before; // of the device that serves again after this one
    // Counts from 1, so the 0 that a clip's bufferSerial starts with matches no output.
    const int serial;
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    LPALCRENDERSAMPLESSOFT render = nullptr; // of the silent device
    std::vector<int16_t> unheard;
    // Samples of each channel that the game's clock has passed but that are not rendered yet. The
    // fraction is carried over: a frame of 1/60 second brings 367.5, of which 367 are rendered and
    // 0.5 waits.
    double owed = 0;
    // Must stay the last of these members: its initializer starts the thread that writes device,
    // context and render, and they need their null values before that.
    std::future<void> opening;

    Output(ALCcontext* before, bool isSilent)
        : before(before), serial(++lastSerial),
          opening(std::async(std::launch::async, [this, isSilent] { Open(isSilent); }))
    {
    }

    void Open(bool isSilent)
    {
        if (!isSilent && HasSoundDevices() && OpenLoudspeaker())
            return;
        if (!isSilent)
            LogOnce(LogLevel::Info, "There is no loudspeaker; the game plays without sound.");
        OpenSilent();
    }

    void WaitUntilOpen()
    {
        // After get() the future is no longer valid, so the context is made current only once for
        // each output.
        if (!opening.valid())
            return;
        opening.get();
        alcMakeContextCurrent(context);
    }

    bool OpenLoudspeaker()
    {
        device = alcOpenDevice(nullptr);
        context = device ? alcCreateContext(device, nullptr) : nullptr;
        return context;
    }

    void OpenSilent()
    {
        // A loudspeaker that opened but got no context is still held here and would leak when the
        // pointer is overwritten.
        if (device)
            alcCloseDevice(device);
        device = Extension<LPALCLOOPBACKOPENDEVICESOFT>(nullptr, "alcLoopbackOpenDeviceSOFT")(nullptr);
        render = Extension<LPALCRENDERSAMPLESSOFT>(nullptr, "alcRenderSamplesSOFT");
        // Stereo with 16 bits, matching the two int16_t for each sample that Update() makes room
        // for.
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
        // The silent device is not asked, so it stays connected and is never taken for lost.
        ALCint isConnected = ALC_TRUE;
        if (!render)
            alcGetIntegerv(device, ALC_CONNECTED, 1, &isConnected);
        return !isConnected;
    }

    void SetPaused(bool paused)
    {
        // The silent device needs no call: it moves only when Update() renders, and Update()
        // returns early during a pause.
        if (!render)
            Extension<LPALCDEVICEPAUSESOFT>(device, paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT")(device);
    }

    ~Output()
    {
        // The thread works on this object, so it has to end before the members go. After that the
        // order matters too: the context stops being current, is destroyed, and only then can its
        // device be closed.
        if (opening.valid())
            opening.wait();
        alcMakeContextCurrent(before);
        if (context)
            alcDestroyContext(context);
        if (device)
            alcCloseDevice(device);
    }

private:
    static inline int lastSerial = 0;
};

// The earlier device is asked through Opened(), since its context stays null until its thread is
// done.
AudioDevice::AudioDevice(bool isSilent) : AudioDevice(isSilent, Exists() ? &Get().Opened() : nullptr) {}

AudioDevice::AudioDevice(bool isSilent, const Output* before)
    : isMeantSilent(isSilent), output(std::make_unique<Output>(before ? before->context : nullptr, isSilent))
{
}

AudioDevice::~AudioDevice()
{
    // LeaveDevice() erases the source from this list, so the loop takes the last one until none is
    // left instead of iterating.
    while (!sources.empty())
        sources.back()->LeaveDevice();
}

AudioDevice::Output& AudioDevice::Opened() const
{
    output->WaitUntilOpen();
    return *output;
}

int AudioDevice::Serial() const
{
    return Opened().serial;
}

void AudioDevice::Reopen()
{
    // Sources read their positions from the old context, so they leave while it still exists. The
    // first EnterOutput() below then waits for the new one.
    for (AudioSource* source : sources)
        source->LeaveOutput();
    ALCcontext* const before = output->before;
    output.reset();
    output = std::make_unique<Output>(before, isMeantSilent);
    for (AudioSource* source : sources)
        source->EnterOutput();
    Opened().SetPaused(isPaused);
}

void AudioDevice::FindLoudspeaker()
{
    // Where HasSoundDevices() says no, reopening would only end in another silent output.
    if (!isMeantSilent && IsSilent() && HasSoundDevices())
        Reopen();
}

bool AudioDevice::IsSilent() const
{
    return Opened().render;
}

const std::vector<int16_t>& AudioDevice::Unheard() const
{
    return output->unheard;
}

void AudioDevice::Update(double seconds)
{
    if (isPaused)
        return;
    if (Opened().IsLost()) {
        LogOnce(LogLevel::Warning, "The loudspeaker is gone; looking for another.");
        Reopen();
    }
    if (!output->render) {
        UpdateSources();
        return;
    }
    output->owed += seconds * SilentRate;
    output->unheard.clear();
    // A frame of 0.25 seconds owes 5512.5 samples, rendered as 2205, 2205 and 1102. Sources are
    // updated after each piece, so streams are refilled and ended sounds stop the loop in time.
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
    return std::any_of(sources.begin(), sources.end(),
                       [](const AudioSource* source) { return source->IsPlaying() || source->IsFadingAway(); });
}

void AudioDevice::SetPaused(bool paused)
{
    if (paused == isPaused)
        return;
    isPaused = paused;
    Opened().SetPaused(paused);
}
