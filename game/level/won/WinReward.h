#pragma once

#include <string>

// One thing that a won level gave, as the win panel shows it.
struct WinReward {
    std::string spriteKey;
    int baseNum = 0; // 0: there was none
    int endNum = 0;  // twice as much at the first try

    bool IsDoubled() const { return baseNum < endNum; }
};
