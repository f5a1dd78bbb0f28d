#pragma once

#include "engine/core/Fields.h"
#include "game/framework/PerGame.h"

#include <array>
#include <deque>
#include <string>

// What ads have brought today. A day that is among the best of all players is reported, once for each step.
class AdsPriceRecord {
public:
    struct RecordAdsData {
        int DayNum = 0;
        double TotalAdsValue = 0; // dollars
        int RecordPriceCount = 0;
        std::string RecordAllPriceStr;   // "1:0.012|2:0.004|"
        std::deque<bool> IsSendFirebase; // for each step

        FIELDS(RecordAdsData, void, DayNum, TotalAdsValue, RecordPriceCount, RecordAllPriceStr, IsSendFirebase)
    };

    static RecordAdsData AdsData(); // today's
    static void RecordDailyAdsValue(double revenueUsd);

private:
    static constexpr const char* RecordAdsDataKey = "RecordAdsDataKey";
    static constexpr size_t Steps = 5;

    struct Thresholds {
        std::array<double, Steps> dollars; // read once a run
        Thresholds();
        size_t Reached(double total) const; // how many steps
    };
    static inline PerGame<Thresholds> adsConfig;
};
