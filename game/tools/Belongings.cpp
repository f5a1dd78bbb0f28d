/*
 * Gathers the player's state from several models into one plain value that can be compared,
 * printed as JSON and counted. It is a copy of the moment: later changes in the models do not
 * reach it.
 */
#include "game/tools/Belongings.h"

#include "engine/core/Json.h"
#include "game/data/models/BGModel.h"
#include "game/data/models/ItemModel.h"
#include "game/data/models/LevelModel.h"
#include "game/data/tables/DTDecorateItem.h"
#include "game/level/won/WinPay.h"
#include "game/meta/decoration/DecorationModel.h"

Belongings Belongings::OfPlayer()
{
    Belongings all;
    all.level = LevelModel::Instance().Data.Level;
    // A count of zero is left out, and CountOf answers 0 for what is not there.
    for (TotalItemType type : AllOf<TotalItemType>())
        if (const int count = ItemModel::Instance().GetItemTotalNum(type))
            all.items[::ToText(type)] = count;
    for (const auto& [thing, kind] : DecorationModel::Instance().Data.decorateIDTypeDic)
        if (kind > 0)
            all.things.push_back(thing);
    all.scenes = BGModel::Instance().Data.HaveBuyBGIDs;
    all.tiles = BGModel::Instance().Data.HaveBuyTileIDs;
    return all;
}

std::string Belongings::ToText() const
{
    return ToJson(*this);
}

int Belongings::CountOf(TotalItemType item) const
{
    const auto found = items.find(::ToText(item));
    return found == items.end() ? 0 : found->second;
}

int Belongings::StarsEarned() const
{
    int stars = 0;
    // The current level is not won yet: at level 3, levels 1 and 2 have paid.
    for (int won = 1; won < level; ++won)
        stars += WinPay::StarsOf(won);
    for (int thing : things)
        if (const DecorateItem* item = DTDecorateItem::Get().GetDecorateItem(thing))
            stars -= item->Cost;
    return stars;
}
