#pragma once

// Empties the cache of downloaded bundles once after the engine changed: what an older engine stored is not used again.
class AnviloVersionAbCacheGuard {
public:
    static bool CheckAndClearAbCacheIfAnviloVersionChanged(); // true: it was emptied
    static bool ClearLocalAbCache();

private:
    static constexpr const char* PrefKey = "LastAnviloVersion";
};
