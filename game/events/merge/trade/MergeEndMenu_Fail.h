#pragma once

#include "game/events/merge/trade/MergeEndMenu_GemMerchant.h"

// The time was too short for all gifts. What lies on the board is paid when this one has gone.
class MergeEndMenu_Fail : public MergeEndMenu_GemMerchant {
public:
    void OnClose() override;

    FIELDS(MergeEndMenu_Fail, MergeEndMenu_GemMerchant)
};
