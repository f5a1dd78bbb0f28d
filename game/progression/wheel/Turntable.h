#pragma once

#include "engine/core/DateTime.h"

#include <vector>

struct ItemData;
struct TurntableReward;

// The rules of the wheel of luck: who may spin when, what for, and what it brings. The prize is the player's with the
// spin, in the step that takes what it costs; the wheel only shows it.
class Turntable {
public:
    enum class Payment { Free, Ad, Coins };

    static bool IsOpen(); // there is a wheel at all
    static bool IsFree(); // once a day
    static bool HasAdSpins();
    static bool IsAdSpinDue(); // the pause after the last one is over
    static bool CanWatchAd();  // and one is at hand
    static DateTime NextAdSpin();
    static bool IsForCoins(); // whether such spins are offered at all
    static int CoinPrice();

    static const TurntableReward* Spin(Payment payment); // null: that does not go now, and nothing was taken
    static std::vector<ItemData> PrizesOf(const TurntableReward& field);

private:
    static bool IsPossible(Payment payment);
    static void Pay(Payment payment);
    static const TurntableReward* Draw();
};
