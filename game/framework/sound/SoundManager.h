#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/sound/SoundGroup.h"

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

// The module behind the sound component. A request has its number at once; its sound may still have to be loaded, and
// is dropped when it is stopped before that.
class SoundManager : public GameFrameworkModule {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

    int SoundGroupCount() const { return static_cast<int>(soundGroups.size()); }
    SoundGroup* GetSoundGroup(const std::string& groupName) const;
    std::vector<SoundGroup*> GetAllSoundGroups() const;
    bool AddSoundGroup(const std::string& groupName, bool avoidBeingReplacedBySamePriority, bool mute, float volume,
                       int agentCount);

    void PreloadSounds(); // those that stay for the whole run
    int PlaySound(const std::string& soundName, const std::string& groupName,
                  const PlaySoundParams& params); // 0: refused
    bool IsLoadingSound(int serialId) const { return soundsBeingLoaded.contains(serialId); }
    std::vector<int> GetAllLoadingSoundSerialIds() const;
    bool StopSound(int serialId, float fadeOutSeconds);
    void StopAllLoadedSound(float fadeOutSeconds);
    void StopAllLoadingSounds();
    void PauseSound(int serialId, float fadeOutSeconds);
    void ResumeSound(int serialId, float fadeInSeconds);
    void ForbidSound(const std::string& soundName, bool forbid);

    Event<const std::string&> Began; // a sound, by its name

private:
    using Clip = std::shared_ptr<const AudioClip>;

    const std::set<std::string>& Residents();
    SoundAgent* FindAgent(int serialId) const;
    void TakeClip(int serialId, const std::string& soundName, const std::string& groupName,
                  const PlaySoundParams& params, const Clip& clip);

    std::map<std::string, std::unique_ptr<SoundGroup>> soundGroups;
    std::map<int, AssetHandle> soundsBeingLoaded;
    std::set<std::string> begunInFrame;
    std::set<std::string> forbidSoundsList;
    std::map<std::string, Clip> residentClips;
    std::set<std::string> residentNames;
    bool areResidentsRead = false;
    int serialId = 0;
};
