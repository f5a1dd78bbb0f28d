#pragma once

#include <string>

// What the season pass reports about itself, each time with the number of the season.
class TilePassUtil {
public:
    static void RecordTilePassPurchase(const std::string& purchaseId);
    static void RecordTilePassCompleted();
    static void RecordLastChancePurchase();
    static void RecordTilePassShow();
    static void RecordTilePassClaim();
};
