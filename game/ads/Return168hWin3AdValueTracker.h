#pragma once

#include "engine/core/DateTime.h"

// What a new player's advertisements were worth in the first week.
class Return168hWin3AdValueTracker {
public:
    static void MarkEligibleAndEnsureT0(DateTime start); // the week begins, unless it has begun
    static void RecordAdPaid(double revenueUsd);
    static DateTime T0();
    static double Revenue();
};
