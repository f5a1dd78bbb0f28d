#pragma once

#include <string>
#include <vector>

class AudioSource;

// Sounds that are muted and made softer together, such as music, or those of the interface.
class AudioGroup {
public:
    explicit AudioGroup(std::string name) : name(std::move(name)) {}
    ~AudioGroup();
    AudioGroup(const AudioGroup&) = delete;
    AudioGroup& operator=(const AudioGroup&) = delete;

    const std::string& Name() const { return name; }
    float Volume() const { return volume; }
    void SetVolume(float newVolume);
    bool Mute() const { return isMuted; }
    void SetMute(bool muted);

private:
    friend class AudioSource;
    void Apply();

    std::string name;
    std::vector<AudioSource*> sources;
    float volume = 1;
    bool isMuted = false;
};
