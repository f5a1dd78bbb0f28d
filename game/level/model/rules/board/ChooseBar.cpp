#include "game/level/model/rules/board/ChooseBar.h"

#include <algorithm>

const ChooseBar::Group* ChooseBar::Find(int tileId) const
{
    const auto found = std::find_if(begin(), end(), [&](const Group& group) { return group.TileID == tileId; });
    return found == end() ? nullptr : &*found;
}

int ChooseBar::CountOf(int tileId) const
{
    const Group* group = Find(tileId);
    return group ? group->Count() : 0;
}

bool ChooseBar::Contains(const TileItem& tile) const
{
    const Group* group = Find(tile.Data.TileID);
    return group && std::find(group->Tiles.begin(), group->Tiles.end(), &tile) != group->Tiles.end();
}

void ChooseBar::Add(TileItem& tile)
{
    Group* group = const_cast<Group*>(Find(tile.Data.TileID));
    if (!group) {
        int place = static_cast<int>(groups.size());
        if (!freedPlaces.empty()) {
            place = freedPlaces.back();
            freedPlaces.pop_back();
        }
        group = &groups.emplace_back(tile.Data.TileID, place);
    }
    group->Tiles.push_back(&tile);
}

void ChooseBar::Remove(TileItem& tile)
{
    const auto group = std::find_if(groups.begin(), groups.end(),
                                    [&](const Group& other) { return other.TileID == tile.Data.TileID; });
    if (group == groups.end() || !std::erase(group->Tiles, &tile) || !group->Tiles.empty())
        return;
    freedPlaces.push_back(group->Place);
    groups.erase(group);
}
