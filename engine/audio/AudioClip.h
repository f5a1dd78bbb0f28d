#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// A sound as it comes from an OGG. Short ones are decoded once; long ones, such as music, while they play.
class AudioClip {
public:
    static std::shared_ptr<const AudioClip> Load(std::shared_ptr<const std::string> ogg); // null when it is damaged
    ~AudioClip();

    float Length() const { return length; } // seconds
    int Channels() const { return channels; }
    int Rate() const { return rate; }
    bool IsStreamed() const { return samples.empty(); }
    const std::vector<int16_t>& Samples() const { return samples; }
    const std::shared_ptr<const std::string>& Ogg() const { return ogg; }
    unsigned Buffer() const; // in the audio device, made on first use

private:
    AudioClip() = default;

    static constexpr float LongestDecoded = 8;
    std::shared_ptr<const std::string> ogg;
    std::vector<int16_t> samples;
    float length = 0;
    int channels = 2;
    int rate = 44100;
    mutable unsigned buffer = 0;
};
