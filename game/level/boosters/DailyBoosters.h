#pragma once

#include "game/level/screen/PlinketPanel.h"

#include <vector>

class DaliyWatchAdsPrefab;

// When the rack gets full, the daily advertisement gives one booster of up to three that could help now: once a level.
// The offer stands in a corner without tiles, moves on when some come there, as they do above a banner, and waits
// unseen while there is no such corner.
class DailyBoosters : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnMoved(TotalItemData source) override;
    void OnWin() override { Withdraw(); }
    void OnLose() override { Withdraw(); }
    void OnUpdate(float seconds) override;

    std::vector<TotalItemData> GetCanUseSkills() const;
    void GetSkillAction(const TotalItemData& type); // the player has chosen: it works at once
    void RecordWatchAds();

private:
    bool IsDue() const;
    void FindRoom();
    std::vector<Vec2> Corners() const; // where its middle may lie in the world, its own first
    bool IsInTheWay(Vec2 middle) const;
    void Withdraw();
    std::vector<TotalItemData> BuildCanUseSkillList() const;

    Ref<DaliyWatchAdsPrefab> offer;
    bool isComing = false; // taps may follow in the same frame
    Vec3 ownPlace;         // below the root of the boosters, which makes room for a banner
    Vec3 rootPlace;
};
