/*
 * Brings one booster offer when the rack is nearly full and keeps it where it hides next to
 * nothing of the tiles. A move on the board either starts the load or, once the offer exists, a
 * new search for room. A check in each update repeats that search when the boosters' root has
 * shifted. The search takes the first free corner and tells the offer whether there was one.
 */
#include "game/level/end/DailyBoosterOffer.h"

#include "engine/render/Camera.h"
#include "game/framework/Constant.h"
#include "game/level/tiles/TileItemView.h"
#include "game/rewards/daily/DaliyWatchAdsPrefab.h"

#include <algorithm>

LEVEL_PART(55, DailyBoosterOffer)

void DailyBoosterOffer::OnMoved(TotalItemData)
{
    if (offer)
        FindRoom();
    else if (IsDue())
        Bring();
}

void DailyBoosterOffer::OnUpdate(float)
{
    if (offer && panel.SkillRoot->WorldPosition() != rootPlace) // a banner came or went
        FindRoom();
}

void DailyBoosterOffer::Bring()
{
    panel.InstantiateAsync("DaliyWatchAdsPrefab", panel.SkillRoot.Get(), WhileAlive(this, [this](SceneObject& made) {
                               offer = made.Get<DaliyWatchAdsPrefab>();
                               // Kept before FindRoom moves the offer. It is local to the root, so
                               // Corners can turn it into a world position again after the root
                               // has shifted.
                               ownPlace = offer->LocalPosition();
                               FindRoom();
                               offer->Offer();
                           }));
}

// --- Its place

void DailyBoosterOffer::FindRoom()
{
    rootPlace = panel.SkillRoot->WorldPosition();
    std::vector<Vec2> corners = Corners();
    // find_if takes the first free corner, so a visible offer does not jump while its own spot is
    // clear.
    if (offer->IsActive()) // where it is, it stays if it can
        corners.insert(corners.begin(), offer->WorldPosition().XY());
    const auto free = std::ranges::find_if(corners, [this](Vec2 corner) { return !CoversTiles(corner); });
    offer->SetHasRoom(free != corners.end());
    if (free != corners.end())
        offer->SetWorldPosition(*free);
}

std::vector<Vec2> DailyBoosterOffer::Corners() const
{
    constexpr float Gap = 30 / Camera::UnitsPerWorldUnit;
    const Vec2 own = panel.SkillRoot->ToWorld() * ownPlace.XY();
    // Corners are middles, so half the offer's height is taken off too: its top edge then ends one
    // Gap below the button.
    const float belowRack =
        panel.AddOneTile_Btn->WorldBounds().Bottom() - Gap - offer->Size().y / Camera::UnitsPerWorldUnit / 2;
    // A negated x mirrors a corner across the world's x = 0: {3, -4} becomes {-3, -4}.
    return {own, {-own.x, own.y}, {own.x, belowRack}, {-own.x, belowRack}};
}

bool DailyBoosterOffer::CoversTiles(Vec2 middle) const
{
    constexpr float Bearable = 0.1f; // of a tile
    const Vec2 size = offer->Size() / Camera::UnitsPerWorldUnit;
    const Rect covered(middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y);
    return std::ranges::any_of(panel.PlinketParent->GetAllBelow<TileItemView>(), [&](const TileItemView* tile) {
        const Rect bounds = tile->WorldBounds();
        const Vec2 hidden = bounds.Intersection(covered).Size();
        // For a tile of 1 by 1, an overlap of 0.2 by 0.4 (0.08) is borne, one of 0.3 by 0.4 (0.12)
        // is not.
        return hidden.x * hidden.y > Bearable * bounds.width * bounds.height;
    });
}

bool DailyBoosterOffer::IsDue() const
{
    constexpr int FreeSlots = 2; // or fewer
    // With seven cells, a count of five is due, as 5 + 2 >= 7, and four is not.
    return !Data().IsCalendarChallenge && !Data().IsWatchDaliyAds && panel.IsPlaying() &&
           Data().LevelNum >= Constant::GameConfig::UnlockDailyWatchAdsLevel &&
           PlinketBarUtil::CountChooseTotal(Run().Rack(), true) + FreeSlots >= Run().TileCellNum();
}

void DailyBoosterOffer::Withdraw()
{
    if (offer)
        offer->Withdraw();
}
