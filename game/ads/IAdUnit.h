#pragma once

#include "game/ads/AdsIdModel.h"

#include <cstdint>

// One format of ads from one network.
class IAdUnit {
public:
    virtual ~IAdUnit() = default;
    virtual bool IsLoaded() = 0;                        // may find that the ad has grown old, and load another
    virtual void LoadAd(const AdsIdList& ids) = 0;      // null: the ids it has
    virtual bool Show(const std::string& userData) = 0; // true: it is on its way
    virtual void Dispose() = 0;
    virtual int64_t GetPrice() const = 0; // millionths of a dollar for one view, -1 when unknown
};
