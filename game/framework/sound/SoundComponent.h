/*
 * Offers sound control to the game's code by handing most calls straight to SoundManager, which
 * owns the groups and the requests. What it keeps itself is the pointer to that module and two
 * mute flags. The pointer is null until WhenCreated has run, and the forwarding methods use it
 * without a test, so none of them may be called earlier.
 */
#pragma once

#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/sound/SoundManager.h"

#include <string>

// GameManager::Sound(): music and sounds by name, in groups. Most callers use the shortcuts of SoundExtension.
class SoundComponent : public GameFrameworkComponent {
public:
    void PreloadSounds() { soundManager->PreloadSounds(); }
    int SoundGroupCount() const { return soundManager->SoundGroupCount(); }
    bool HasSoundGroup(const std::string& name) const { return soundManager->GetSoundGroup(name); }
    // Null when no group has the name; an empty name throws std::invalid_argument.
    SoundGroup* GetSoundGroup(const std::string& name) const { return soundManager->GetSoundGroup(name); }
    std::vector<SoundGroup*> GetAllSoundGroups() const { return soundManager->GetAllSoundGroups(); }
    bool AddSoundGroup(const std::string& name, int agentCount, float volume = 1, bool avoidsReplacement = false);

    // Reads the flags set by MuteSoundGroup, not the state of the group itself.
    bool IsMute(const std::string& groupName) const { return groupName == "Music" ? isMuteMusic : isMuteSound; }
    bool MuteSoundGroup(const std::string& groupName, bool mute);
    int PlaySound(const std::string& soundName, const std::string& groupName, const PlaySoundParams& params = {});
    bool IsLoadingSound(int serialId) const { return soundManager->IsLoadingSound(serialId); }
    std::vector<int> GetAllLoadingSoundSerialIds() const { return soundManager->GetAllLoadingSoundSerialIds(); }
    // A sound still being loaded is dropped at once, with no fade; one that has an agent is
    // stopped over the given time.
    bool StopSound(int serialId, float fadeOutSeconds = 0) { return soundManager->StopSound(serialId, fadeOutSeconds); }
    void StopAllLoadedSound(float fadeOutSeconds = 0) { soundManager->StopAllLoadedSound(fadeOutSeconds); }
    void StopAllLoadingSounds() { soundManager->StopAllLoadingSounds(); }
    void PauseSound(int serialId, float fadeOutSeconds = 0) { soundManager->PauseSound(serialId, fadeOutSeconds); }
    void ResumeSound(int serialId, float fadeInSeconds = 0) { soundManager->ResumeSound(serialId, fadeInSeconds); }
    void ForbidSound(const std::string& soundName, bool forbid) { soundManager->ForbidSound(soundName, forbid); }

protected:
    void WhenCreated() override;
    void WhenStarted() override;

private:
    // Borrowed from GameFrameworkEntry, not owned here.
    SoundManager* soundManager = nullptr;
    // Stands for every group other than Music.
    bool isMuteSound = false;
    bool isMuteMusic = false;
    FIELDS(SoundComponent, GameFrameworkComponent)
};
