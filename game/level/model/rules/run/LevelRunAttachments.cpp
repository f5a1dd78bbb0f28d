#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/run/LevelRun.h"

// Ice breaks when a tile beside it goes, and when it comes into the open with nothing beside it that could go.
void LevelRun::WhenTaken(const TileItemData& taken)
{
    for (TilePlace place : taken.CoverIndexs)
        if (TileItem* lower = tileMapDict.Find(place); !lower->IsBeCover())
            WhenUncovered(*lower);
    for (int cell : PlinketUtil::CellsBeside(taken.MapID))
        if (TileItem* beside = tileMapDict.Find({taken.Layer, cell});
            beside && beside->Data.AttachID == Attach::Ice && !beside->IsBeCover())
            Release(*beside);
}

void LevelRun::WhenUncovered(TileItem& tile)
{
    if (tile.Data.AttachID == Attach::OilDrum || (tile.Data.AttachID == Attach::Ice && IsAlone(tile)))
        Release(tile);
}

bool LevelRun::IsAlone(const TileItem& tile) const
{
    for (int cell : PlinketUtil::CellsBeside(tile.Data.MapID))
        if (const TileItem* beside = tileMapDict.Find({tile.Data.Layer, cell});
            beside && beside->Data.AttachID != Attach::Ice)
            return false;
    return true;
}

// With each tap all gold that lies open cracks a little more.
void LevelRun::CrackGold(const TileItem& taken)
{
    if (!hasGold)
        return;
    for (TileItem& tile : tileMapDict)
        if (&tile != &taken && tile.Data.AttachID == Attach::Gold && !tile.IsBeCover() &&
            tile.AttachState < Attach::WorthlessGold) {
            ++tile.AttachState;
            Tell(LevelEventType::GoldCracked, tile);
        }
}

// The tile is a plain one from now on. What it held counts as found.
void LevelRun::Release(TileItem& tile)
{
    TileItem* partner = GluePartner(tile);
    switch (std::exchange(tile.Data.AttachID, Attach::None)) {
    case Attach::Ice:
        return Tell(LevelEventType::Thawed, tile);
    case Attach::Glue:
        if (partner)
            partner->Data.AttachID = Attach::None;
        return Tell(LevelEventType::Unglued, tile, partner);
    case Attach::Gold:
        if (tile.AttachState < Attach::WorthlessGold)
            Tell(LevelEventType::GoldCollected, tile);
        return;
    case Attach::OilDrum:
        return Tell(LevelEventType::OilDrumCollected, tile);
    case Attach::Mystery:
        return Tell(LevelEventType::MysteryRevealed, tile);
    }
}

// Glued tiles in a row pair up: the first with the second, the third with the fourth.
TileItem* LevelRun::GluePartner(const TileItem& tile) const
{
    if (tile.Data.AttachID != Attach::Glue)
        return nullptr;
    const int column = tile.Data.MapID % PlinketUtil::Columns;
    auto beside = [&](int columns) -> TileItem* {
        const bool isInRow = column + columns >= 0 && column + columns < PlinketUtil::Columns;
        return isInRow ? tileMapDict.Find({tile.Data.Layer, tile.Data.MapID + columns}) : nullptr;
    };
    int gluedToTheRight = 0;
    for (int columns = 2; const TileItem* next = beside(columns); columns += 2)
        gluedToTheRight += next->Data.AttachID == Attach::Glue;
    TileItem* partner = beside(gluedToTheRight % 2 == 1 ? 2 : -2);
    return partner && partner->Data.AttachID == Attach::Glue ? partner : nullptr;
}

bool LevelRun::DropLonelyGlue()
{
    bool isAny = false;
    for (TileItem& tile : tileMapDict)
        if (tile.Data.AttachID == Attach::Glue && !GluePartner(tile)) {
            Release(tile);
            isAny = true;
        }
    return isAny;
}
