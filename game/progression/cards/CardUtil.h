#pragma once

#include "game/progression/cards/CardTables.h"

#include <vector>

// The rules of the album: which cards a pack holds, and what becomes of them. New ones are the player's at once, those
// found twice become stars. The best pack always holds a new card while any is missing, and no pack completes more than
// one set, so that each has its moment.
class CardUtil {
public:
    struct Opening {
        std::vector<CardInfo> cards; // as they are shown
        int completedCardSet = 0;    // 0: none
    };
    static Opening OpenCardPack(int level); // 1 to 5; takes it from what the player owns

    static bool IsCollected(const CardInfo& card);
    static bool IsNew(const CardInfo& card); // and not yet looked at
    static void RemoveNew(const CardInfo& card);
    static void RemoveNew(int cardSetId); // all of its cards have been looked at
    static bool HasNew(int cardSetId);
    static bool CanBuyStarChest(); // the cheapest, at least

    static void CompleteCardSet(int cardSetId); // for developers
};
