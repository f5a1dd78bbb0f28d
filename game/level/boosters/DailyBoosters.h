#pragma once

#include "game/level/screen/PlinketPanel.h"

#include <vector>

// The daily advertisement in a level gives one booster of up to three that could help now.
class DailyBoosters : public LevelPart {
public:
    using LevelPart::LevelPart;

    std::vector<TotalItemData> GetCanUseSkills() const;
    void GetSkillAction(const TotalItemData& type); // the player has chosen: it works at once
    void RecordWatchAds();

private:
    std::vector<TotalItemData> BuildCanUseSkillList() const;
};
