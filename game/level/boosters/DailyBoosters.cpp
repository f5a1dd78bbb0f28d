/*
 * Offers a booster for an advertisement when the rack is nearly full, and keeps that offer clear
 * of the board. OnMoved loads it once and later only looks for a new place, as OnUpdate does when
 * the booster root shifts. FindRoom takes the first candidate place that hides too little to
 * matter, or hides the offer. The choice panel asks here for the list of boosters and hands back
 * the one picked.
 */
#include "game/level/boosters/DailyBoosters.h"

#include "engine/render/Camera.h"
#include "engine/render/Image.h"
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
    // Tiles have moved, so the present place may be covered now, or a hidden offer may find room.
    if (offer)
        return FindRoom();
    if (isComing || !IsDue())
        return;
    isComing = true;
    panel.InstantiateAsync("DaliyWatchAdsPrefab", panel.SkillRoot.Get(), WhileAlive(this, [this](SceneObject& made) {
                               isComing = false;
                               offer = made.Get<DaliyWatchAdsPrefab>();
                               offer->SetAsFirstSibling(); // what a booster says lies over it
                               // Read before FindRoom moves the offer, since all four corners are
                               // worked out from it.
                               ownPlace = offer->LocalPosition();
                               FindRoom();
                               offer->Offer();
                           }));
}

bool DailyBoosters::IsDue() const
{
    constexpr int FreeSlots = 2; // or fewer
    // With 7 cells, the offer is due from a count of 5 on, as 5 + 2 reaches 7.
    return !Data().IsCalendarChallenge && !Data().IsWatchDaliyAds && panel.IsPlaying() &&
           Data().LevelNum >= Constant::GameConfig::UnlockDailyWatchAdsLevel &&
           PlinketBarUtil::CountChooseTotal(Run().Rack(), true) + FreeSlots >= Run().TileCellNum();
}

void DailyBoosters::Withdraw()
{
    if (offer)
        offer->Withdraw();
}

// --- Its place

void DailyBoosters::OnUpdate(float)
{
    if (offer && panel.SkillRoot->WorldPosition() != rootPlace) // a banner came or went
        FindRoom();
}

// Needs a loaded offer. Remembers the root's position, so that OnUpdate calls again only after a
// further shift.
void DailyBoosters::FindRoom()
{
    rootPlace = panel.SkillRoot->WorldPosition();
    std::vector<Vec2> corners = Corners();
    // A hidden offer has no place to defend and starts with its own corner.
    if (offer->IsActive()) // where it is, it stays if it can
        corners.insert(corners.begin(), offer->WorldPosition().XY());
    const auto free = std::ranges::find_if(corners, [this](Vec2 corner) { return !IsInTheWay(corner); });
    offer->SetHasRoom(free != corners.end());
    if (free != corners.end())
        offer->SetWorldPosition(*free);
}

std::vector<Vec2> DailyBoosters::Corners() const
{
    constexpr float Gap = 30 / Camera::UnitsPerWorldUnit;
    // Converted anew each time, so the corner follows the root when that moves.
    const Vec2 own = panel.SkillRoot->ToWorld() * ownPlace.XY();
    // The offer is placed by its middle, hence half its height: with the button's lower edge at 2,
    // a gap of 0.3 and a height of 1, the middle lies at 1.2.
    const float belowRack =
        panel.AddOneTile_Btn->WorldBounds().Bottom() - Gap - offer->Size().y / Camera::UnitsPerWorldUnit / 2;
    // The other side is the mirror image at x = 0, the middle of the world.
    return {own, {-own.x, own.y}, {own.x, belowRack}, {-own.x, belowRack}};
}

// Of tiles, of the robot that can be sent to work, and of what events count there.
bool DailyBoosters::IsInTheWay(Vec2 middle) const
{
    constexpr float Bearable = 0.1f; // of each
    const Vec2 size = offer->Size() / Camera::UnitsPerWorldUnit;
    const Rect covered(middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y);
    const auto isHidden = [&covered](const auto* thing) {
        const Rect bounds = thing->WorldBounds();
        const Vec2 hidden = bounds.Intersection(covered).Size();
        // Measured against the thing's own area: of a 1 by 1 tile, 0.2 by 0.4 hidden is 0.08 and
        // bearable, 0.3 by 0.4 is 0.12 and in the way.
        return hidden.x * hidden.y > Bearable * bounds.width * bounds.height;
    };
    return std::ranges::any_of(panel.PlinketParent->GetAllBelow<TileItemView>(), isHidden) ||
           std::ranges::any_of(panel.gameVacuumCleaner->GetAllBelow<Image>(), isHidden) ||
           std::ranges::any_of(panel.activityParent->GetAllBelow<Image>(), isHidden);
}

// --- The choice

std::vector<TotalItemData> DailyBoosters::GetCanUseSkills() const
{
    constexpr size_t Most = 3;
    std::vector<TotalItemData> skills = BuildCanUseSkillList();
    // One leaves the list per round, so five candidates take two rounds; three or fewer stay as
    // they are.
    while (skills.size() > Most)
        Dice().Take(skills);
    return skills;
}

std::vector<TotalItemData> DailyBoosters::BuildCanUseSkillList() const
{
    std::vector<TotalItemData> skills;
    // The extra slot is no button of the bar, so it is added by hand while the run has not used
    // it.
    if (!Run().IsUseAddSkill())
        skills.push_back(TotalItemData::Prop_AddOneStep);
    for (const Ref<SkillItem>& skill : Get<BoosterBar>().Skills())
        if (skill->IsCanUse())
            skills.push_back(skill->GetTotalItemType());
    return skills;
}

// Boosters of the bar go as gifts: they cost nothing, and land in the stock if they cannot work at
// this moment.
void DailyBoosters::GetSkillAction(const TotalItemData& type)
{
    if (type == TotalItemData::Prop_AddOneStep)
        Get<ExtraSlot>().ShowAddOneStepSkill();
    else
        Get<BoosterUse>().UseGift(type);
}

void DailyBoosters::RecordWatchAds()
{
    // IsDue reads this flag, so no further offer falls due in this level.
    Data().IsWatchDaliyAds = true;
    Get<BoosterBar>().RefreshSkillItemState();
}
