/*
 * Lists the ad formats by which units are made and loaded.
 */
#pragma once

#include "engine/core/Enums.h"

ENUM(AdsType, Banner, Interstitial, Reward, NativeInterstitial, NativeReward, NativeAppOpen)
