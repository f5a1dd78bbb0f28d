/*
 * Caches a flag stored as an int, together with the answer that holds when none is stored. Reload
 * only marks the cache as stale; the next Value reads again.
 */
#include "game/framework/saves/TriRef.h"

#include "game/framework/saves/PlayerPrefsPro.h"

#include <utility>

TriRef::TriRef(std::string key, std::function<bool()> fallback, Action onChanged)
    : key(std::move(key)), fallback(std::move(fallback)), onChanged(std::move(onChanged))
{
}

std::optional<bool> TriRef::Value()
{
    if (!std::exchange(isLoaded, true)) {
        int stored = PlayerPrefsPro::GetInt(key, -1);
        // A missing key reads as -1 and means undecided; 1 is true, 0 false.
        value = stored < 0 ? std::nullopt : std::optional(stored == 1);
    }
    return value;
}

void TriRef::SetValue(std::optional<bool> newValue)
{
    if (Value() == newValue)
        return;
    if (newValue)
        PlayerPrefsPro::SetInt(key, *newValue);
    else
        PlayerPrefsPro::DeleteKey(key);
    // DeleteKey may have reloaded this very flag and cleared the mark.
    isLoaded = true;
    value = newValue;
    effective.reset();
    if (onChanged)
        onChanged();
}

bool TriRef::Effective()
{
    // The fallback is asked even if a value is stored.
    if (!effective)
        effective = Value().value_or(Fallback());
    return *effective;
}

void TriRef::RefreshFallback()
{
    if (!Value())
        effective.reset();
}

void TriRef::Reload()
{
    isLoaded = false;
    effective.reset();
}
