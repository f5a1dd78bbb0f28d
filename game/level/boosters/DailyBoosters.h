#pragma once

#include "game/level/screen/PlinketPanel.h"

#include <vector>

class DaliyWatchAdsPrefab;

// When the rack gets full, the daily advertisement gives one booster of up to three that could help now: once a level.
class DailyBoosters : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnMoved(TotalItemData source) override;
    void OnWin() override { Withdraw(); }
    void OnLose() override { Withdraw(); }

    std::vector<TotalItemData> GetCanUseSkills() const;
    void GetSkillAction(const TotalItemData& type); // the player has chosen: it works at once
    void RecordWatchAds();

private:
    bool IsDue() const;
    void MakeWay();
    void Withdraw();
    std::vector<TotalItemData> BuildCanUseSkillList() const;

    Ref<DaliyWatchAdsPrefab> offer;
};
