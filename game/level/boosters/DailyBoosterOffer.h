#pragma once

#include "game/level/screen/PlinketPanel.h"

class DaliyWatchAdsPrefab;

// Offers a booster of the player's choice when the rack gets full, once a level.
class DailyBoosterOffer : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnMoved(TotalItemData source) override;
    void OnWin() override { Withdraw(); }
    void OnLose() override { Withdraw(); }

private:
    bool IsDue() const;
    void Withdraw();

    Ref<DaliyWatchAdsPrefab> offer;
};
