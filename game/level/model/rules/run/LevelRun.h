#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/board/PlinketBarUtil.h"
#include "game/level/model/rules/difficulty/DdaInPlay.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"
#include "game/level/model/rules/run/LevelEvent.h"

#include <cstdint>
#include <optional>

// A level being played, from the dealt board to the win or the loss, with nothing to look at. It owns the tiles and
// everything that decides: board, rack, the taps that can be taken back, chance. Commands change it at once and tell
// what happened; screens show that in their own time and decide nothing.
//
//     for (const LevelEvent& event : run.Tap(tile))
//         Show(event);
//
// What cannot be done changes nothing and tells nothing.
class LevelRun {
public:
    static constexpr int UsualSlots = 7, MostSlots = 8;

    explicit LevelRun(const Plinket_LevelData& dealt, uint64_t seed = 0, std::optional<DdaProfile> profile = {});
    LevelRun(const LevelRun& other); // to try things out: its tiles have no views
    LevelRun& operator=(const LevelRun&) = delete;

    LevelEvents Begin(); // what the board does before the first tap, such as ice that nothing else could break
    LevelEvents Tap(TileItem& tile);
    LevelEvents TakeBack(); // the last tapped tile that is still in the rack
    LevelEvents Shuffle();
    LevelEvents Magnet();
    LevelEvents Grapple();
    LevelEvents AddSlot();
    LevelEvents Continue();                      // a lost level goes on: the grapple makes room
    LevelEvents Sweep(const TileList& tiles);    // three of a kind, from wherever they are
    LevelEvents MakeKeys(const TileList& tiles); // of a chest
    LevelEvents MoveIntoRack(TileItem& tile);    // by the game itself, to show what a booster is for

    bool CanTake(const TileItem& tile) const; // by a tap
    TileItem* GluePartner(const TileItem& tile) const;
    bool CheckIsWin() const { return tileMapDict.IsEmpty() && chooseItemDict.IsEmpty(); }
    bool CheckIsLose() const { return isLost; } // until there is room again
    bool HasManualUndoCandidate() const;
    bool CanUseGrappleNewSkill() const;

    const TileMap& Board() const { return tileMapDict; }
    const ChooseBar& Rack() const { return chooseItemDict; }
    std::vector<TileItem>& Tiles() { return tiles; } // also those that are gone
    int TileCellNum() const { return tileCellNum; }  // slots of the rack
    bool IsUseAddSkill() const { return tileCellNum > UsualSlots; }
    int ClickTileCount() const { return clickTileCount; }
    int TotalNum() const { return static_cast<int>(tiles.size()); }
    int SurplusNum() const; // tiles that are still to be cleared
    float Progress() const  // how much of the level is done, 0 to 1
    {
        return tiles.empty() ? 0 : 1 - static_cast<float>(SurplusNum()) / static_cast<float>(TotalNum());
    }
    const DDATileAssigner::DebugCounters& DdaCounters() const { return dda.Assigner.Debug; }

private:
    struct ManualBarHistoryEntry {
        TileItem* Tile;
        TileItemData BoardSnapshot;
    };

    void TakeByTap(TileItem& tile);
    void TakeByBooster(TileItem& tile);
    TileItemData LeaveBoard(TileItem& tile);
    void PutIntoRack(TileItem& tile);
    void LeaveGame(TileItem& tile);
    void TellUncovered(const TileItemData& taken);
    void Tell(LevelEventType type, TileItem& tile, TileItem* other = nullptr);
    LevelEvents Finish();

    // --- What is attached to tiles
    void WhenTaken(const TileItemData& taken);
    void WhenUncovered(TileItem& tile);
    void CrackGold(const TileItem& taken);
    void Release(TileItem& tile);
    bool DropLonelyGlue();
    bool IsAlone(const TileItem& tile) const;

    // --- Boosters
    TileList ChooseForMagnet();
    TileItem* SeedForMagnet();
    TileList ChooseForGrapple();
    TileItem* PickBoardTileForGrapple(int tileId, const TileList& alreadyChosen);

    std::vector<TileItem> tiles;
    TileMap tileMapDict;
    ChooseBar chooseItemDict;
    std::vector<ManualBarHistoryEntry> manualBarHistory; // the newest last
    DdaInPlay dda;
    Random random;
    LevelEvents events;
    int tileCellNum = UsualSlots;
    int clickTileCount = 0;
    bool hasGold = false;
    bool isLost = false;
    bool isWin = false;
};
