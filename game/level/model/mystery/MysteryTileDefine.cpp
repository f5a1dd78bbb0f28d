/*
 * Settles whether mystery tiles are in play: an override stored on the device wins, and without
 * one RemoteConfig answers, with true as its default. IsFeatureEnabled and the toggle rest on
 * GetLocalOverride, which also writes when it finds only the old key set. Apart from that, mystery
 * attachments are stripped from level data and sound names are turned into sounds.
 */
#include "game/level/model/mystery/MysteryTileDefine.h"

#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/rules/deal/PlinketDeal.h"

bool MysteryTileDefine::IsFeatureEnabled()
{
    const int local = GetLocalOverride();
    return local == LocalFollowRemote ? RemoteConfig::Bool(RemoteEnableKey, true) : local == LocalForceOn;
}

int MysteryTileDefine::GetLocalOverride()
{
    // The new key wins over the old one, which counts only when it holds 1.
    if (!PlayerPrefsPro::HasKey(LocalOverridePrefsKey) && PlayerPrefsPro::GetInt(LegacyForceOpenPrefsKey) == 1) {
        SetLocalOverride(LocalForceOn);
        PlayerPrefsPro::SaveImmediate();
    }
    return PlayerPrefsPro::GetInt(LocalOverridePrefsKey, LocalFollowRemote);
}

void MysteryTileDefine::SetLocalOverride(int value)
{
    PlayerPrefsPro::SetInt(LocalOverridePrefsKey, value);
    PlayerPrefsPro::DeleteKey(LegacyForceOpenPrefsKey);
}

void MysteryTileDefine::ToggleLocalFeatureEnabled()
{
    // Pins the opposite of what applies now: a device that followed an enabled remote value gets
    // LocalForceOff. Only ClearLocalOverride leads back to having no override stored.
    SetLocalOverride(IsFeatureEnabled() ? LocalForceOff : LocalForceOn);
}

void MysteryTileDefine::ClearLocalOverride()
{
    if (!PlayerPrefsPro::HasKey(LocalOverridePrefsKey) && !PlayerPrefsPro::HasKey(LegacyForceOpenPrefsKey))
        return;
    PlayerPrefsPro::DeleteKey(LocalOverridePrefsKey);
    // A 1 left under this key would become LocalForceOn at the next read.
    PlayerPrefsPro::DeleteKey(LegacyForceOpenPrefsKey);
    PlayerPrefsPro::SaveImmediate();
}

void MysteryTileRuntimeRule::StripMysteryAttaches(Plinket_LevelData& level)
{
    PlinketUtil::Strip(level, Attach::Mystery);
}

void MysteryTileAudio::Play(const std::string& logicalKey)
{
    static const std::map<std::string, SoundType> sounds{{"Mystery_Click", SoundType::SFX_ClickTile_new},
                                                         {"Mystery_Reveal", SoundType::SFX_ClickTile_pop},
                                                         {"Mystery_Break", SoundType::SFX_MysteryTile_Break},
                                                         {"Mystery_Guide_Show", SoundType::SFX_UI_open}};
    const auto sound = sounds.find(logicalKey);
    if (sound == sounds.end())
        Log::Warning("[MysteryTileAudio] unknown key={0}", logicalKey);
    // An unknown key still gives a plain click.
    SoundExtension::PlayAudio(sound == sounds.end() ? SoundType::SFX_Click : sound->second);
}
