/*
 * Shares a fixed number of agents among the sounds of one group. The agents are made in the
 * constructor on the same output, which carries the group's mute and volume. SoundManager asks
 * HasAvailableSoundAgent before it accepts a request, and Choose once the clip is there.
 */
#include "game/framework/sound/SoundGroup.h"

#include <algorithm>

SoundGroup::SoundGroup(const std::string& name, bool avoidBeingReplacedBySamePriority, bool mute, float volume,
                       int agentCount)
    : output(name), avoidBeingReplacedBySamePriority(avoidBeingReplacedBySamePriority)
{
    output.SetMute(mute);
    output.SetVolume(volume);
    for (int i = 0; i < agentCount; ++i)
        agents.push_back(std::make_unique<SoundAgent>(output));
}

bool SoundGroup::HasAvailableSoundAgent() const
{
    // An agent that is only fading away counts as available, since Choose may take it.
    return std::any_of(agents.begin(), agents.end(), [](const auto& agent) { return !agent->IsPlaying(); });
}

void SoundGroup::StopAllLoadedSounds(float fadeOutSeconds)
{
    for (const std::unique_ptr<SoundAgent>& agent : agents)
        if (agent->IsPlaying())
            agent->Stop(fadeOutSeconds);
}

SoundAgent* SoundGroup::Choose(int priority)
{
    // Quite idle agents come first, so that a fade is cut short only when nothing else is free.
    for (const std::unique_ptr<SoundAgent>& agent : agents)
        if (!agent->IsPlaying() && !agent->IsFadingAway())
            return agent.get();
    SoundAgent* candidate = nullptr;
    for (const std::unique_ptr<SoundAgent>& agent : agents) {
        if (!agent->IsPlaying())
            return agent.get();
        // Higher numbers matter more. With 5 asked for and agents playing at 3 and 1, the one at 1
        // gives way; one playing at 6 is not taken.
        if (agent->Priority() < priority) {
            if (!candidate || agent->Priority() < candidate->Priority())
                candidate = agent.get();
        } else if (agent->Priority() == priority && !avoidBeingReplacedBySamePriority) {
            // Among equals, the one that got its sound first gives way.
            if (!candidate || agent->SetSoundAssetTime() < candidate->SetSoundAssetTime())
                candidate = agent.get();
        }
    }
    // Null when every agent plays something that may not be replaced.
    return candidate;
}

SoundAgent* SoundGroup::Find(int serialId)
{
    for (const std::unique_ptr<SoundAgent>& agent : agents)
        if (agent->SerialId() == serialId)
            return agent.get();
    return nullptr;
}

void SoundGroup::Update(float elapseSeconds)
{
    for (const std::unique_ptr<SoundAgent>& agent : agents)
        agent->Update(elapseSeconds);
}
