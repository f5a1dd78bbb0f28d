#pragma once

#include "game/level/model/rules/board/CellSet.h"
#include "game/level/model/rules/board/TileItem.h"

// The tiles on the board, each linked with those that it covers and those that cover it. Walking it gives the board's
// order: the layers as the level lists them, and in each its cells from the first on.
class TileMap {
public:
    struct Layer {
        explicit Layer(int number) : Number(number) {}

        int Number;
        CellSet Taken;
        std::array<TileItem*, CellSet::Capacity> Tiles{};
    };

    void AddLayer(int number) { layers.emplace_back(number); }
    const std::vector<Layer>& Layers() const { return layers; } // also those whose tiles are all gone
    TileItem* Find(TilePlace place) const;
    bool Holds(const TileItem& tile) const { return Find(tile.Data.Place()) == &tile; }
    int Count() const { return count; }
    bool IsEmpty() const { return count == 0; }

    void Put(TileItem& tile);    // at the place that its data names
    void Remove(TileItem& tile); // its own links stay, to be read or to put it back
    void Swap(TileItem& a, TileItem& b);
    void Rearrange(const TileList& order); // the places stay: the first in the board's order gets the first tile

    template <class Change> void ForEachTile(Change&& change) // gets the pointers, to turn them elsewhere
    {
        for (Layer& layer : layers)
            for (int cell : layer.Taken)
                change(layer.Tiles[static_cast<size_t>(cell)]);
    }

    class Iterator {
    public:
        explicit Iterator(const std::vector<Layer>& layers) : layers(layers), cell(CellsOf(0)) { SkipEmpty(); }
        TileItem& operator*() const { return *layers[layer].Tiles[static_cast<size_t>(*cell)]; }
        Iterator& operator++()
        {
            ++cell;
            SkipEmpty();
            return *this;
        }
        bool operator!=(std::default_sentinel_t end) const { return cell != end; }

    private:
        CellSet::Iterator CellsOf(size_t number) const
        {
            return (number < layers.size() ? layers[number].Taken : CellSet()).begin();
        }
        void SkipEmpty()
        {
            while (!(cell != std::default_sentinel) && layer + 1 < layers.size())
                cell = CellsOf(++layer);
        }

        const std::vector<Layer>& layers;
        size_t layer = 0;
        CellSet::Iterator cell;
    };
    Iterator begin() const { return Iterator(layers); }
    std::default_sentinel_t end() const { return {}; }

private:
    Layer* FindLayer(int number);

    std::vector<Layer> layers;
    int count = 0;
};
