#pragma once

#include "engine/core/Current.h"

#include <string>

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
