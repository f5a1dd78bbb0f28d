#include "game/level/boosters/DailyBoosters.h"

#include "game/framework/Dice.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/boosters/ExtraSlot.h"

LEVEL_PART(50, DailyBoosters)

std::vector<TotalItemData> DailyBoosters::GetCanUseSkills() const
{
    constexpr size_t Most = 3;
    std::vector<TotalItemData> skills = BuildCanUseSkillList();
    while (skills.size() > Most)
        skills.erase(skills.begin() + Dice().Range(0, static_cast<int>(skills.size())));
    return skills;
}

std::vector<TotalItemData> DailyBoosters::BuildCanUseSkillList() const
{
    std::vector<TotalItemData> skills;
    if (!Run().IsUseAddSkill())
        skills.push_back(TotalItemData::Prop_AddOneStep);
    for (const Ref<SkillItem>& skill : Get<BoosterBar>().Skills())
        if (skill->IsCanUse())
            skills.push_back(skill->GetTotalItemType());
    return skills;
}

void DailyBoosters::GetSkillAction(const TotalItemData& type)
{
    if (type == TotalItemData::Prop_AddOneStep)
        Get<ExtraSlot>().ShowAddOneStepSkill();
    else
        Get<BoosterUse>().UseForNothing(type);
}

void DailyBoosters::RecordWatchAds()
{
    Data().IsWatchDaliyAds = true;
    Get<BoosterBar>().RefreshSkillItemState();
}
