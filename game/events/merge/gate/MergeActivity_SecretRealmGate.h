#pragma once

#include "game/events/merge/period/MergeActivityBase.h"

// Behind the Old Hedge: four gardens, one after the other, and a wishing tree in the last one.
class MergeActivity_SecretRealmGate : public MergeActivityBase {
public:
    int BoardRow() const override;
    int BoardCol() const override;
    bool CheckIsNeedUnlockProp(int propId) const override;
    std::string GetMergeEffectName(int attachmentId) const override;
    void OnStart() override;
    void OnFirstEnterActivity(MergeMainMenuBase& mainMenu) override;
    MergeEndForms EndForms() const override;
    std::vector<ItemData> LeftBehind() const override;
};
