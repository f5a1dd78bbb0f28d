#pragma once

#include "game/ads/value/AdsLongTermEcpm.h"

// The trace of ads that are worth more than others.
struct HighValueAdLog {
    static constexpr const char* Tag = "[HighValueAd]";

    static void Sample(AdEcpmCategory category, double sampleEcpmUsd);
    static void DecisionIfChanged(AdEcpmCategory category, double adEcpmUsd, double thresholdEcpmUsd, bool result);
    static const char* CatOf(AdEcpmCategory category);
};
