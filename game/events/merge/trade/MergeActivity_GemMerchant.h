#pragma once

#include "game/events/merge/period/MergeActivityBase.h"

// An event with a partner who trades. It is over when he wants nothing more; then the player may stay and open the
// gifts until the time is up.
class MergeActivity_GemMerchant : public MergeActivityBase {
public:
    bool CheckActivityIsComplete() const override;
    bool MayWinnerStay() const override { return true; }
    bool CheckIsNeedUnlockProp(int propId) const override;
    void OnFirstEnterActivity(MergeMainMenuBase& mainMenu) override;
    MergeEndForms EndForms() const override;
};
