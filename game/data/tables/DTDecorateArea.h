/*
 * Holds the areas of the home with their rewards as text, which is read when asked for.
 */
#pragma once

#include "game/data/items/Reward.h"
#include "game/data/tables/DataTableManager.h"

#include <functional>
#include <string>
#include <vector>

struct DecorateArea {
    int ID = 0;
    std::string Name;
    std::string RewardString; // for the whole area: "1:100,7:5"

    // Parses the text anew on every call, so keep the result when using it repeatedly. The type is
    // written with MySelf because the method's own name hides it.
    std::vector<MySelf::Reward> Reward() const { return MySelf::Reward::List(RewardString); }

    FIELDS(DecorateArea, void, ID, Name, RewardString)
};

// The places at home that stars restore.
struct DTDecorateArea : Table<DTDecorateArea> {
    std::vector<DecorateArea> decorateArea;

    const DecorateArea* GetDecorateArea(const std::function<bool(const DecorateArea&)>& condition) const;

    FIELDS(DTDecorateArea, void, decorateArea)
};
