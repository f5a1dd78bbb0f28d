#pragma once

// More coins for an ad that is worth more than others.
struct HighValueCoinBoost {
    static bool TryBoost(int& coinMultiple); // true: it was offered; the multiple never falls
};
