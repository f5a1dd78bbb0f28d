#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioDevice.h"
#include "engine/audio/OggReader.h"

#include <AL/al.h>
#include <algorithm>
#include <cmath>

AudioSource::AudioSource()
{
    if (!AudioDevice::Exists())
        return;
    alGenSources(1, &source);
    alGenBuffers(Buffers, buffers);
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(source, AL_MAX_GAIN, 4);
    AudioDevice::Get().Add(*this);
}

AudioSource::~AudioSource()
{
    if (!source || !AudioDevice::Exists())
        return;
    AudioDevice::Get().Remove(*this);
    alDeleteSources(1, &source);
    alDeleteBuffers(Buffers, buffers);
}

void AudioSource::SetClip(std::shared_ptr<const AudioClip> newClip)
{
    Stop();
    clip = std::move(newClip);
    reader.reset();
    startTime = 0;
}

void AudioSource::Play()
{
    if (!clip || !source)
        return;
    alSourceStop(source);
    alSourcei(source, AL_BUFFER, 0);
    playedBefore = startTime;
    state = State::Playing;
    if (clip->IsStreamed()) {
        if (!reader)
            reader = std::make_unique<OggReader>(clip->Ogg());
        reader->Seek(startTime);
        alSourcei(source, AL_LOOPING, AL_FALSE);
        for (unsigned buffer : buffers)
            QueueNext(buffer);
    } else {
        alSourcei(source, AL_BUFFER, static_cast<ALint>(clip->Buffer()));
        alSourcei(source, AL_LOOPING, isLooping);
        alSourcef(source, AL_SEC_OFFSET, startTime);
    }
    startTime = 0;
    ApplyVolume();
    alSourcePlay(source);
}

void AudioSource::Stop()
{
    if (state == State::Stopped)
        return;
    state = State::Stopped;
    alSourceStop(source);
    alSourcei(source, AL_BUFFER, 0);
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
    state = State::Playing;
    alSourcePlay(source);
}

float AudioSource::Time() const
{
    if (state == State::Stopped)
        return startTime;
    float offset = 0;
    alGetSourcef(source, AL_SEC_OFFSET, &offset);
    if (!clip->IsStreamed())
        return offset;
    return std::fmod(playedBefore + offset, clip->Length());
}

void AudioSource::SetTime(float seconds)
{
    if (!clip)
        return;
    State before = state;
    startTime = std::clamp(seconds, 0.0f, clip->Length());
    if (before == State::Stopped)
        return;
    Play();
    if (before == State::Paused)
        Pause();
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
    if (source)
        alSourcef(source, AL_GAIN, isMuted ? 0 : std::max(0.0f, volume));
}

void AudioSource::SetPitch(float newPitch)
{
    pitch = newPitch;
    if (source)
        alSourcef(source, AL_PITCH, std::max(0.01f, pitch));
}

void AudioSource::SetPan(float newPan)
{
    pan = newPan;
    if (source)
        alSource3f(source, AL_POSITION, pan, 0, -std::sqrt(std::max(0.0f, 1 - pan * pan)));
}

bool AudioSource::QueueNext(unsigned buffer)
{
    std::vector<int16_t> samples;
    auto count =
        static_cast<size_t>(BufferSeconds * static_cast<float>(clip->Rate())) * static_cast<size_t>(clip->Channels());
    if (!reader->Read(samples, count)) {
        if (!isLooping)
            return false;
        reader->Seek(0);
        if (!reader->Read(samples, count))
            return false;
    }
    alBufferData(buffer, clip->Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 static_cast<ALsizei>(samples.size() * 2), clip->Rate());
    alSourceQueueBuffers(source, 1, &buffer);
    return true;
}

void AudioSource::FillStream()
{
    ALint processed = 0;
    alGetSourcei(source, AL_BUFFERS_PROCESSED, &processed);
    for (; processed > 0; --processed) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(source, 1, &buffer);
        ALint bytes = 0;
        alGetBufferi(buffer, AL_SIZE, &bytes);
        playedBefore += static_cast<float>(bytes) / 2 / static_cast<float>(clip->Channels() * clip->Rate());
        QueueNext(buffer);
    }
}

void AudioSource::Update()
{
    if (state != State::Playing)
        return;
    if (clip->IsStreamed())
        FillStream();
    ALint now = AL_PLAYING;
    alGetSourcei(source, AL_SOURCE_STATE, &now);
    if (now != AL_STOPPED)
        return;
    ALint queued = 0;
    if (clip->IsStreamed())
        alGetSourcei(source, AL_BUFFERS_QUEUED, &queued);
    if (queued > 0)
        alSourcePlay(source); // a long frame let the stream run dry
    else
        Stop();
}
