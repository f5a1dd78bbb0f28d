/*
 * Compares the running engine version with the one in the preferences and clears the cache when
 * they differ. The new version is written only after the clearing has succeeded, so the order of
 * these steps must stay. An empty stored version also differs, so the first start clears too.
 */
#include "game/framework/device/AnviloVersionAbCacheGuard.h"

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "game/framework/Log.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "services/content/ContentDelivery.h"

#include <filesystem>

bool AnviloVersionAbCacheGuard::CheckAndClearAbCacheIfAnviloVersionChanged()
{
    const std::string version = Device::Get().facts.engineVersion;
    if (version.empty()) {
        Log::Warning("[AnviloVersionAbCacheGuard] anviloVersion empty, skip.");
        return false;
    }
    const std::string stored = PlayerPrefsPro::GetString(PrefKey);
    // Preferences out of reach cannot tell which version ran last, so the cache is left alone.
    if (stored == version || Preferences::Get().AreOutOfReach())
        return false;
    const std::string change =
        "[AnviloVersionAbCacheGuard] AnviloVersion changed: '" + stored + "' -> '" + version + "', clear AB cache.";
    stored.empty() ? Log::Info(change) : Log::Warning(change); // the first start is no change
    if (!ClearLocalAbCache())
        return false; // the next start tries again
    PlayerPrefsPro::SetString(PrefKey, version);
    // Written at once, so that a game cut off soon afterwards does not clear the cache again for
    // the same change.
    PlayerPrefsPro::SaveImmediate();
    return true;
}

bool AnviloVersionAbCacheGuard::ClearLocalAbCache()
{
    if (ContentDelivery::Exists()) // it may use some of them already
        for (const BundleInfo& bundle : Assets::Get().Catalog().bundles)
            ContentDelivery::Get().ClearCache(bundle.name);
    try {
        // Deletes everything inside the cache folder, not just bundles, but keeps the folder. A
        // folder that does not exist throws here as well and so counts as a failure.
        for (const auto& entry : std::filesystem::directory_iterator(Device::Get().cacheFolder))
            std::filesystem::remove_all(entry.path());
        return true;
    } catch (const std::filesystem::filesystem_error&) {
        Log::Warning("[AnviloVersionAbCacheGuard] remove_all failed.");
        return false;
    }
}
