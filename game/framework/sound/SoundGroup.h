/*
 * Holds the agents of one sound group together with the audio output they are made on. Name, mute
 * and volume live in that output, so a change there is made once for the group, while the agents
 * are chosen, found and updated through the group, which owns them.
 */
#pragma once

#include "engine/audio/AudioGroup.h"
#include "game/framework/sound/SoundAgent.h"

#include <memory>
#include <string>
#include <vector>

// Sounds that are muted and made louder together, and share a number of agents.
class SoundGroup {
public:
    SoundGroup(const std::string& name, bool avoidBeingReplacedBySamePriority, bool mute, float volume, int agentCount);

    const std::string& Name() const { return output.Name(); }
    int SoundAgentCount() const { return static_cast<int>(agents.size()); }
    bool Mute() const { return output.Mute(); }
    void SetMute(bool mute) { output.SetMute(mute); }
    float Volume() const { return output.Volume(); }
    void SetVolume(float volume) { output.SetVolume(volume); }
    bool AvoidBeingReplacedBySamePriority() const { return avoidBeingReplacedBySamePriority; }
    void SetAvoidBeingReplacedBySamePriority(bool avoid) { avoidBeingReplacedBySamePriority = avoid; }
    bool HasAvailableSoundAgent() const;
    void StopAllLoadedSounds(float fadeOutSeconds = 0);
    void Update(float elapseSeconds);

    SoundAgent* Choose(int priority); // a free one, else the least important, else none
    // Null when no agent has this number.
    SoundAgent* Find(int serialId);

private:
    // Declared before the agents, so it is destroyed after them.
    AudioGroup output;
    bool avoidBeingReplacedBySamePriority;
    std::vector<std::unique_ptr<SoundAgent>> agents;
};
