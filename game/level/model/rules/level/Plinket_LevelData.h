#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Geometry.h"
#include "game/framework/OrderDictionary.h"
#include "game/level/model/rules/level/TileInfo.h"

#include <string>
#include <vector>

ENUM(TileLevelHardType, Normal, Hard, Heroic)

// Layers that are dealt together, with so many kinds at most.
struct TileLevelRandomLayerData {
    int Layer1 = 0;
    int Layer2 = 0; // the last one
    int TileTypeNum = 0;

    FIELDS(TileLevelRandomLayerData, void, Layer1, Layer2, TileTypeNum)
};

// A level as its designer made it: which cells of which layers hold a tile, and what the deal may make of them. A copy
// of it is dealt and played. The board has 16 columns of half tiles: cell 17 is row 1, column 1, and the highest layer
// lies on top.
struct Plinket_LevelData {
    using Layer = OrderDictionary<int, TileInfo>; // by cell
    static constexpr float MapMaxScale = 1.2f;

    OrderDictionary<int, Layer> AllLayerTileDict;
    int GoldTileCount = 0;          // that the deal placed
    std::vector<int> TileItemArray; // the kinds it may use
    int TotalItemNum = 0;           // how many of them the deal aims for
    int TileTotalNum = 0;
    std::vector<::TileLevelRandomLayerData> TileLevelRandomLayerDataList;
    ::TileLevelHardType TileLevelHardType = ::TileLevelHardType::Normal;
    Vec2 MoveVect;   // moves the tiles to the middle, in cells; follows from them, as do the next two
    float Scale = 1; // as large as the screen allows
    float Rows = 0;  // how high they are then, in cells

    int TotalCount() const;                             // of the tiles
    template <class Visit> void EachTile(Visit&& visit) // gets layer, cell and tile, in the order of the file
    {
        for (int layer : AllLayerTileDict.Keys())
            for (Layer& cells = AllLayerTileDict[layer]; int cell : cells.Keys())
                visit(layer, cell, cells[cell]);
    }
    void SetMoveVect(float rows = 7.8f, float screenHeight = 1); // rows: half of those that have room

    static Plinket_LevelData FromJson(std::string_view content); // throws what is wrong with it
    static std::string ToJson(const Plinket_LevelData& data);

    // From the content, by number. See LevelFiles.cpp.
    static Plinket_LevelData GetPlinketLevelTypeData(int levelNum);
    static Plinket_LevelData GetPlinketCalendarChallengeLevelTypeData(int levelNum);
    static void SaveLocal(int levelNum, const Plinket_LevelData& data); // edited on this device

    FIELDS(Plinket_LevelData, void, AllLayerTileDict, GoldTileCount, TileItemArray, TotalItemNum, TileTotalNum,
           TileLevelRandomLayerDataList, TileLevelHardType)
};
