#pragma once

#include "engine/core/Enums.h"

#include <optional>
#include <string>

// The families of price ladders, each with one for interstitials and one for rewarded ads.
ENUM(KvGroupSet, Default, iLar, iLar2, CloudX)

// A rung of a ladder: the price that a request asks for, and how it says so.
struct KVGroupInfo {
    int Index = 0; // from the dearest
    std::string Key;
    std::string Value;
    std::string AdsId;
    float TargetEcpm = 0; // dollars for a thousand views
};

using KVGroup = std::optional<KVGroupInfo>; // none: the request names no price
