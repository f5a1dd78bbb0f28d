#pragma once

#include <string>

// Adds up what ads bring, and reports it in steps of one to ten cents.
struct AdsTaichiRecordManager {
    static void OnAdRevenuePaidEvent(double revenue, const std::string& currencyCode,
                                     bool isAdmob); // AdMob: millionths
    static void OnCloudXAdRevenuePaidEvent(double revenueUsd);

private:
    static void Add(double revenueUsd);
};
