#pragma once

#include "engine/audio/AudioClip.h"

#include <cstdint>
#include <memory>
#include <vector>

class AudioDevice;
class AudioGroup;
class OggReader;

// Plays one clip at a time. What ended by itself is neither playing nor paused. Where there is no audio device it keeps
// silent and forgets nothing.
class AudioSource {
public:
    AudioSource();
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    void SetClip(std::shared_ptr<const AudioClip> newClip); // stops the one before
    const std::shared_ptr<const AudioClip>& Clip() const { return clip; }
    void SetGroup(AudioGroup* newGroup); // may be none

    void Play(); // from the start, or from the time set before
    void Stop();
    void Pause();
    void Resume();
    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }
    bool IsFadingAway() const { return framesToFade > 0; } // since it was stopped: whoever can plays on another

    float Length() const { return clip ? clip->Length() : 0; }
    float Time() const; // seconds into the clip
    void SetTime(float seconds);
    float Volume() const { return volume; }
    void SetVolume(float newVolume); // may exceed 1
    bool Mute() const { return isMuted; }
    void SetMute(bool muted);
    bool Loop() const { return isLooping; }
    void SetLoop(bool loops);
    float Pitch() const { return pitch; }
    void SetPitch(float newPitch);
    void SetPan(float newPan); // -1 left, 1 right; of clips with one channel

private:
    friend class AudioDevice;
    friend class AudioGroup;
    enum class State { Stopped, Playing, Paused };

    // Two seconds of music are decoded ahead, a piece in a frame: only a frame longer than that could make it stutter,
    // so it needs no thread of its own.
    static constexpr int Buffers = 16;
    static constexpr int FramesToFade = 5; // the device takes up new volumes some fifty times a second

    void EnterOutput();
    void LeaveOutput(); // remembers where it was
    void LeaveDevice();
    void CutOff();
    void Update();  // goes on with streams and notices the end
    void Prepare(); // the clip, to sound from the start time
    void BeginStream();
    void ApplyVolume();
    void FillStream();
    void QueueNext(unsigned buffer);
    void Queue(unsigned buffer); // the samples that were decoded last

    AudioDevice* device = nullptr;
    AudioGroup* group = nullptr;
    std::shared_ptr<const AudioClip> clip;
    std::unique_ptr<OggReader> reader;
    int unused = 0;               // of the buffers: the first one is enough to begin with
    std::vector<int16_t> samples; // decoded last
    unsigned source = 0;
    unsigned buffers[Buffers] = {};
    int64_t streamStart = 0; // of a stream: where in the clip the oldest buffer begins
    State state = State::Stopped;
    int framesToFade = 0;
    float startTime = 0;
    bool isMoved = false; // while paused, to the start time
    float volume = 1;
    float pitch = 1;
    float pan = 0;
    bool isMuted = false;
    bool isLooping = false;
};
