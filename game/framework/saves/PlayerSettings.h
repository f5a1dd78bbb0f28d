#pragma once

#include "engine/core/Current.h"

#include <string>
#include <utility>
#include <vector>

// What the framework needs to know of the player. The player data component answers; before it exists, and in tests
// without it, the usual answers hold.
class IPlayerSettings : public Current<IPlayerSettings> {
public:
    virtual bool MusicMuted() const = 0;
    virtual bool AudioMuted() const = 0;
    virtual bool ShakeMuted() const = 0;
    virtual std::string Language() const = 0;
    virtual int NowLevel() const = 0;

protected:
    IPlayerSettings() = default;
    ~IPlayerSettings() = default;
};

// Values that the makers can change from afar, each with the value it has without them.
class IRemoteConfig : public Current<IRemoteConfig> {
public:
    virtual bool GetBool(const std::string& key, bool fallback) const = 0;

    static bool Bool(const std::string& key, bool fallback)
    {
        return Exists() ? Get().GetBool(key, fallback) : fallback;
    }

protected:
    IRemoteConfig() = default;
    ~IRemoteConfig() = default;
};

// Counts what players do, by the name of an event and what belongs to it.
class IAnalytics : public Current<IAnalytics> {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;
    virtual void RecordMessageByEvent(const std::string& event, const Parameters& parameters) = 0;

    static void Record(const std::string& event, const Parameters& parameters = {})
    {
        if (Exists())
            Get().RecordMessageByEvent(event, parameters);
    }

protected:
    IAnalytics() = default;
    ~IAnalytics() = default;
};
