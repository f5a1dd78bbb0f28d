#pragma once

#include "game/events/merge/data/MergeTheme.h"

// How the partner of a theme trades. What he asks for and what he gives stands in "MerchantInventoryData" and
// "MerchantRewardData".
struct DRTradePartner {
    static constexpr const char* File = "TradePartners";
    MergeTheme Theme = MergeTheme::GemMerchant;
    int FirstGift = 0;         // of the first stage; the others follow it
    bool RoundsUp = false;     // the last two percent of a stage are a present
    bool PaysLastPart = false; // of a stage, too, although the gift comes with it

    FIELDS(DRTradePartner, void, Theme, FirstGift, RoundsUp, PaysLastPart)
};
