#pragma once

#include "game/level/model/rules/level/Plinket_LevelData.h"

#include <map>
#include <vector>

// How far an edit of a tile reaches.
ENUM(TileEditMode, CurrentLayer = 1, Column)

// A level while it is being edited: its tiles by layer, the kinds it may deal, and how many of them go into which
// layers. Everything a designer can do to it happens here; the editor shows it.
class LevelDraft {
public:
    static constexpr int Last = 14; // row and column; column 15 stays free

    LevelDraft() = default;
    explicit LevelDraft(const Plinket_LevelData& level);
    Plinket_LevelData Level() const; // as it is saved: without empty layers

    // --- Tiles. Layers count from 1, at the bottom.
    using Layers = std::map<int, std::map<int, TileInfo>>; // by layer and cell
    const Layers& AllLayerTileDict() const { return layers; }
    void AddLayer(int layer) { layers[layer]; }        // stays as it is when there is one
    void InsertLayer(int layer);                       // an empty one; that one and those above move up
    bool IsCanAddTile(int layer, int cell) const;      // no tile beside it is in the way; one at the cell is replaced
    bool IsContainMapIndex(int layer, int cell) const; // at the cell or beside it
    bool SetTile(int layer, int cell, int id, int attach, TileEditMode mode); // false: all was like that already
    bool RemoveTile(int layer, int cell, TileEditMode mode);                  // false: there was none
    void Mirror(int layer, bool isUpDown); // copies each tile to the other side, where there is room

    // --- Counts
    int TotalNum() const;
    std::map<int, int> CountById() const;
    std::map<int, int> CountByAttach() const;
    int GetMaxLayerNum() const; // the highest with a tile
    int GetTileNumByLayer(int first, int last) const;

    // --- Kinds
    const std::vector<int>& ChooseTileItems() const { return chooseTileItems; }
    void ToggleKind(int id); // those on the board stay chosen
    int TotalItemNum() const { return totalItemNum; }
    void SetTotalItemNum(int num, int kindsOfSkin); // no fewer than are chosen, no more than there are

    // --- Bands of layers with their own number of kinds
    std::vector<TileLevelRandomLayerData> LayerDatas;
    void AddOnLayerData();
    void RefreshLayerData(); // one after the other from the bottom up, none with more kinds than it has threes
    int GetLayerTotalTileTypeNum() const;

    ::TileLevelHardType TileLevelHardType = ::TileLevelHardType::Normal;

private:
    void Put(int layer, int cell, int id, int attach);
    bool Remove(int layer, int cell);
    void RewriteKind(int below, int cell, int id);
    void PairGlue(int layer, int cell);
    void ChooseKindsOnBoard();
    int FilledLayersUpTo(int last) const;

    Layers layers;
    std::vector<int> chooseTileItems;
    int totalItemNum = 0;
    int changes = 0; // of tiles, by Put
};
