/*
 * Turns a level's layers and cells into JSON text and back, and works out how the board is centred
 * and scaled. Reading fills the fields listed in FIELDS and drops layers without tiles. Writing
 * builds the text by hand and adds MoveVect and TotalCount, which FIELDS does not list. MoveVect
 * is written as it stands, so after tiles change SetMoveVect has to run before ToJson.
 */
#include "game/level/model/rules/level/Plinket_LevelData.h"

#include "engine/core/Json.h"
#include "game/framework/Log.h"

#include <stdexcept>

namespace {

std::string Joined(const std::vector<std::string>& parts, std::string_view divider)
{
    std::string text;
    // An empty text means that nothing was added yet, so the first part gets no divider.
    for (const std::string& part : parts)
        text.append(text.empty() ? "" : divider).append(part);
    return text;
}

// One layer a line, so that a difference shows layers.
std::string TextOf(const OrderDictionary<int, Plinket_LevelData::Layer>& layers)
{
    std::vector<std::string> lines;
    for (const auto& [layer, cells] : layers) {
        std::vector<std::string> tiles;
        for (const auto& [cell, tile] : cells)
            tiles.push_back(Format("\"{0}\": \"{1}\"", cell, tile.ToText()));
        // The outer braces are added outside Format, where a single brace would open a
        // placeholder.
        lines.push_back(Format("    \"{0}\": ", layer) + "{" + Joined(tiles, ", ") + "}");
    }
    return Joined(lines, ",\n");
}

} // namespace

int Plinket_LevelData::TotalCount() const
{
    int count = 0;
    for (const auto& [layer, cells] : AllLayerTileDict)
        count += cells.Count();
    return count;
}

// The middle of the board always counts as taken.
void Plinket_LevelData::SetMoveVect(float rows, float screenHeight)
{
    constexpr int Middle = 7;
    // last starts below any place on the board, where columns give -7 to 8, so the first tile
    // replaces it.
    Vec2 first, last{-8, -8};
    for (const auto& [layer, cells] : AllLayerTileDict)
        for (int cell : cells.Keys()) {
            const Vec2 place{static_cast<float>(cell % 16 - Middle), static_cast<float>(cell / 16 - Middle)};
            first = {std::min(first.x, place.x), std::min(first.y, place.y)};
            last = {std::max(last.x, place.x), std::max(last.y, place.y)};
        }
    const Vec2 half = (last - first) * 0.5f;
    // Tiles in cells 17 and 221 lie at (-6, -6) and (6, 6), so half is 6 each way. With the
    // default arguments the limits are 7 / 7 = 1 and 7.8 / 7, about 1.11; Scale becomes 1,
    // MoveVect zero and Rows 14.
    Scale = std::clamp(std::min(7 / (half.x + 1), screenHeight * rows / (half.y + 1)), 0.875f, MapMaxScale);
    MoveVect = Vec2() - (first + last) * (0.5f * Scale);
    Rows = 2 * (half.y + 1) * Scale;
}

Plinket_LevelData Plinket_LevelData::FromJson(std::string_view content)
{
    Plinket_LevelData data;
    std::string error;
    if (!ReadJson(FieldValue(data), content, &error))
        throw std::invalid_argument(error);
    // The keys are copied first because Remove changes the dictionary that is being walked.
    for (int layer : std::vector<int>(data.AllLayerTileDict.Keys()))
        if (data.AllLayerTileDict.At(layer).Count() == 0) {
            Log::Info("FromJson：移除 空的层级数据：{0}", layer);
            data.AllLayerTileDict.Remove(layer);
        }
    return data;
}

std::string Plinket_LevelData::ToJson(const Plinket_LevelData& data)
{
    std::vector<std::string> kinds, bands;
    for (int kind : data.TileItemArray)
        kinds.push_back(std::to_string(kind));
    for (const ::TileLevelRandomLayerData& band : data.TileLevelRandomLayerDataList)
        bands.push_back(Format("    {{\"Layer1\": {0}, \"Layer2\": {1}, \"TileTypeNum\": {2}}}", band.Layer1,
                               band.Layer2, band.TileTypeNum));
    return "{\n  \"AllLayerTileDict\": {\n" + TextOf(data.AllLayerTileDict) + "\n  },\n" +
           Format("  \"GoldTileCount\": {0},\n", data.GoldTileCount) + "  \"TileItemArray\": [" + Joined(kinds, ", ") +
           "],\n" + Format("  \"TotalItemNum\": {0},\n", data.TotalItemNum) +
           Format("  \"MoveVect\": [{0}, {1}],\n", data.MoveVect.x, data.MoveVect.y) +
           Format("  \"TileTotalNum\": {0},\n", data.TileTotalNum) + "  \"TileLevelRandomLayerDataList\": [\n" +
           Joined(bands, ",\n") + "\n  ],\n" +
           Format("  \"TileLevelHardType\": \"{0}\",\n", ToText(data.TileLevelHardType)) +
           Format("  \"TotalCount\": {0}\n", data.TotalCount()) + "}\n";
}
