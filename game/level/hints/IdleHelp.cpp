/*
 * Looks at the pointer in each update and gives a hint when the idle time has run out. Touches and
 * tile taps both go through BeginAnew, which resets the idle clock in the level's data and stops
 * the hints. A hint starts with a fresh look at the rack warning; muted hints or a full rack then
 * end the attempt, and boosters are considered only if the search finds no tiles.
 */
#include "game/level/hints/IdleHelp.h"

#include "engine/core/Clock.h"
#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/hints/RackWarning.h"
#include "game/level/hints/UndoHints.h"
#include "game/level/model/rules/hints/IdleHint.h"
#include "game/level/model/rules/hints/PlinketEliminateUtil.h"
#include "game/level/tiles/TileItemView.h"
#include "game/ui/GameUIComponent.h"

LEVEL_PART(84, IdleHelp)

void IdleHelp::OnUpdate(float)
{
    // Time spent in the guide still counts as idle, because LastInputTime is left as it was.
    if (!GameManager::UI().HasUIForm("GamePlayGuide"))
        RecordLastTouchTime();
}

void IdleHelp::OnTap(TileItem&)
{
    // HintBooster stays quiet until this has reached two.
    ++chooseTileItemTime;
    BeginAnew();
}

void IdleHelp::BeginAnew()
{
    Data().LastInputTime = Clock::Get().Time();
    Get<BoosterBar>().StopHints();
    // The list is emptied before the loop runs, and a tile may have lost its view since it began
    // to wobble.
    for (TileItem* tile : std::exchange(needAnimTileItems, {}))
        if (tile->View)
            tile->View->PlayImageAnim(false);
}

void IdleHelp::RecordLastTouchTime()
{
    if (Pointer::Get().WentDown()) {
        Get<UndoHints>().ClearUndoHintIfActive();
        BeginAnew();
    } else if (Clock::Get().Time() - Data().LastInputTime > IdleTime) {
        // Restarting the clock here repeats the check once per idle period; without it the check
        // would run in every update.
        Data().LastInputTime = Clock::Get().Time();
        Get<UndoHints>().ClearUndoHintIfActive();
        CkeckActiveTile();
    }
}

void IdleHelp::CkeckActiveTile()
{
    Get<RackWarning>().ShowRedBottomBG();
    if (GameManager::PlayerData().HintMuted())
        return Get<BoosterBar>().StopHints();
    if (PlinketEliminateUtil::FreeSlots(Run()) < 1)
        return;
    // Tiles that wobble from the last check are kept, so a new search is made only when fewer than
    // three are held.
    if (needAnimTileItems.size() < 3)
        needAnimTileItems = FindIdleHint(Run());
    for (TileItem* tile : needAnimTileItems)
        tile->View->PlayImageAnim(true);
    if (needAnimTileItems.empty())
        HintBooster();
}

// Those that the player has and that would help now, in turn; else any that can be used.
void IdleHelp::HintBooster()
{
    constexpr int TapsBefore = 2;
    if (chooseTileItemTime < TapsBefore)
        return;
    std::vector<SkillItem*> helpful, usable;
    for (const Ref<SkillItem>& skill : Get<BoosterBar>().Skills()) {
        const TotalItemData& type = skill->GetTotalItemType();
        if (!skill->IsCanUse())
            continue;
        usable.push_back(skill.Get());
        if (IsCanShowSkillHint(type) && GameManager::PlayerData().GetItemNum(type) > 0)
            helpful.push_back(skill.Get());
    }
    // With nothing helpful the turn goes round the usable boosters, even those of which the player
    // has none.
    if (helpful.empty())
        helpful = usable;
    Get<BoosterBar>().StopHints();
    // The index grows with each hint and the list may change in length, so the remainder keeps it
    // in range: index 4 with three boosters gives the second one.
    if (!helpful.empty())
        helpful[static_cast<size_t>(recordSkillAnimIndex++) % helpful.size()]->ShowHint();
}

bool IdleHelp::IsCanShowSkillHint(const TotalItemData& booster) const
{
    switch (booster.Type()) {
    case TotalItemType::Prop_Back:
        return PlinketBarUtil::CountChooseTotal(Run().Rack(), true) > 2 && Run().HasManualUndoCandidate();
    case TotalItemType::Prop_ChangePos:
        // Two free slots are enough by themselves; with fewer, the rack must already hold a pair.
        return PlinketEliminateUtil::FreeSlots(Run()) > 1 || PlinketBarUtil::HasSameTilePair(Run().Rack());
    case TotalItemType::Prop_Absorb:
        return true;
    case TotalItemType::Prop_Grab:
        return Run().CanUseGrappleNewSkill();
    default:
        return false;
    }
}
