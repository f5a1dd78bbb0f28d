#pragma once

#include "engine/core/Current.h"

#include <string>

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
