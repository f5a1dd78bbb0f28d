/*
 * Keeps the fixed table of the four boosters and answers from it which one belongs to an item and
 * whether the player may use it.
 */
#include "game/level/boosters/Booster.h"

#include "game/data/PlayerDataComponent.h"

#include <algorithm>

std::span<const Booster> Booster::All()
{
    using enum ObjectiveType;
    static constexpr Booster Boosters[] = {
        {TotalItemType::Prop_Back, 5, "03", Use_Undo, SoundType::SFX_UndoTool_Choose, SoundType::SFX_UndoTool, 0.5f,
         GuideType::Skill_Back, "Tap.Return the last tile to the board"},
        {TotalItemType::Prop_ChangePos, 9, "02", Use_Shuffle, SoundType::SFX_ShuffleTool_Choose,
         SoundType::SFX_ShuffleTool, 1, GuideType::Skill_ChangePos, "Tap.Shuffle all tiles on the board"},
        {TotalItemType::Prop_Absorb, 13, "04", Use_Magnet, SoundType::SFX_MagnetTool_Choose, SoundType::SFX_MagnetTool,
         1.5f, GuideType::Skill_Absorb, "Tap.Make an auto-match"},
        {TotalItemType::Prop_Grab, 23, "01", Use_Crane, SoundType::SFX_GrappleTool_Choose, SoundType::SFX_GrappleTool,
         1.3f, GuideType::Skill_Grab, "Tap.Complete two triples using board tiles"},
    };
    return Boosters;
}

// The pointer leads into the static table, so it stays valid; an item that is no booster gives
// null.
const Booster* Booster::Find(const TotalItemData& item)
{
    const auto found = std::ranges::find(All(), item, &Booster::Item);
    return found == All().end() ? nullptr : &*found;
}

bool Booster::IsUnLock(const TotalItemData& item)
{
    const Booster* booster = Find(item);
    // What is not in the table counts as unlocked. Prop_Back has 5: from level 6 on the level is
    // enough, on level 5 or below the player's own unlock record decides.
    return !booster || booster->UnlockLevel < GameManager::PlayerData().NowLevel() ||
           GameManager::PlayerData().IsSkillUnlock(item);
}
