/*
 * Empties the cache folder when the engine version differs from the one kept in the preferences.
 * The new version is stored only after ClearLocalAbCache has answered true, and only then does the
 * check answer true as well.
 */
#include "game/framework/AnviloVersionAbCacheGuard.h"

#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "game/framework/PlayerPrefsPro.h"

#include <filesystem>

bool AnviloVersionAbCacheGuard::CheckAndClearAbCacheIfAnviloVersionChanged()
{
    const std::string version = Device::Get().facts.engineVersion;
    if (version.empty()) {
        LogWarning("[AnviloVersionAbCacheGuard] anviloVersion empty, skip.");
        return false;
    }
    const std::string stored = PlayerPrefsPro::GetString(PrefKey);
    if (stored == version)
        return false;
    LogWarning("[AnviloVersionAbCacheGuard] AnviloVersion changed: '" + stored + "' -> '" + version +
               "', clear AB cache.");
    if (!ClearLocalAbCache())
        return false; // the next start tries again
    PlayerPrefsPro::SetString(PrefKey, version);
    // Saved at once: if the process ended before the version was written, the next start would
    // clear the cache again.
    PlayerPrefsPro::SaveImmediate();
    return true;
}

bool AnviloVersionAbCacheGuard::ClearLocalAbCache()
{
    const std::filesystem::path cache = Device::Get().cacheFolder;
    std::error_code error;
    // Removes the entries one by one, so the folder itself stays.
    for (const auto& entry : std::filesystem::directory_iterator(cache, error))
        std::filesystem::remove_all(entry.path(), error);
    if (error)
        LogWarning("[AnviloVersionAbCacheGuard] remove_all failed.");
    return !error;
}
