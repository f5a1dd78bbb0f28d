#pragma once

#include "game/events/merge/trade/MergeActivity_GemMerchant.h"

// A raccoon has found the wedding presents a little early, and gives them back for bouquets.
class MergeActivity_LoveGiftBattle : public MergeActivity_GemMerchant {
public:
    int GetLevelWinCanGetTargetNum(bool isFirstTry, int difficulty) const override;
    bool CheckIsNeedUnlockProp(int propId) const override { return false; } // there is no book
    void OnFirstEnterActivity(MergeMainMenuBase& mainMenu) override;
    MergeEndForms EndForms() const override;
};
