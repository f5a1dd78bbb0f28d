#pragma once

#include <string>

// What is known of an ad's worth when it is loaded.
struct AdLoadRevenueInfo {
    double PriceUsd = 0; // for one view; 0: unknown
    std::string Currency;
    std::string Precision = "UNKNOWN";
    std::string RawValue; // as the network wrote it
    bool HasAdValueString = false;
    bool HasResponseInfo = false;

    double EcpmUsd() const { return PriceUsd * 1000; }
};
