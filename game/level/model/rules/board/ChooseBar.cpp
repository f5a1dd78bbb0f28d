/*
 * Groups the tiles of the rack by kind and gives each group a place number that stays the same
 * while the group exists. Add opens a group for a new kind, and Remove closes it with its last
 * tile and keeps its place for reuse. Groups point to tiles and do not own them. Pointers from
 * Find last only until a group is added or removed.
 */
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
    return std::ranges::any_of(groups, [&](const Group& group) { return std::ranges::count(group.Tiles, &tile) > 0; });
}

void ChooseBar::Add(TileItem& tile)
{
    Group* group = const_cast<Group*>(Find(tile.Data.TileID));
    if (!group) {
        // With no freed place, the groups hold exactly the places from 0 to size - 1, so size is
        // the next new one. If the kind at place 1 of three has gone, the next new kind gets place
        // 1, though its group is listed last.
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
    // A tile that goes back to the board may be of another kind there already.
    const auto group = std::ranges::find_if(groups, [&](Group& other) { return std::erase(other.Tiles, &tile) > 0; });
    if (group == groups.end() || !group->Tiles.empty())
        return;
    // Read the place before erasing, which ends the iterator's validity.
    freedPlaces.push_back(group->Place);
    groups.erase(group);
}
