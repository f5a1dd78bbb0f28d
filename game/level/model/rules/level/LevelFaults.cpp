/*
 * Collects the faults of a level as lines of text, none when the checks find nothing. The checks
 * share the list of faults and the count of tiles to be dealt, so their order matters: places and
 * attachments are checked before a run is begun on the level, and the tiles are counted before the
 * kinds are measured against them. A level with no tiles gets that one answer and nothing else.
 */
#include "game/level/model/rules/level/LevelFaults.h"

#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/deal/PlinketDeal.h"
#include "game/level/model/rules/run/LevelRun.h"

#include <algorithm>
#include <set>

namespace {

constexpr int LastCell = 14; // the last column and row where a tile may begin
constexpr int LastKind = 41;

class Inspection {
public:
    explicit Inspection(Plinket_LevelData level) : level(std::move(level)) {}

    std::vector<std::string> Faults()
    {
        if (level.TotalCount() == 0)
            return {"there are no tiles"};
        CheckPlaces();
        CheckAttachments();
        CheckThrees();
        CheckBands();
        CheckKinds();
        // The list is moved out, so an inspection can be asked only once.
        return std::move(faults);
    }

private:
    void Require(bool isTrue, const std::string& fault)
    {
        if (!isTrue)
            faults.push_back(fault);
    }
    static std::string At(int layer, int cell) { return Format("layer {0}, cell {1}: ", layer, cell); }

    void CheckPlaces()
    {
        level.EachTile([&](int layer, int cell, const TileInfo&) {
            const int row = cell / PlinketUtil::Columns, column = cell % PlinketUtil::Columns;
            Require(cell >= 0 && row <= LastCell && column <= LastCell, At(layer, cell) + "lies outside the board");
            // Only higher cells are looked up, so two tiles that overlap are reported once, at the
            // lower cell.
            for (int other : PlinketUtil::GetLinkTileIndex(cell))
                Require(other <= cell || !level.AllLayerTileDict.At(layer).ContainsKey(other),
                        At(layer, cell) + "overlaps a tile of its own layer");
        });
        int number = 1;
        for (int layer : level.AllLayerTileDict.Keys())
            Require(layer == number++, "layers must be numbered from 1 on");
    }

    void CheckAttachments()
    {
        level.EachTile([&](int layer, int cell, const TileInfo& tile) {
            Require(tile.AttachID >= Attach::None && tile.AttachID <= Attach::Mystery,
                    At(layer, cell) + "nothing has this number");
            Require(tile.AttachID != Attach::Gold, At(layer, cell) + "gold comes with the deal");
        });
        // A run is begun only on a level without faults so far, so those of CheckPlaces stop it as
        // well.
        if (!faults.empty())
            return;
        LevelRun run(level); // holds the tiles
        // What comes loose at the very start had nothing to hold it, so the events of Begin show
        // the fault.
        for (const LevelEvent& event : run.Begin()) {
            const TileItemData& tile = event.Tile().Data;
            Require(event.Type != LevelEventType::Unglued, At(tile.Layer, tile.MapID) + "glued to nothing");
            Require(event.Type != LevelEventType::Thawed, At(tile.Layer, tile.MapID) + "ice with no plain neighbour");
        }
    }

    void CheckThrees()
    {
        std::map<int, int> fixed;
        level.EachTile([&](int, int, const TileInfo& tile) {
            // Only the chosen side is evaluated, so a tile to be dealt leaves no entry in fixed.
            ++(PlinketUtil::IsNeedRandom(tile.TileID) ? dealt : fixed[tile.TileID]);
        });
        for (auto [kind, count] : fixed)
            Require(count % 3 == 0 && kind <= LastKind, Format("kind {0} makes no threes", kind));
        Require(dealt % 3 == 0, "tiles to be dealt make no threes");
    }

    void CheckBands()
    {
        int next = 1;
        for (const TileLevelRandomLayerData& band : level.TileLevelRandomLayerDataList) {
            Require(band.Layer1 == next && band.Layer2 >= band.Layer1, "bands must follow each other from layer 1 on");
            // Bands 1 to 3 and 4 to 6 leave 7 here, which is held against the highest layer at the
            // end.
            next = band.Layer2 + 1;
            int tiles = 0;
            level.EachTile([&](int layer, int, const TileInfo& tile) {
                tiles += layer >= band.Layer1 && layer <= band.Layer2 && PlinketUtil::IsNeedRandom(tile.TileID);
            });
            Require(tiles % 3 == 0, Format("the band from layer {0} makes no threes", band.Layer1));
            Require(tiles == 0 || band.TileTypeNum > 0, Format("the band from layer {0} has no kinds", band.Layer1));
        }
        // A level without bands leaves next at 1, which is allowed.
        Require(next == 1 || next > level.AllLayerTileDict.GetLastKey(), "bands must reach to the highest layer");
    }

    void CheckKinds()
    {
        const std::set<int> kinds(level.TileItemArray.begin(), level.TileItemArray.end());
        // The set drops duplicates, so a difference in size shows that a kind is listed twice.
        Require(static_cast<int>(kinds.size()) >= level.TotalItemNum && kinds.size() == level.TileItemArray.size(),
                "too few different kinds");
        // Twelve tiles to be dealt make four threes and so allow four kinds at most.
        Require(dealt == 0 || (level.TotalItemNum > 0 && level.TotalItemNum * 3 <= dealt), "more kinds than threes");
        Require(kinds.empty() || (*kinds.begin() >= 2 && *kinds.rbegin() <= LastKind), "a kind that no tile has");
    }

    Plinket_LevelData level;
    int dealt = 0;
    std::vector<std::string> faults;
};

} // namespace

std::vector<std::string> FaultsOf(const Plinket_LevelData& level)
{
    return Inspection(level).Faults();
}
