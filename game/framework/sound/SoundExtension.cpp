/*
 * Plays music and short sounds for features, after checking that their group exists and is not
 * muted. Music is one track at a time: its number and name are kept here, PlayMusic replaces them
 * and StopMusic clears them. Short sounds go through Play to a group and leave nothing behind
 * here.
 */
#include "game/framework/sound/SoundExtension.h"

#include "game/framework/GameManager.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/sound/SoundComponent.h"

namespace {

bool IsHeard(const char* groupName)
{
    // Without a sound component nothing is heard, so PlayMusic and Play answer 0 instead of
    // reaching for it.
    SoundGroup* group = GameManager::HasSound() ? GameManager::Sound().GetSoundGroup(groupName) : nullptr;
    return group && !group->Mute();
}

} // namespace

int SoundExtension::PlayMusic(const std::string& name, float volumeInSoundGroup)
{
    if (!IsHeard("Music") || name == *RecordCurMusicName)
        return 0;
    StopMusic();
    // Has to come after StopMusic, which empties it.
    RecordCurMusicName = name;
    PlaySoundParams params;
    params.priority = 64;
    params.loop = true;
    params.volumeInSoundGroup = volumeInSoundGroup;
    musicSerialId = GameManager::Sound().PlaySound(name, "Music", params);
    if (musicSerialId == 0)
        RecordCurMusicName->clear(); // it may be asked for again
    return musicSerialId;
}

void SoundExtension::StopMusic(float fadeOutSeconds)
{
    // The number also reaches a track that is still being loaded, which the group's own stop below
    // cannot see.
    if (musicSerialId)
        GameManager::Sound().StopSound(std::exchange(*musicSerialId, 0), fadeOutSeconds);
    if (SoundGroup* music = GameManager::Sound().GetSoundGroup("Music"))
        music->StopAllLoadedSounds(fadeOutSeconds);
    RecordCurMusicName->clear();
}

void SoundExtension::PauseMusic()
{
    // Mutes instead of stopping, so PlayMusic refuses new tracks while this lasts.
    MuteMusic(true);
}

void SoundExtension::ResumeMusic()
{
    // Goes back to the player's setting, so music that the player has muted stays silent.
    MuteMusic(PlayerSettings::MusicMuted());
}

void SoundExtension::MuteMusic(bool mute)
{
    GameManager::Sound().MuteSoundGroup("Music", mute);
}

void SoundExtension::MuteAudio(bool mute)
{
    for (const char* group : {"UISound", "Sound", "NormalBallSound"})
        GameManager::Sound().MuteSoundGroup(group, mute);
}

int SoundExtension::Play(const std::string& name, const char* group, const PlaySoundParams& params)
{
    return IsHeard(group) ? GameManager::Sound().PlaySound(name, group, params) : 0;
}

int SoundExtension::PlayAudio(const std::string& name, const PlaySoundParams& params)
{
    return Play(name, "Sound", params);
}

int SoundExtension::PlayAudio(const std::string& name, int priority, bool loop)
{
    PlaySoundParams params;
    params.priority = priority;
    params.loop = loop;
    return PlayAudio(name, params);
}

int SoundExtension::PlayUISound(const std::string& name)
{
    return Play(name, "UISound", {});
}
