#pragma once

#include "game/events/merge/period/MergeActivityBase.h"

// An event whose board goes on for ever.
class MergeActivity_Scroll : public MergeActivityBase {
public:
    int BoardRow() const override;
    bool CheckIsNeedUnlockProp(int propId) const override;
    bool IsInReach(const SavedProp& prop) const override;
    void OnStart() override;
    MergeEndForms EndForms() const override;
};
