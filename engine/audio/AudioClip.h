#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class OggReader;

// A sound as it comes from an OGG. Short ones are decoded once; long ones, such as music, while they play.
class AudioClip {
public:
    // On any thread; null when it is damaged.
    static std::shared_ptr<const AudioClip> Load(std::shared_ptr<const std::string> ogg);
    ~AudioClip();

    float Length() const { return length; } // seconds
    int Channels() const { return channels; }
    int Rate() const { return rate; }
    bool IsStreamed() const { return length > LongestDecoded; }
    const std::shared_ptr<const std::string>& Ogg() const { return ogg; }
    unsigned Buffer() const; // of a short one: its sound in the audio device

    // Of a long one: it was opened when it was loaded, so that the frame in which it begins to play need not do it.
    struct Beginning {
        std::unique_ptr<OggReader> reader; // stands behind the samples
        std::vector<int16_t> samples;
    };
    Beginning TakeBeginning() const;             // for the first who asks; others find nothing
    int PieceLength() const { return rate / 8; } // samples of each channel that are decoded at once

private:
    AudioClip() = default;

    static constexpr float LongestDecoded = 8;
    std::shared_ptr<const std::string> ogg;
    float length = 0;
    int channels = 2;
    int rate = 44100;
    void Decode() const;

    mutable Beginning beginning;
    mutable std::vector<int16_t> samples; // of a short one, on their way to the device
    mutable unsigned buffer = 0;
    mutable int bufferSerial = 0; // of the device output that holds the buffer
};
