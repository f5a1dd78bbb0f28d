#pragma once

#include "game/level/model/rules/board/TileItem.h"

// The rack: tiles of one kind stand together, kinds in the order in which their first tile came.
class ChooseBar {
public:
    struct Group {
        int TileID = 0;
        int Place = 0; // stays while the kind is here, and is used again: the place left last comes first
        TileList Tiles;

        int Count() const { return static_cast<int>(Tiles.size()); }
        int Unfinished() const { return Count() % 3; }
    };

    void Add(TileItem& tile);
    void Remove(TileItem& tile); // with its kind when no other tile is left
    const Group* Find(int tileId) const;
    int CountOf(int tileId) const;
    bool Contains(const TileItem& tile) const;
    bool IsEmpty() const { return groups.empty(); }

    template <class Change> void ForEachTile(Change&& change) // gets the pointers, to turn them elsewhere
    {
        for (Group& group : groups)
            for (TileItem*& tile : group.Tiles)
                change(tile);
    }

    auto begin() const { return groups.begin(); }
    auto end() const { return groups.end(); }
    auto rbegin() const { return groups.rbegin(); }
    auto rend() const { return groups.rend(); }

private:
    std::vector<Group> groups;
    std::vector<int> freedPlaces;
};
