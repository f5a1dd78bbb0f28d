#pragma once

#include "game/events/merge/period/MergeActivityBase.h"

// What the tide left: boxes are pickaxes, and things come out of the ground.
class MergeActivity_BeachAdventure : public MergeActivityBase {
public:
    int BoardRow() const override { return 8; }
    bool CheckIsNeedUnlockProp(int propId) const override; // what stands in the book
    void OnStart() override;
    void OnFirstEnterActivity(MergeMainMenuBase& mainMenu) override;
    MergeEndForms EndForms() const override;
    std::vector<ItemData> LeftBehind() const override;
    std::vector<ItemData> GreatPrize() const override; // the greatest there is, every time
};
