/*
 * Carries out the boosters: shuffle, magnet and grapple, and the continuing of a lost level.
 * Magnet, Grapple and Continue first choose their whole list and then put each tile into the rack
 * with TakeByBooster. While they do so the rack may exceed its slots, because only Finish counts
 * them, after it has cleared the threes.
 */
#include "game/framework/Log.h"
#include "game/level/model/rules/board/GrapplePlanUtil.h"
#include "game/level/model/rules/run/LevelRun.h"
#include "game/level/model/rules/run/Shuffle.h"

#include <algorithm>

LevelEvents LevelRun::Shuffle()
{
    const TileList moved = ShuffleTiles(tileMapDict, chooseItemDict, random);
    for (TileItem* tile : moved)
        Tell(LevelEventType::Moved, *tile);
    // Moved tiles can part glued pairs and bring ice or oil drums into the open, so both are
    // looked at again over the whole board.
    if (!moved.empty()) {
        DropLonelyGlue();
        for (TileItem& tile : tileMapDict)
            if (!tile.IsBeCover())
                WhenUncovered(tile);
    }
    return Finish();
}

LevelEvents LevelRun::Magnet()
{
    for (TileItem* tile : ChooseForMagnet())
        TakeByBooster(*tile);
    return Finish();
}

// What the fullest group of the rack lacks, or three of a kind for an empty rack. Open tiles come before covered ones,
// and those whose kind can be seen before the mysterious.
TileList LevelRun::ChooseForMagnet()
{
    TileList three;
    const ChooseBar::Group* fullest = nullptr;
    for (const ChooseBar::Group& group : chooseItemDict)
        if (!fullest || group.Unfinished() >= fullest->Unfinished())
            fullest = &group;
    if (!fullest)
        if (TileItem* seed = SeedForMagnet())
            three.push_back(seed);
    if (!fullest && three.empty())
        return {};

    const int kind = fullest ? fullest->TileID : three[0]->Data.TileID;
    // A group with Unfinished 2 needs one tile, with 1 two. For an empty rack the seed is already
    // in the list and counts as one of the three.
    const size_t needed = static_cast<size_t>(fullest ? 3 - fullest->Unfinished() : 3);
    auto add = [&](TileItem& tile) {
        if (three.size() < needed && tile.Data.TileID == kind && std::ranges::find(three, &tile) == three.end())
            three.push_back(&tile);
    };
    for (bool isCovered : {false, true})
        for (bool isMystery : {false, true})
            for (TileItem& tile : tileMapDict)
                if (tile.IsBeCover() == isCovered && tile.IsMysteryTile() == isMystery)
                    add(tile);
    // Too few tiles on the board give an empty list, so Magnet takes nothing rather than part of
    // what is needed.
    return three.size() < needed ? TileList() : three;
}

TileItem* LevelRun::SeedForMagnet()
{
    TileList plain, mysterious;
    for (TileItem& tile : tileMapDict)
        if (!tile.IsBeCover())
            (tile.IsMysteryTile() ? mysterious : plain).push_back(&tile);
    const TileList& some = plain.empty() ? mysterious : plain;
    return some.empty() ? nullptr : random.Choose(some);
}

LevelEvents LevelRun::Grapple()
{
    if (CanUseGrappleNewSkill())
        for (TileItem* tile : ChooseForGrapple())
            TakeByBooster(*tile);
    return Finish();
}

bool LevelRun::CanUseGrappleNewSkill() const
{
    return !isLost && !tileMapDict.IsEmpty() && !GrapplePlanUtil::TryBuild(chooseItemDict).empty();
}

LevelEvents LevelRun::Continue()
{
    // The opposite condition to Grapple, which does nothing in a lost level. isLost itself changes
    // in Finish, and only if there is room by then.
    if (isLost)
        for (TileItem* tile : ChooseForGrapple())
            TakeByBooster(*tile);
    return Finish();
}

TileList LevelRun::ChooseForGrapple()
{
    // Passed along with each pick so that no tile is chosen twice; a kind the board lacks leaves
    // the list shorter.
    TileList chosen;
    for (const GrapplePlanUtil::BarColorEntry& entry : GrapplePlanUtil::TryBuild(chooseItemDict))
        for (int i = 0; i < entry.NeedFromBoard; ++i)
            if (TileItem* tile = PickBoardTileForGrapple(entry.TileId, chosen))
                chosen.push_back(tile);
    return chosen;
}

// One of those that lie highest, covered or not. Mysterious ones only when there are no others.
TileItem* LevelRun::PickBoardTileForGrapple(int tileId, const TileList& alreadyChosen)
{
    TileList best;
    for (TileItem& tile : tileMapDict) {
        if (tile.Data.TileID != tileId || std::ranges::find(alreadyChosen, &tile) != alreadyChosen.end())
            continue;
        // Pairs compare from the left, so a plain tile in layer 1, (true, 1), beats a mysterious
        // one in layer 4, (false, 4).
        auto rank = [](const TileItem& t) { return std::pair(!t.IsMysteryTile(), t.Data.Layer); };
        if (!best.empty() && rank(tile) > rank(*best[0]))
            best.clear();
        if (best.empty() || rank(tile) == rank(*best[0]))
            best.push_back(&tile);
    }
    if (best.empty()) {
        Log::Warning("[Plinket][GrappleNew] 棋盘无花色 tileId={0}，无法补子", tileId);
        return nullptr;
    }
    return random.Choose(best);
}
