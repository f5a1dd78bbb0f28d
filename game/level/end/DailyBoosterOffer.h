#pragma once

#include "game/level/screen/PlinketPanel.h"

#include <vector>

class DaliyWatchAdsPrefab;

// Offers a booster of the player's choice when the rack gets full, once a level. It stands in a corner that is free of
// tiles, moves on when some come there, as they do above a banner, and waits unseen while there is no such corner.
class DailyBoosterOffer : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnMoved(TotalItemData source) override;
    void OnWin() override { Withdraw(); }
    void OnLose() override { Withdraw(); }
    void OnUpdate(float seconds) override;

private:
    bool IsDue() const;
    void Bring();
    void FindRoom();
    std::vector<Vec2> Corners() const; // where its middle may lie in the world, its own first
    bool CoversTiles(Vec2 middle) const;
    void Withdraw();

    Ref<DaliyWatchAdsPrefab> offer;
    Vec3 ownPlace; // below the root of the boosters, which makes room for a banner
    Vec3 rootPlace;
};
