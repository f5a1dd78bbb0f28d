#pragma once

#include "engine/core/Geometry.h"

// What the win panel shows. All of it is booked before the panel opens.
struct WinPanelData {
    int coinNum = 0;
    bool isAdsBtn = false; // an advertisement multiplies the coins
    int coinsTimesNum = 0; // by this
    int curLevel = 0;      // the one that was won
    int nowLevel = 0;      // the next one
    Vec3 starVector;       // where in the world the star begins
    int starNum = 1;
    bool isFirstWin = false; // at the first try
};
