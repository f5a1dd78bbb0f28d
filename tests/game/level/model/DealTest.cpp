/*
 * Checks how boards are dealt and laid out, on small hand-made levels and on the game's own level
 * files. Most tests build a level, hand it to a dealing step that changes it in place with a
 * Random of fixed seed, and then count the tiles by kind: a board can only be emptied if each kind
 * comes in threes. The widest test goes on to play, dealing each level, turning some tiles into
 * keys, searching for winning taps and replaying them. The BoardGeometry tests at the end need no
 * dealing, only cells.
 */
#include "engine/core/Json.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/deal/KeyTiles.h"
#include "game/level/model/rules/deal/OilDrums.h"
#include "game/level/model/rules/deal/Roadblocks.h"
#include "game/level/model/rules/difficulty/DdaPendingColorFiller.h"
#include "game/level/model/rules/search/WinnableDeal.h"
#include "tests/BakedContent.h"
#include "tests/LogWitness.h"

#include <gtest/gtest.h>
#include <map>
#include <set>

namespace {

using Kinds = std::map<int, int>; // and how many tiles of each

Kinds KindsOf(Plinket_LevelData& level)
{
    Kinds kinds;
    level.EachTile([&](int, int, const TileInfo& tile) { ++kinds[tile.TileID]; });
    return kinds;
}

void ExpectThrees(const Kinds& kinds)
{
    for (auto [kind, count] : kinds)
        EXPECT_EQ(count % 3, 0) << "kind " << kind;
    // The map is sorted, so its first key is the lowest kind. Kind 1 marks a tile still to be
    // dealt, so one left over fails here. The map must not be empty.
    EXPECT_GE(kinds.begin()->first, 2);
}

// So many tiles on two layers, all to be dealt unless a kind is given.
Plinket_LevelData LevelOf(int tiles, const std::vector<int>& fixed = {})
{
    Plinket_LevelData level;
    // Tiles alternate between layers 1 and 2, and each pair shares a cell, seven pairs to a row. A
    // row has 16 cells and a tile is two wide and two high, hence the steps of 2 and 32: tile 15
    // is on layer 2, pair 7, so row 1, column 0, cell 32.
    for (int i = 0; i < tiles; ++i)
        level.AllLayerTileDict[1 + i % 2][i / 2 / 7 * 32 + i / 2 % 7 * 2] = {
            i < static_cast<int>(fixed.size()) ? fixed[static_cast<size_t>(i)] : 1};
    level.TileItemArray = {9, 4, 7, 3};
    level.TotalItemNum = 4;
    return level;
}

Plinket_LevelData LevelFile(const std::string& name)
{
    return Plinket_LevelData::FromJson(Assets::Get().LoadText(AssetKind::Level, name));
}

} // namespace

TEST(Deal, every_level_of_the_game_can_be_won_with_gold_and_keys_too)
{
    BakedContent content;
    const std::vector<std::string> names = content.assets.Keys(AssetKind::Level);
    // Keeps the loop from passing because few or no levels were found.
    EXPECT_GE(names.size(), 463u);
    for (const std::string& name : names) {
        SCOPED_TRACE(name);
        DealSettings settings;
        // The length of the name decides, so that levels with and without gold both occur and a
        // given level gets the same setting on each run.
        settings.HasGoldTiles = name.size() % 2 == 0;
        WinnableDeal deal = WinnableDeal::Make(LevelFile(name), settings, 1);
        ExpectThrees(KindsOf(deal.Level));
        LevelRun run(deal.Level);
        const int wanted = PlinketUtil::KeysFor(run.TotalNum());
        const TileList keys = ChooseKeyTiles(run, wanted, 1);
        EXPECT_EQ(keys.size() % 3, 0u);
        // The keys are made before the search, so the taps found hold for the board as it is with
        // keys.
        run.MakeKeys(keys);
        const std::optional<std::vector<int>> taps = FindWinningTaps(run, 1);
        ASSERT_TRUE(taps);
        // The taps are tile numbers, which index Tiles(). Replaying them through the real rules
        // proves the win instead of trusting the search.
        for (int number : *taps)
            run.Tap(run.Tiles()[static_cast<size_t>(number)]);
        EXPECT_TRUE(run.CheckIsWin());
    }
}

TEST(Deal, the_same_seed_deals_the_same_board)
{
    // Comparing the JSON text compares the whole level, places and kinds alike.
    const Plinket_LevelData level = LevelOf(42);
    auto dealt = [&](uint64_t seed) { return Plinket_LevelData::ToJson(WinnableDeal::Make(level, {}, seed).Level); };
    EXPECT_EQ(dealt(5), dealt(5));
    EXPECT_NE(dealt(5), dealt(6));
}

TEST(Deal, tiles_that_make_no_three_are_mended_or_left_out)
{
    // The number left is the number of tiles rounded down to a multiple of three: 31 and 32 both
    // give 30. Four fives among 30 tiles cost no tile, because the 26 others can make up for them.
    // A board whose tiles are all fixed in threes keeps all 6.
    LogWitness log;
    const struct {
        int tiles;
        std::vector<int> fixed;
        int left;
    } cases[] = {
        {30, {}, 30}, {31, {}, 30}, {30, {5, 5, 5, 5}, 30}, {32, {5, 5, 5, 5, 6}, 30}, {6, {5, 5, 5, 6, 6, 6}, 6}};
    for (const auto& wrong : cases)
        for (bool hasBands : {false, true}) {
            Plinket_LevelData level = LevelOf(wrong.tiles, wrong.fixed);
            if (hasBands)
                level.TileLevelRandomLayerDataList = {{1, 1, 2}, {2, 2, 0}};
            // Thirty tiles hold ten threes at most, while 15 kinds would need 45 tiles.
            level.TotalItemNum = 15; // more than there are threes
            Random random(3);
            PlinketUtil::GetNewData(level, {}, random);
            EXPECT_EQ(level.TotalCount(), wrong.left);
            ExpectThrees(KindsOf(level));
        }
}

TEST(Deal, other_skins_than_fruit_have_fewer_kinds)
{
    Plinket_LevelData level = LevelOf(90);
    // Only the 2 is within the limit of 16 that is checked below; the other four kinds must not
    // reach the board.
    level.TileItemArray = {2, 17, 18, 41, 99};
    DealSettings settings;
    settings.IsFruitSkin = false;
    Random random(1);
    PlinketUtil::GetNewData(level, settings, random);
    for (auto [kind, count] : KindsOf(level))
        EXPECT_LE(kind, 16);
}

TEST(Deal, no_level_of_the_game_makes_its_tiles_small)
{
    BakedContent content;
    for (const std::string& name : content.assets.Keys(AssetKind::Level)) {
        Plinket_LevelData level = LevelFile(name);
        // Scale is worked out here, so it has to be called before Scale is read.
        level.SetMoveVect();
        EXPECT_GT(level.Scale, 0.95f) << name << ": keep the outermost columns free";
    }
}

TEST(Deal, roadblocks_bring_new_kinds_in_threes_to_places_that_are_dealt)
{
    // Turns Dda_Enabled on and leaves every other switch at its usual value.
    const Registration enabled =
        RemoteConfig::Bool.Answer([](const std::string& key, bool usual) { return key == "Dda_Enabled" || usual; });
    BakedContent content;
    for (const char* name : {"Level/57", "Level/100", "Level/5"}) {
        Plinket_LevelData level = LevelFile(name);
        // Taken before the deal, as is the number of kinds below, because GetNewData changes the
        // level and the new kinds are told apart by not being in this set.
        const std::set<int> usual(level.TileItemArray.begin(), level.TileItemArray.end());
        DealSettings settings;
        settings.DdaTier = 2;
        settings.DdaBaseTypeCount = level.TotalItemNum;
        Random random(1);
        const int kinds = level.TotalItemNum;
        EXPECT_EQ(PlinketUtil::GetNewData(level, settings, random), 2);
        EXPECT_EQ(level.TotalItemNum, std::min(kinds + 2, 15));
        ExpectThrees(KindsOf(level));
        Kinds roadblocks;
        // Adding a bool gives every kind an entry, even with no roadblock. The loop below can thus
        // check both sides: none among the usual kinds, exactly three of each new one.
        level.EachTile([&](int, int, const TileInfo& tile) { roadblocks[tile.TileID] += tile.IsDdaRoadblockTile; });
        for (auto [kind, count] : roadblocks)
            EXPECT_EQ(count, usual.contains(kind) ? 0 : 3) << kind;
    }
    Random random(1);
    // Two chains need six places. With five the result is empty, not a single chain.
    EXPECT_TRUE(FindRoadblockChains({{0, 0}, {0, 2}, {0, 4}, {0, 6}, {0, 8}}, 2, random).empty());
    EXPECT_TRUE(FindRoadblockChains({{0, 0}, {0, 2}, {0, 4}}, 1, random).at(0).IsFallback);
}

TEST(Deal, easing_takes_kinds_away_and_never_adds_any)
{
    Plinket_LevelData level = LevelOf(42);
    // The last number is the least count of kinds to keep. Nine is more than the four there are,
    // and the count must not be raised to it.
    PlinketUtil::ApplyTypeReduce(level, 1, 9);
    EXPECT_EQ(level.TotalItemNum, 4);
    // Four kinds less two leaves two, the lowest of 9, 4, 7 and 3, in rising order.
    PlinketUtil::ApplyTypeReduce(level, 2, 1);
    EXPECT_EQ(level.TileItemArray, (std::vector{3, 4}));
}

TEST(Deal, kinds_that_one_segment_begins_are_finished_by_the_next)
{
    Plinket_LevelData level = LevelOf(30);
    DdaPendingColorFiller::Slots slots;
    // The slots point into the level, so the filler's work shows up when the level is counted at
    // the end.
    level.EachTile([&](int, int, TileInfo& tile) { slots.push_back(&tile); });
    Random random(1);
    DdaPendingColorFiller filler(level, {2, 3, 4}, random);
    const auto first = slots.begin();
    // One kind takes three of the seven slots, and the four that stay unfilled are returned.
    EXPECT_EQ(filler.FillSegment({first, first + 7}, 1).size(), 4u);
    EXPECT_TRUE(filler.FillSegment({first, first + 7}, 3).empty());
    ASSERT_EQ(filler.Pending().size(), 1u);
    // Seven slots make two threes and one tile of a third kind, which still needs two. The single
    // slot of the next segment brings that down to one.
    EXPECT_EQ(filler.Pending()[0].Need, 2);
    EXPECT_TRUE(filler.FillSegment({first + 7, first + 8}, 3).empty());
    EXPECT_EQ(filler.Pending()[0].Need, 1);
    // Of the 22 slots left, one completes the pending kind and 21 make seven threes.
    filler.FinishTop({first + 8, slots.end()});
    ExpectThrees(KindsOf(level));
}

TEST(Deal, oil_drums_stand_on_plain_tiles_that_are_covered)
{
    Plinket_LevelData level;
    level.AllLayerTileDict[1] = {};
    for (int cell : {0, 2, 4, 6})
        level.AllLayerTileDict[1][cell] = {5, cell == 6 ? Attach::Ice : Attach::None};
    // Cell 17 is row 1, column 1 and overlaps the tiles at 0 and 2; cell 5 overlaps those at 4 and
    // 6.
    level.AllLayerTileDict[2][17] = {5};
    level.AllLayerTileDict[2][5] = {5};
    Random random(1);
    PlinketUtil::AddOilDrumAttachItem(level, 9, random);
    std::string attached;
    level.EachTile([&](int, int, const TileInfo& tile) { attached += std::to_string(tile.AttachID); });
    // Lower layer first: three drums (4), the ice left as it was (1), and nothing on the two
    // uncovered tiles. Nine were asked for, but only three places qualify.
    EXPECT_EQ(attached, "444100");
}

TEST(BoardGeometry, piles_are_fanned_out)
{
    Plinket_LevelData level;
    for (int layer = 0; layer < 4; ++layer)
        level.AllLayerTileDict[layer][0].MoveIndex = TileMoveDirectionType::Right;
    // Each layer lies 12 further right than the one below: x is -481 on layer 0, -469 on layer 1
    // and -445 on layer 3.
    for (int layer = 0; layer < 4; ++layer)
        EXPECT_EQ(PlinketUtil::GetTilePos(layer, 0, level), Vec3(-469 - 12 + 12 * static_cast<float>(layer), 469));
    level.AllLayerTileDict[3][255].MoveIndex = TileMoveDirectionType::Right; // nothing below it
    EXPECT_EQ(PlinketUtil::GetTilePos(3, 255, level), Vec3(536, -551));
}

TEST(BoardGeometry, a_board_lies_in_the_middle_and_fills_the_screen)
{
    Plinket_LevelData level;
    // Row 7, column 7: a tile two cells wide is exactly in the middle of 16, so nothing needs to
    // move.
    level.AllLayerTileDict[1][119] = {};
    level.SetMoveVect();
    EXPECT_EQ(level.Scale, 1.2f);
    EXPECT_EQ(level.MoveVect, Vec2());
    level.AllLayerTileDict[1][14] = {}; // upper right
    level.SetMoveVect();
    EXPECT_EQ(level.Scale, 1.2f);
    // The tiles are now at columns 7 and 14 and rows 0 and 7. The midpoints, 10.5 and 3.5, are
    // each 3.5 cells off the middle position of 7, and the shift grows with Scale.
    EXPECT_EQ(level.MoveVect, Vec2(-3.5f, 3.5f) * 1.2f);
}
