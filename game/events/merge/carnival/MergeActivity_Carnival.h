#pragma once

#include "game/events/merge/period/MergeActivityBase.h"

// The Fair on the Meadow: a board for each day, guests with wishes, and no great prize that could be merged.
class MergeActivity_Carnival : public MergeActivityBase {
public:
    int BoardRow() const override;
    int BoardCol() const override;
    int MaxPropId() const override { return 0; }
    bool CheckIsNeedUnlockProp(int propId) const override;
    void OnStart() override;
    MergeEndForms EndForms() const override;
    std::vector<ItemData> LeftBehind() const override;
};
