#pragma once

#include "engine/core/Current.h"

#include <memory>
#include <vector>

class AudioSource;

// The loudspeaker. Where there is none, or in tests, sounds run on a silent device that moves with the game's clock, so
// that they end when they should.
class AudioDevice : public Current<AudioDevice> {
public:
    explicit AudioDevice(bool isSilent = false);
    ~AudioDevice();

    void Update(float seconds);  // once a frame
    void SetPaused(bool paused); // with the app
    bool IsSilent() const;

private:
    friend class AudioSource;
    void Add(AudioSource& source) { sources.push_back(&source); }
    void Remove(AudioSource& source) { std::erase(sources, &source); }

    struct Output;
    std::unique_ptr<Output> output;
    std::vector<AudioSource*> sources;
    std::vector<AudioSource*> pausedWithApp;
};
