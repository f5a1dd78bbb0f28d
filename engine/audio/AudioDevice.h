#pragma once

#include "engine/core/Current.h"

#include <cstdint>
#include <memory>
#include <vector>

class AudioSource;

// The loudspeaker. It is opened beside the game, and who needs it first waits for it. Where there is none, or in tests,
// sounds run on a silent device that moves with the game's clock, so that they end when they should.
class AudioDevice : public Current<AudioDevice> {
public:
    explicit AudioDevice(bool isSilent = false);
    ~AudioDevice();

    void Update(double seconds); // once a frame
    void SetPaused(bool paused); // with the app: all sounds wait, but none of them counts as paused or ended
    void Reopen();               // on another loudspeaker; sounds go on where they were
    void FindLoudspeaker();      // where there was none: one may have come
    bool IsSilent() const;
    static constexpr int SilentRate = 22050;     // samples a second
    const std::vector<int16_t>& Unheard() const; // what the silent device played in this frame, left and right in turn

private:
    friend class AudioClip;
    friend class AudioSource;
    struct Output;

    AudioDevice(bool isSilent, const Output* before); // of the device that serves again after this one
    Output& Opened() const;
    int Serial() const; // tells clips whether their buffer is in this output
    void UpdateSources();
    bool IsAnythingPlaying() const;

    const bool isMeantSilent;
    std::unique_ptr<Output> output;
    std::vector<AudioSource*> sources;
    bool isPaused = false;
};
