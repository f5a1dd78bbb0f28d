#pragma once

#include "engine/core/Registry.h"

#include <functional>

struct PlinketPanelData;

// Everywhere that a won level counts: the player's progress, objectives, events, the piggy bank, what the makers want
// to know. All of it is stored in one go, before anything is shown, so that nobody loses a win by leaving too early.
class WinBooking {
public:
    static void Book(const PlinketPanelData& data);
    static void BookChallenge(const PlinketPanelData& data); // of the calendar
    static constexpr const char* IsFirstWinNode = "WellDoneIsFirstWin";

    // Events that count wins add themselves. They hear of each while the player still stands in its level:
    //
    //     REGISTER(WinBooking::Witnesses, 20, BalloonRiseModel, [](const PlinketPanelData& level) { … })
    static inline Registry<std::function<void(const PlinketPanelData& level)>> Witnesses;

private:
    static void Report(int level, const PlinketPanelData& data);
    static void CountForObjectives(int level);
    static void Advance();
};
