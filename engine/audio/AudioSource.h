#pragma once

#include "engine/audio/AudioClip.h"

#include <memory>

class OggReader;

// Plays one clip at a time. Where there is no audio device it keeps silent and forgets nothing.
class AudioSource {
public:
    AudioSource();
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    void SetClip(std::shared_ptr<const AudioClip> newClip); // stops the one before
    const std::shared_ptr<const AudioClip>& Clip() const { return clip; }

    void Play(); // from the start, or from the time set before
    void Stop();
    void Pause();
    void Resume();
    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }

    float Time() const; // seconds into the clip
    void SetTime(float seconds);
    float Volume() const { return volume; }
    void SetVolume(float newVolume); // may exceed 1
    bool Mute() const { return isMuted; }
    void SetMute(bool muted);
    bool Loop() const { return isLooping; }
    void SetLoop(bool loops) { isLooping = loops; }
    float Pitch() const { return pitch; }
    void SetPitch(float newPitch);
    float Pan() const { return pan; } // -1 left, 1 right
    void SetPan(float newPan);

    void Update(); // by the device: goes on with streams and notices the end

private:
    enum class State { Stopped, Playing, Paused };
    static constexpr int Buffers = 4;
    static constexpr float BufferSeconds = 0.25f;

    void ApplyVolume();
    void FillStream();
    bool QueueNext(unsigned buffer);

    std::shared_ptr<const AudioClip> clip;
    std::unique_ptr<OggReader> reader;
    unsigned source = 0;
    unsigned buffers[Buffers] = {};
    State state = State::Stopped;
    float startTime = 0;
    float playedBefore = 0; // of a stream: where the buffer that sounds begins
    float volume = 1;
    float pitch = 1;
    float pan = 0;
    bool isMuted = false;
    bool isLooping = false;
};
