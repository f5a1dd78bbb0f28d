/*
 * Builds a playable board from dealt level data and carries out the commands on it. A tile leaves
 * the board through LeaveBoard, which empties its data and returns the old state; the later steps,
 * such as telling what was uncovered and breaking ice, work from that copy. Commands collect
 * events, and Finish clears threes, updates win and loss and hands the events over. Board, rack,
 * history and events all point into the one vector of tiles, so that vector must not grow or
 * shrink after construction.
 */
#include "game/level/model/rules/run/LevelRun.h"

#include "game/framework/Log.h"
#include "game/level/model/rules/difficulty/DdaBoardQueryUtil.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"

#include <algorithm>

LevelRun::LevelRun(const Plinket_LevelData& dealt, uint64_t seed, std::optional<DdaProfile> profile) : random(seed)
{
    dda.Profile = profile;
    dda.TileItemArray = dealt.TileItemArray;
    dda.TotalCount = dealt.TotalCount();
    tiles.reserve(static_cast<size_t>(dda.TotalCount)); // they never move
    for (const auto& [layer, cells] : dealt.AllLayerTileDict)
        tileMapDict.AddLayer(layer);
    for (const auto& [layer, cells] : dealt.AllLayerTileDict)
        for (const auto& [cell, info] : cells) {
            TileItem& tile = tiles.emplace_back();
            tile.Number = static_cast<int>(tiles.size()) - 1;
            tile.Data.Layer = layer;
            tile.Data.MapID = cell;
            tile.Data.TileID = info.TileID;
            tile.Data.AttachID = info.AttachID;
            if (info.AttachID < Attach::None || info.AttachID > Attach::Mystery) { // the tile is played without it
                Log::Error("SetAttachment:{0}_{1}_{2}_{3}", layer, cell, info.TileID, info.AttachID);
                tile.Data.AttachID = Attach::None;
            }
            tile.Data.IsDdaRoadblockTile = info.IsDdaRoadblockTile;
            tileMapDict.Put(tile);
            hasGold |= info.AttachID == Attach::Gold;
        }
    // Pairs can be judged only when all tiles are in place, so lonely glue is dropped after the
    // loop. The events from here on wait for Begin.
    if (DropLonelyGlue())
        Log::Error("Glue bind fail!");
    for (TileItem& tile : tileMapDict)
        if (!tile.IsBeCover())
            WhenUncovered(tile);
}

LevelRun::LevelRun(const LevelRun& other)
    : tiles(other.tiles), tileMapDict(other.tileMapDict), chooseItemDict(other.chooseItemDict),
      manualBarHistory(other.manualBarHistory), dda(other.dda), random(other.random), tileCellNum(other.tileCellNum),
      clickTileCount(other.clickTileCount), hasGold(other.hasGold), isLost(other.isLost), isWin(other.isWin)
{
    // The copied pointers still lead to the other run's tiles. Number is a tile's index in the
    // vector, so it finds the same tile here. Events are not copied and start empty.
    auto own = [this](TileItem*& tile) { tile = &tiles[static_cast<size_t>(tile->Number)]; };
    for (TileItem& tile : tiles)
        tile.View = nullptr;
    tileMapDict.ForEachTile(own);
    chooseItemDict.ForEachTile(own);
    for (ManualBarHistoryEntry& entry : manualBarHistory)
        own(entry.Tile);
}

LevelEvents LevelRun::Begin()
{
    return std::exchange(events, {});
}

LevelEvents LevelRun::Tap(TileItem& tile)
{
    if (isLost || !tileMapDict.Holds(tile) || tile.IsBeCover())
        return {};
    TileItem* partner = GluePartner(tile);
    if (!CanTake(tile)) {
        Tell(LevelEventType::Refused, tile, partner);
    } else if (partner) {
        const bool isLeft = tile.Data.MapID < partner->Data.MapID;
        TileItem& left = isLeft ? tile : *partner;
        // Release frees both tiles at once, so the partner had to be looked up before. Each half
        // then gets its own history entry, and TakeBack returns one at a time.
        Release(left);
        TakeByTap(left);
        TakeByTap(isLeft ? *partner : tile);
    } else {
        TakeByTap(tile);
    }
    return Finish();
}

bool LevelRun::CanTake(const TileItem& tile) const
{
    const TileItem* partner = GluePartner(tile);
    return !tile.IsBeCover() && tile.Data.AttachID != Attach::Ice && !(partner && partner->IsBeCover());
}

void LevelRun::TakeByTap(TileItem& tile)
{
    ++clickTileCount;
    if (!tile.IsMysteryTile()) // which keeps its secret until it is in the rack
        Release(tile);
    // Gathered while the tile still lies on top; once it has left, nothing tells which ones it had
    // hidden.
    TileList hidden; // below it
    if (dda.Profile)
        for (TilePlace place : tile.Data.CoverIndexs)
            if (TileItem* lower = tileMapDict.Find(place); DdaBoardQueryUtil::IsCompletelyInvisible(*lower))
                hidden.push_back(lower);
    // Comes before the tile leaves, so gold that this tap uncovers does not crack yet.
    CrackGold(tile);

    TileItemData before = LeaveBoard(tile);
    PutIntoRack(tile);
    if (before.AttachID == Attach::Mystery)
        Tell(LevelEventType::MysteryRevealed, tile);
    TellUncovered(before);
    for (TileItem* lower : hidden)
        if (!lower->IsBeCover())
            dda.ExecuteDda(*lower, tileMapDict, chooseItemDict, random, events);
    WhenTaken(before);
    // What was attached has been released or revealed by now, so a tile that is taken back returns
    // as a plain one.
    before.AttachID = Attach::None;
    manualBarHistory.push_back({&tile, std::move(before)});
}

// Unlike a tap, this reveals a mystery before the move, cracks no gold, leaves the difficulty out
// and keeps no history, so TakeBack cannot return the tile.
void LevelRun::TakeByBooster(TileItem& tile)
{
    ++clickTileCount;
    Release(tile);
    const TileItemData before = LeaveBoard(tile);
    PutIntoRack(tile);
    TellUncovered(before);
    WhenTaken(before);
}

// What it was there. From now on only its kind counts.
TileItemData LevelRun::LeaveBoard(TileItem& tile)
{
    tileMapDict.Remove(tile);
    TileItemData before = std::exchange(tile.Data, {});
    tile.Data.TileID = before.TileID;
    return before;
}

void LevelRun::PutIntoRack(TileItem& tile)
{
    chooseItemDict.Add(tile);
    Tell(LevelEventType::Taken, tile);
}

void LevelRun::TellUncovered(const TileItemData& taken)
{
    for (TilePlace place : taken.CoverIndexs)
        if (TileItem* lower = tileMapDict.Find(place); !lower->IsBeCover())
            Tell(LevelEventType::Uncovered, *lower);
}

LevelEvents LevelRun::TakeBack()
{
    // Entries whose tile has left the rack are discarded on the way to the newest one that is
    // still there.
    while (!manualBarHistory.empty()) {
        ManualBarHistoryEntry entry = std::move(manualBarHistory.back());
        manualBarHistory.pop_back();
        TileItem& tile = *entry.Tile;
        if (!chooseItemDict.Contains(tile))
            continue;
        chooseItemDict.Remove(tile);
        tile.Data = std::move(entry.BoardSnapshot);
        tileMapDict.Put(tile);
        Tell(LevelEventType::Returned, tile);
        // After Put a size of 1 means that the returned tile is the only cover, so the lower one
        // was open until now; with 2 it was covered already.
        for (TilePlace place : tile.Data.CoverIndexs)
            if (TileItem* lower = tileMapDict.Find(place); lower->Data.BeCoverIndexs.size() == 1)
                Tell(LevelEventType::Covered, *lower);
        break;
    }
    return Finish();
}

bool LevelRun::HasManualUndoCandidate() const
{
    return std::ranges::any_of(manualBarHistory,
                               [this](const auto& entry) { return chooseItemDict.Contains(*entry.Tile); });
}

LevelEvents LevelRun::AddSlot()
{
    if (tileCellNum < MostSlots) {
        ++tileCellNum;
        events.push_back({LevelEventType::SlotAdded});
    }
    return Finish();
}

LevelEvents LevelRun::Sweep(const TileList& swept)
{
    for (TileItem* tile : swept) {
        const bool isOnBoard = tileMapDict.Holds(*tile);
        TileItemData before;
        if (isOnBoard) {
            Release(*tile);
            before = LeaveBoard(*tile);
        }
        Tell(LevelEventType::Swept, *tile);
        LeaveGame(*tile);
        if (isOnBoard) {
            TellUncovered(before);
            WhenTaken(before);
        }
    }
    return Finish();
}

LevelEvents LevelRun::MakeKeys(const TileList& keys)
{
    for (TileItem* tile : keys) {
        tile->Data.TileID = DdaConstants::KeyTileID;
        Tell(LevelEventType::Rekinded, *tile);
    }
    return Finish();
}

LevelEvents LevelRun::MoveIntoRack(TileItem& tile)
{
    if (tileMapDict.Holds(tile))
        TakeByBooster(tile);
    return Finish();
}

int LevelRun::SurplusNum() const
{
    return tileMapDict.Count() + PlinketBarUtil::CountChooseTotal(chooseItemDict, true);
}

// The tile stays in the vector, so pointers to it and TotalNum hold; without its history entry
// TakeBack cannot bring it back.
void LevelRun::LeaveGame(TileItem& tile)
{
    chooseItemDict.Remove(tile);
    std::erase_if(manualBarHistory, [&](const auto& entry) { return entry.Tile == &tile; });
    tile.IsDestroyed = true;
}

// Clears threes, sees whether the level is over, and hands over what happened.
LevelEvents LevelRun::Finish()
{
    auto three = [this] {
        return std::ranges::find_if(chooseItemDict, [](auto& group) { return group.Count() >= 3; });
    };
    // LeaveGame changes the groups, so the three are copied first and the search starts anew each
    // time. As this precedes the count, a third of a kind that takes the seventh slot of seven
    // does not lose.
    for (auto group = three(); group != chooseItemDict.end(); group = three()) {
        const LevelEvent triple{LevelEventType::Triple, {group->Tiles[0], group->Tiles[1], group->Tiles[2]}};
        for (TileItem* tile : triple.Tiles)
            LeaveGame(*tile);
        events.push_back(triple);
    }
    if (CheckIsWin() && !std::exchange(isWin, true))
        events.push_back({LevelEventType::Won});
    const bool isFull = PlinketBarUtil::CountChooseTotal(chooseItemDict, true) >= tileCellNum;
    // Lost is told only on the change to full. isLost then follows the count, so a command that
    // makes room, such as AddSlot or TakeBack, ends the loss.
    if (isFull && !isLost)
        events.push_back({LevelEventType::Lost});
    isLost = isFull;
    return std::exchange(events, {});
}

void LevelRun::Tell(LevelEventType type, TileItem& tile, TileItem* other)
{
    events.push_back({type, {&tile, other}});
}
