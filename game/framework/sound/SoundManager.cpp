/*
 * Turns a request for a sound by name into a clip played by an agent of a group. PlaySound refuses
 * or gives a number, the clip comes from the resident ones or from an asynchronous load, and
 * TakeClip hands it to an agent. Until then the number stands in soundsBeingLoaded, and taking it
 * out there is how a request is cancelled. StopSound looks there first and then among the agents;
 * pausing and resuming look only among the agents.
 */
#include "game/framework/sound/SoundManager.h"

#include "engine/core/Json.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/resources/ResourceComponent.h"

MODULE(SoundManager)

void SoundManager::Update(float elapseSeconds, float)
{
    // Starts a new frame for TakeClip: from here on a sound of the same name may begin again.
    begunInFrame.clear();
    for (const auto& [name, group] : soundGroups)
        group->Update(elapseSeconds);
}

void SoundManager::Shutdown()
{
    // With the entries gone, a clip that still arrives is ignored by TakeClip.
    soundsBeingLoaded.clear();
    soundGroups.clear();
    forbidSoundsList.clear();
    residentClips.clear();
}

SoundGroup* SoundManager::GetSoundGroup(const std::string& groupName) const
{
    // An empty name is the caller's mistake and throws, while an unknown one is answered with
    // null.
    if (groupName.empty())
        throw std::invalid_argument("Sound group name is invalid.");
    auto found = soundGroups.find(groupName);
    return found == soundGroups.end() ? nullptr : found->second.get();
}

std::vector<SoundGroup*> SoundManager::GetAllSoundGroups() const
{
    std::vector<SoundGroup*> groups;
    for (const auto& [name, group] : soundGroups)
        groups.push_back(group.get());
    return groups;
}

bool SoundManager::AddSoundGroup(const std::string& groupName, bool avoidBeingReplacedBySamePriority, bool mute,
                                 float volume, int agentCount)
{
    // The group that is there stays as it is, with its agents and what they play.
    if (GetSoundGroup(groupName)) {
        Log::Warning("Already have sound group: {0}", groupName);
        return false;
    }
    soundGroups[groupName] =
        std::make_unique<SoundGroup>(groupName, avoidBeingReplacedBySamePriority, mute, volume, agentCount);
    return true;
}

const std::set<std::string>& SoundManager::Residents()
{
    // The flag is set before the reading, so the list is read once, even when it turns out empty
    // or broken.
    if (std::exchange(areResidentsRead, true))
        return residentNames;
    std::vector<std::string> names;
    std::string text = GameManager::Resource().LoadAsset<std::string>("NoUnloadSounds");
    std::string error;
    // An empty text means no residents and is not reported.
    if (!text.empty() && !FromJson(names, text, &error))
        Log::Error("NoUnloadSounds: " + error);
    residentNames = {names.begin(), names.end()};
    return residentNames;
}

// A clip that PlaySound has loaded in the meantime is kept, as emplace does not overwrite.
void SoundManager::PreloadSounds()
{
    for (const std::string& name : Residents())
        if (!name.empty() && !residentClips.contains(name))
            GameManager::Resource().LoadAssetAsync<Clip>(
                name, [this, name](const Clip& clip) { residentClips.emplace(name, clip); });
}

int SoundManager::PlaySound(const std::string& soundName, const std::string& groupName, const PlaySoundParams& params)
{
    if (soundName.empty() || forbidSoundsList.contains(soundName))
        return 0;
    SoundGroup* group = GetSoundGroup(groupName);
    if (!group) {
        Log::Warning("Sound group '{0}' is not exist.", groupName);
        return 0;
    }
    // Asked now, so that nothing is loaded in vain. The agents may still fill up during the load,
    // and then Choose decides by priority.
    if (!group->HasAvailableSoundAgent())
        return 0;
    // Counted only for accepted requests and from 1, which leaves 0 free to mean refused.
    const int id = ++serialId;
    if (Residents().contains(soundName)) {
        // A reference into the map, so that a clip loaded here is still there the next time.
        Clip& clip = residentClips[soundName];
        if (!clip)
            clip = GameManager::Resource().LoadAsset<Clip>(soundName);
        // TakeClip goes on only if the number has an entry. The empty handle tells it that there
        // is nothing to release, as the clip stays resident.
        soundsBeingLoaded[id] = {};
        TakeClip(id, soundName, groupName, params, clip);
        return id;
    }
    // The callbacks may run after this method has returned, so they hold copies of the names and
    // params, not references.
    soundsBeingLoaded[id] = GameManager::Resource().LoadAssetAsync<Clip>(
        soundName, [=, this](const Clip& clip) { TakeClip(id, soundName, groupName, params, clip); },
        [=, this](LoadResourceStatus status, const std::string& message) {
            // Any status but AssetRelease is logged as an error. The entry goes in either case,
            // and erasing one that StopSound has already taken out does nothing.
            if (status != LoadResourceStatus::AssetRelease)
                Log::Error("Load audioClip " + soundName + " From asset is null！：Error is :" + message);
            soundsBeingLoaded.erase(id);
        });
    return id;
}

void SoundManager::TakeClip(int id, const std::string& soundName, const std::string& groupName,
                            const PlaySoundParams& params, const Clip& clip)
{
    auto loading = soundsBeingLoaded.find(id);
    if (loading == soundsBeingLoaded.end())
        return; // stopped meanwhile
    // Copied out first, because the erase ends the iterator.
    AssetHandle handle = loading->second;
    soundsBeingLoaded.erase(loading);
    // Of copies that begin at once one is heard, as when six new cards shine: together they were only too loud.
    const bool isCopy = !params.loop && begunInFrame.contains(soundName);
    SoundGroup* group = GetSoundGroup(groupName);
    SoundAgent* agent = clip && group && !isCopy ? group->Choose(params.priority) : nullptr;
    if (agent) {
        // The handle goes to the agent along with the clip; where no agent takes the sound, it is
        // released below.
        agent->Play(id, clip, handle, params);
        // Noted only once the sound plays, so a request that found no agent does not hold back the
        // next of its name. Of six in one frame the first plays, and the other five are let go
        // without a warning.
        begunInFrame.insert(soundName);
        // For a resident sound this is raised before PlaySound has returned, so listeners run
        // before the caller has the number.
        Began(soundName);
        return;
    }
    if (clip && !isCopy)
        Log::Warning("Sound Ignored Due To Low Priority");
    if (handle.IsValid())
        GameManager::Resource().Release(handle);
}

std::vector<int> SoundManager::GetAllLoadingSoundSerialIds() const
{
    std::vector<int> ids;
    for (const auto& [id, handle] : soundsBeingLoaded)
        ids.push_back(id);
    return ids;
}

SoundAgent* SoundManager::FindAgent(int id) const
{
    for (const auto& [name, group] : soundGroups)
        if (SoundAgent* agent = group->Find(id))
            return agent;
    return nullptr;
}

bool SoundManager::StopSound(int id, float fadeOutSeconds)
{
    // A resident sound's entry is gone before PlaySound returns, so a handle found here belongs to
    // a load.
    if (auto loading = soundsBeingLoaded.find(id); loading != soundsBeingLoaded.end()) {
        AssetHandle handle = loading->second;
        // Taken out before the release, so that a callback set off by it finds no request.
        soundsBeingLoaded.erase(loading);
        GameManager::Resource().Release(handle);
        return true;
    }
    SoundAgent* agent = FindAgent(id);
    if (agent)
        agent->Stop(fadeOutSeconds);
    return agent;
}

void SoundManager::StopAllLoadedSound(float fadeOutSeconds)
{
    for (const auto& [name, group] : soundGroups)
        group->StopAllLoadedSounds(fadeOutSeconds);
}

void SoundManager::StopAllLoadingSounds()
{
    // Goes through a copy of the numbers, since StopSound erases from the map.
    for (int id : GetAllLoadingSoundSerialIds())
        StopSound(id, 0);
}

void SoundManager::PauseSound(int id, float fadeOutSeconds)
{
    // Only a sound that has an agent can be paused; one still being loaded gets the warning.
    if (SoundAgent* agent = FindAgent(id))
        agent->Pause(fadeOutSeconds);
    else
        Log::Warning("Can not find sound '{0}' to pause.", id);
}

void SoundManager::ResumeSound(int id, float fadeInSeconds)
{
    if (SoundAgent* agent = FindAgent(id))
        agent->Resume(fadeInSeconds);
    else
        Log::Warning("Can not find sound '{0}' to resume.", id);
}

void SoundManager::ForbidSound(const std::string& soundName, bool forbid)
{
    // Holds for later requests; sounds already loading or playing go on. Forbidding twice is
    // undone by allowing once, as the set does not count.
    if (forbid)
        forbidSoundsList.insert(soundName);
    else
        forbidSoundsList.erase(soundName);
}
