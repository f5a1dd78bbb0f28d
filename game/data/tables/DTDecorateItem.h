#pragma once

#include "game/data/tables/Cells.h"
#include "game/data/tables/DataTableManager.h"

#include <functional>
#include <string>
#include <vector>

struct DecorateItem {
    int ID = 0;
    std::string Name;
    int Belong = 0;            // its area
    std::string RequireString; // what must be there before
    int CanChange = 0;
    int Cost = 0; // stars
    int Root = 0;
    std::string UnlockIcon;
    int PlayDialogueCharacterIndex = 0; // who says something when it is there
    std::string PlayDialogueTerm;
    std::string PlayAudio;

    std::vector<int> Require() const { return Cells::Numbers(RequireString); }

    FIELDS(DecorateItem, void, ID, Name, Belong, RequireString, CanChange, Cost, Root, UnlockIcon,
           PlayDialogueCharacterIndex, PlayDialogueTerm, PlayAudio)
};

// The things of each place at home.
struct DTDecorateItem : Table<DTDecorateItem> {
    std::vector<DecorateItem> decorateItem;

    const DecorateItem* GetDecorateItem(const std::function<bool(const DecorateItem&)>& condition) const;
    const DecorateItem* GetDecorateItem(int id) const;
    std::vector<DecorateItem> GetDecorateItems(int areaId) const;

    FIELDS(DTDecorateItem, void, decorateItem)
};
