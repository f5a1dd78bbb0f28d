/*
 * Sets up the game's sound groups and keeps the mute choice beside them. WhenCreated fetches the
 * SoundManager that the other methods go through, so it has to run before them. WhenStarted then
 * adds four groups, and playing and muting find them by name.
 */
#include "game/framework/sound/SoundComponent.h"

#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/framework/PlayerSettings.h"

COMPONENT(SoundComponent)

void SoundComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    soundManager = &GameFrameworkEntry::GetModule<SoundManager>();
}

void SoundComponent::WhenStarted()
{
    struct Configured {
        const char* name;
        int agents;
        float volume;
        bool avoidsReplacement;
    };
    // Two agents for music, so that one track may fade while the next begins.
    for (const Configured& group : {Configured{"Music", 2, 1, false},
                                    {"Sound", 12, 1, false},
                                    {"UISound", 4, 1, false},
                                    {"NormalBallSound", 4, 1, false}})
        if (!AddSoundGroup(group.name, group.agents, group.volume, group.avoidsReplacement))
            Log::Warning("Add sound group '{0}' failure.", group.name);
}

bool SoundComponent::AddSoundGroup(const std::string& name, int agentCount, float volume, bool avoidsReplacement)
{
    // Only Music follows the music setting; a group of another name starts from the audio setting.
    bool mute = name == "Music" ? PlayerSettings::MusicMuted() : PlayerSettings::AudioMuted();
    return soundManager->AddSoundGroup(name, avoidsReplacement, mute, volume, agentCount);
}

// The flag is set even when no group has that name; the answer tells whether one was found. Groups
// other than Music share one flag.
bool SoundComponent::MuteSoundGroup(const std::string& groupName, bool mute)
{
    (groupName == "Music" ? isMuteMusic : isMuteSound) = mute;
    SoundGroup* group = GetSoundGroup(groupName);
    if (group)
        group->SetMute(mute);
    return group;
}

int SoundComponent::PlaySound(const std::string& soundName, const std::string& groupName, const PlaySoundParams& params)
{
    return IsMute(groupName) ? 1 : soundManager->PlaySound(soundName, groupName, params);
}
