#pragma once

#include "engine/core/Delegate.h"
#include "game/events/merge/data/MergeRows.h"
#include "game/events/merge/data/PeriodValue.h"

#include <span>

// What helps a player on the board of a merge event: offers that are taken one after the other, most of them free. The
// first theme has packs of boxes in their place. Whatever is taken is the player's in the same step, also when the
// store answers late.
struct MergeOffers {
    static std::span<const DRMergeOffer> All();  // of the event that runs
    static std::span<const DRMergeOffer> Left(); // the first is the next
    static bool HasBought();                     // some of those that were taken
    static int FreeNow();                        // that can be taken before one has to be paid
    static void Open();                          // the popup with them
    static void GetMore();                       // the popup, and who then still has no box is told how to get some
    static std::string Form();                   // its name

    static std::string PriceOf(const DRMergeOffer& offer); // a term, or what the store says
    static bool TakeFree(const DRMergeOffer& offer);       // false: it is not its turn, or not free
    static void Buy(const DRMergeOffer& offer, Action bought, Action notBought);

    // Those of the player's boxes that were bought. They are opened last, and outlive the event, however it ends.
    static constexpr PeriodNumber BoughtBoxes{"LateBoxes"};
    static void GiveBought(const std::vector<ItemData>& items); // they wait to be shown
};
