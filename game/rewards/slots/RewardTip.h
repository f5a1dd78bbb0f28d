#pragma once

#include "engine/core/Geometry.h"
#include "game/data/items/ItemData.h"

#include <string>

class Borrower;

// Tells what was just taken, where it was taken: a slot that grows, rises, fades, and is gone. It says so and no more;
// the prize is the player's already. The layout's root is an ItemSlot.
//
//     RewardTip::Show(*this, "ObjectiveRewardGetTip", {TotalItemData::Coin, 50}, claimButton->WorldPosition());
struct RewardTip {
    static void Show(Borrower& form, const std::string& layout, const ItemData& reward, Vec3 place, float scale = 1,
                     float delay = 0);
};
