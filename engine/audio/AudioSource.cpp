/*
 * Drives one OpenAL source. Play() goes through Prepare(), which either attaches the single buffer
 * of a short clip or begins a stream that Update() feeds from an OggReader, a piece at a time.
 * startTime holds the position whenever OpenAL cannot tell it: while stopped, when moved during a
 * pause, or between two outputs. Stop() only silences a playing source, and later calls of
 * Update() count down until CutOff() frees it.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioGroup.h"
#include "engine/audio/OggReader.h"

#include <AL/al.h>
#include <algorithm>
#include <cmath>

AudioSource::AudioSource()
{
    if (!AudioDevice::Exists())
        return;
    device = &AudioDevice::Get();
    device->sources.push_back(this);
    EnterOutput();
}

AudioSource::~AudioSource()
{
    SetGroup(nullptr);
    if (device)
        LeaveDevice();
}

void AudioSource::EnterOutput()
{
    // Makes the context current, which the OpenAL calls below depend on.
    device->Opened();
    alGenSources(1, &source);
    alGenBuffers(Buffers, buffers);
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    // The default limit is 1 and would swallow volumes above it.
    alSourcef(source, AL_MAX_GAIN, 4);
    SetPitch(pitch);
    SetPan(pan);
    ApplyVolume();
    // Goes on from the startTime that LeaveOutput() kept; a paused source waits for Resume(),
    // which sees isMoved.
    if (state == State::Playing)
        Play();
}

void AudioSource::LeaveOutput()
{
    // Has to come first: Time() asks the OpenAL source, and once isMoved is set it would return
    // the old startTime. The source is deleted before its buffers because attached buffers cannot
    // be deleted.
    startTime = Time();
    isMoved = state == State::Paused;
    framesToFade = 0;
    alDeleteSources(1, &source);
    alDeleteBuffers(Buffers, buffers);
    source = 0;
}

void AudioSource::LeaveDevice()
{
    Stop();
    LeaveOutput();
    std::erase(device->sources, this);
    device = nullptr;
}

void AudioSource::SetClip(std::shared_ptr<const AudioClip> newClip)
{
    Stop();
    // No fade here: the old buffer comes off the source before its clip is let go.
    if (IsFadingAway())
        CutOff();
    clip = std::move(newClip);
    reader.reset();
    startTime = 0;
}

void AudioSource::SetGroup(AudioGroup* newGroup)
{
    if (group)
        std::erase(group->sources, this);
    group = newGroup;
    if (group)
        group->sources.push_back(this);
    ApplyVolume();
}

void AudioSource::Play()
{
    if (!clip || !source)
        return;
    Prepare();
    state = State::Playing;
    alSourcePlay(source);
}

void AudioSource::Prepare()
{
    // OpenAL changes the buffer of a stopped source only, and a queue must be gone before a single
    // buffer is set. This also ends a fade that is still running.
    CutOff();
    if (clip->IsStreamed()) {
        // OpenAL would repeat just the queued pieces and never report them as processed;
        // QueueNext() does the looping for streams.
        alSourcei(source, AL_LOOPING, AL_FALSE);
        streamStart = static_cast<int64_t>(startTime * static_cast<float>(clip->Rate()));
        BeginStream();
    } else {
        alSourcei(source, AL_BUFFER, static_cast<ALint>(clip->Buffer()));
        alSourcei(source, AL_LOOPING, isLooping);
        alSourcef(source, AL_SEC_OFFSET, startTime);
    }
    startTime = 0;
    isMoved = false;
}

void AudioSource::BeginStream()
{
    // The first piece goes into buffers[15]; FillStream() then hands out 14 down to 0.
    unused = Buffers - 1;
    if (!reader) {
        AudioClip::Beginning beginning = clip->TakeBeginning();
        reader = std::move(beginning.reader);
        samples = std::move(beginning.samples);
        // The prepared samples fit only a start at 0, and the reader already stands behind them.
        // For another start the reader is kept but has to seek.
        if (reader && streamStart == 0)
            return Queue(buffers[unused]);
    }
    if (!reader)
        reader = std::make_unique<OggReader>(clip->Ogg());
    reader->Seek(streamStart);
    QueueNext(buffers[unused]);
}

void AudioSource::Stop()
{
    if (state == State::Stopped)
        return;
    // A paused sound is silent already and can be cut off without a click. For a playing one,
    // ApplyVolume() sets the gain to 0 and the fifth Update() cuts it off.
    const bool wasHeard = state == State::Playing;
    state = State::Stopped;
    startTime = 0;
    isMoved = false;
    if (!wasHeard)
        return CutOff();
    framesToFade = FramesToFade; // at once it would click
    ApplyVolume();
}

void AudioSource::CutOff()
{
    // Cleared before ApplyVolume(), which would otherwise keep the gain at 0 for the next sound.
    framesToFade = 0;
    alSourceStop(source);
    alSourcei(source, AL_BUFFER, 0);
    ApplyVolume();
}

void AudioSource::Pause()
{
    if (state != State::Playing)
        return;
    state = State::Paused;
    alSourcePause(source);
}

void AudioSource::Resume()
{
    if (state != State::Paused)
        return;
    // The OpenAL source still stands at the old place, so it is prepared anew from startTime.
    if (isMoved)
        return Play();
    state = State::Playing;
    alSourcePlay(source);
}

float AudioSource::Time() const
{
    if (state == State::Stopped || isMoved)
        return startTime;
    float offset = 0;
    alGetSourcef(source, AL_SEC_OFFSET, &offset);
    if (clip->IsStreamed())
        offset += static_cast<float>(streamStart) / static_cast<float>(clip->Rate());
    // The queue of a looping stream can reach over the end: in a clip of 100 seconds, a start at
    // 99 and an offset of 1.5 give 0.5.
    return std::fmod(offset, clip->Length());
}

void AudioSource::SetTime(float seconds)
{
    if (!clip)
        return;
    constexpr float JustBefore = 0.001f; // at the very end there is nothing to start
    // Asking for 10 in a clip of 3 seconds gives 2.999. The inner max keeps the upper bound from
    // falling below 0 for a clip of no length.
    startTime = std::clamp(seconds, 0.0f, std::max(0.0f, clip->Length() - JustBefore));
    isMoved = state == State::Paused;
    if (state == State::Playing)
        Play();
}

void AudioSource::SetVolume(float newVolume)
{
    volume = newVolume;
    ApplyVolume();
}

void AudioSource::SetMute(bool muted)
{
    isMuted = muted;
    ApplyVolume();
}

void AudioSource::ApplyVolume()
{
    if (!source)
        return;
    const bool isSilent = isMuted || IsFadingAway() || (group && group->Mute());
    // A group at 0.5 and a source at 0.8 give 0.4. Negative gains are raised to 0, as OpenAL
    // refuses them.
    alSourcef(source, AL_GAIN, isSilent ? 0 : std::max(0.0f, group ? group->Volume() * volume : volume));
}

void AudioSource::SetLoop(bool loops)
{
    isLooping = loops;
    if (state != State::Stopped && !clip->IsStreamed())
        alSourcei(source, AL_LOOPING, loops);
}

void AudioSource::SetPitch(float newPitch)
{
    pitch = newPitch;
    // OpenAL takes only pitches above 0; the member keeps what was asked for.
    if (source)
        alSourcef(source, AL_PITCH, std::max(0.01f, pitch));
}

void AudioSource::SetPan(float newPan)
{
    pan = newPan;
    // Places the sound on a half circle of radius 1 before the listener, so panning does not
    // change its distance: 0.6 gives (0.6, 0, -0.8).
    if (source)
        alSource3f(source, AL_POSITION, pan, 0, -std::sqrt(std::max(0.0f, 1 - pan * pan)));
}

void AudioSource::QueueNext(unsigned buffer)
{
    if (!reader->Read(samples, clip->PieceLength())) {
        // With nothing more queued the source runs out, and Update() takes that for the end.
        if (!isLooping)
            return;
        reader->Seek(0);
        if (!reader->Read(samples, clip->PieceLength()))
            return;
    }
    Queue(buffer);
}

void AudioSource::Queue(unsigned buffer)
{
    alBufferData(buffer, clip->Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 static_cast<ALsizei>(samples.size() * sizeof(int16_t)), clip->Rate());
    alSourceQueueBuffers(source, 1, &buffer);
}

void AudioSource::FillStream()
{
    ALint processed = 0;
    alGetSourcei(source, AL_BUFFERS_PROCESSED, &processed);
    for (; processed > 0; --processed) {
        ALuint buffer = 0;
        ALint bytes = 0;
        alSourceUnqueueBuffers(source, 1, &buffer);
        alGetBufferi(buffer, AL_SIZE, &bytes);
        // Moves the start past the buffer just taken off, as OpenAL's offset drops by the same
        // amount: 22048 bytes of stereo are 5512 samples of each channel. The size must be read
        // before QueueNext() refills the buffer.
        streamStart += bytes / static_cast<ALint>(sizeof(int16_t)) / clip->Channels();
        QueueNext(buffer);
    }
    if (unused > 0) // one a frame, and last: where the stream has run dry, all that is queued counts as played
        QueueNext(buffers[--unused]);
    streamStart %= static_cast<int64_t>(std::lround(clip->Length() * static_cast<float>(clip->Rate())));
}

void AudioSource::Update()
{
    // Counted before the check of the state, because a fading source is already Stopped.
    if (IsFadingAway() && --framesToFade == 0)
        CutOff();
    if (state != State::Playing)
        return;
    if (clip->IsStreamed())
        FillStream();
    ALint now = AL_PLAYING;
    alGetSourcei(source, AL_SOURCE_STATE, &now);
    if (now != AL_STOPPED)
        return;
    // FillStream() has removed the played buffers, so whatever is queued now has not been heard.
    ALint queued = 0;
    if (clip->IsStreamed())
        alGetSourcei(source, AL_BUFFERS_QUEUED, &queued);
    if (queued > 0)
        return alSourcePlay(source); // a long frame let the stream run dry
    Stop();
    CutOff(); // it has ended already
}
