#include "game/level/boosters/DailyBoosters.h"

#include "game/framework/Constant.h"
#include "game/framework/Dice.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/boosters/DaliyWatchAdsPrefab.h"
#include "game/level/boosters/ExtraSlot.h"
#include "game/level/model/rules/board/PlinketBarUtil.h"
#include "game/level/tiles/TileItemView.h"

#include <algorithm>

LEVEL_PART(50, DailyBoosters)

// --- The offer

void DailyBoosters::OnMoved(TotalItemData)
{
    if (offer || !IsDue())
        return;
    panel.InstantiateAsync("DaliyWatchAdsPrefab", panel.SkillRoot.Get(), WhileAlive(this, [this](SceneObject& made) {
                               offer = made.Get<DaliyWatchAdsPrefab>();
                               MakeWay();
                               offer->Offer();
                           }));
}

bool DailyBoosters::IsDue() const
{
    constexpr int FreeSlots = 2; // or fewer
    return !Data().IsCalendarChallenge && !Data().IsWatchDaliyAds && panel.IsPlaying() &&
           Data().LevelNum >= Constant::GameConfig::UnlockDailyWatchAdsLevel &&
           PlinketBarUtil::CountChooseTotal(Run().Rack(), true) + FreeSlots >= Run().TileCellNum();
}

// To the corner where it covers the fewest tiles.
void DailyBoosters::MakeWay()
{
    constexpr float Gap = 50;
    const Rect drawn = offer->WorldBounds();
    const float belowRack = panel.AddOneTile_Btn->WorldBounds().Bottom() - Gap - drawn.height;
    const std::vector<TileItemView*> tiles = panel.PlinketParent->GetAllBelow<TileItemView>();
    const auto coveredAt = [&](Vec2 corner) {
        float area = 0;
        for (const TileItemView* tile : tiles) {
            const Vec2 covered =
                tile->WorldBounds().Intersection({corner.x, corner.y, drawn.width, drawn.height}).Size();
            area += covered.x * covered.y;
        }
        return area;
    };
    const float otherSide = -drawn.Right();
    const std::array<Vec2, 4> corners{drawn.Min(), Vec2(otherSide, drawn.y), Vec2(drawn.x, belowRack),
                                      Vec2(otherSide, belowRack)};
    const Vec2 way = *std::ranges::min_element(corners, {}, coveredAt) - drawn.Min();
    offer->SetWorldPosition(offer->WorldPosition() + Vec3(way.x, way.y, 0));
}

void DailyBoosters::Withdraw()
{
    if (offer)
        offer->Withdraw();
}

// --- The choice

std::vector<TotalItemData> DailyBoosters::GetCanUseSkills() const
{
    constexpr size_t Most = 3;
    std::vector<TotalItemData> skills = BuildCanUseSkillList();
    while (skills.size() > Most)
        Dice().Take(skills);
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
        Get<BoosterUse>().UseGift(type);
}

void DailyBoosters::RecordWatchAds()
{
    Data().IsWatchDaliyAds = true;
    Get<BoosterBar>().RefreshSkillItemState();
}
