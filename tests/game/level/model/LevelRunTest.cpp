/*
 * Checks the rules of a running level by the events that each action returns. A LevelRun is built
 * from layers of cells, Begin settles what is already open or alone, and then taps and boosters
 * move tiles between board and rack. Tile numbers count from the lowest layer up and, within a
 * layer, by cell, and the tests rely on this to name tiles. Single rules are tried on small
 * boards; the last test plays random games and has Check compare the links and counts with a fresh
 * reckoning.
 */
#include "game/level/model/rules/run/LevelRun.h"
#include "game/level/model/rules/board/BoardGeometry.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

// Kinds and attachments by cell, one map for each layer.
using Layers = std::vector<std::map<int, TileInfo>>;

Plinket_LevelData LevelOf(const Layers& layers)
{
    Plinket_LevelData level;
    for (size_t i = 0; i < layers.size(); ++i)
        for (const auto& [cell, tile] : layers[i])
            level.AllLayerTileDict[static_cast<int>(i)][cell] = tile;
    return level;
}

// Tiles side by side in row 0 and beyond, all open.
Plinket_LevelData RowOf(const std::vector<int>& kinds)
{
    // Seven tiles to a row with no overlap, so tile numbers follow the order of the kinds given.
    Layers layers(1);
    for (int i = 0; i < static_cast<int>(kinds.size()); ++i)
        layers[0][i / 7 * 32 + i % 7 * 2] = {kinds[static_cast<size_t>(i)]};
    return LevelOf(layers);
}

std::vector<LevelEventType> TypesOf(const LevelEvents& events)
{
    std::vector<LevelEventType> types;
    for (const LevelEvent& event : events)
        types.push_back(event.Type);
    return types;
}

bool Has(const LevelEvents& events, LevelEventType type)
{
    return std::ranges::any_of(events, [&](const LevelEvent& event) { return event.Type == type; });
}

std::string RackOf(const LevelRun& run)
{
    std::string text;
    // Follows the groups of the rack and not the order of the taps: 5 6 5 6 reads "5 5 6 6 ".
    for (const ChooseBar::Group& group : run.Rack())
        for (const TileItem* tile : group.Tiles)
            text += std::to_string(tile->Data.TileID) + " ";
    return text;
}

using enum LevelEventType;
using Types = std::vector<LevelEventType>;

// A heap of tiles with everything that can be attached, its kinds in threes.
Plinket_LevelData RandomLevel(Random& random)
{
    // A pyramid: each layer starts one row and column further in than the one below, from 7 by 7
    // places down to 3 by 3, so upper tiles overlap several lower ones. Each place is filled with
    // a chance of 0.8.
    Layers layers(5);
    // Pointers into the maps stay valid while more cells are added, because a std::map does not
    // move its entries.
    std::vector<TileInfo*> tiles;
    for (int layer = 0; layer < 5; ++layer)
        for (int row = layer % 2 + layer / 2 * 2; row < 14 - layer; row += 2)
            for (int column = layer % 2 + layer / 2 * 2; column < 14 - layer; column += 2)
                if (random.Chance(0.8f))
                    tiles.push_back(&layers[static_cast<size_t>(layer)][row * 16 + column]);
    const int kinds = random.Range(4, 16);
    std::vector<int> dealt;
    // Three tiles in a row get the same kind, starting over after the last: with 4 kinds, tiles 0
    // to 2 are kind 2, 9 to 11 are kind 5, and 12 to 14 are kind 2 again.
    for (size_t i = 0; i < tiles.size(); ++i)
        dealt.push_back(2 + static_cast<int>(i) / 3 % kinds);
    // Cuts off an unfinished three at the end. The one or two tiles that then get no kind are left
    // out of the level below.
    dealt.resize(tiles.size() / 3 * 3);
    random.Shuffle(dealt);
    // One tile in five gets an attachment from 1 to 5, as the upper end of Range is not included.
    for (size_t i = 0; i < dealt.size(); ++i)
        *tiles[i] = {dealt[i], random.Chance(0.2f) ? random.Range(1, 6) : 0};
    Plinket_LevelData level;
    for (int layer = 0; layer < 5; ++layer)
        for (const auto& [cell, tile] : layers[static_cast<size_t>(layer)])
            if (tile.TileID)
                level.AllLayerTileDict[layer][cell] = tile;
    return level;
}

// What holds whatever is done: kinds stay in threes, and links say where tiles lie.
void Check(LevelRun& run)
{
    std::map<int, int> kinds;
    for (const TileItem& tile : run.Board()) {
        ++kinds[tile.Data.TileID];
        ASSERT_TRUE(run.Board().Holds(tile));
        // Works out the links anew by comparing every pair of tiles. Touching tiles on any other
        // layer count, not just on the next one, and the order of the links does not matter.
        std::vector<TilePlace> below, above;
        for (const TileItem& other : run.Board())
            if (PlinketUtil::CellsTouching(tile.Data.MapID).Has(other.Data.MapID) &&
                other.Data.Layer != tile.Data.Layer)
                (other.Data.Layer < tile.Data.Layer ? below : above).push_back(other.Data.Place());
        ASSERT_TRUE(std::ranges::is_permutation(tile.Data.CoverIndexs, below));
        ASSERT_TRUE(std::ranges::is_permutation(tile.Data.BeCoverIndexs, above));
    }
    // A three may be split between rack and board, so both are counted: two in the rack and one on
    // the board are in order.
    for (const ChooseBar::Group& group : run.Rack())
        kinds[group.TileID] += group.Count();
    for (auto [kind, count] : kinds)
        ASSERT_EQ(count % 3, 0) << "kind " << kind;
}

LevelEvents TapSomething(LevelRun& run, Random& random)
{
    // At least one tile must lie open, since one is picked by index. The tap may still be refused,
    // for example by ice.
    TileList open;
    for (TileItem& tile : run.Board())
        if (!tile.IsBeCover())
            open.push_back(&tile);
    return run.Tap(*open[static_cast<size_t>(random.Range(0, static_cast<int>(open.size())))]);
}

} // namespace

TEST(LevelRun, a_triple_leaves_at_once_and_the_last_one_wins)
{
    LevelRun run(RowOf({5, 6, 5, 6, 5, 6}));
    for (int tile : {0, 1, 2, 3})
        EXPECT_EQ(TypesOf(run.Tap(run.Tiles()[static_cast<size_t>(tile)])), Types{Taken});
    EXPECT_EQ(RackOf(run), "5 5 6 6 ");
    EXPECT_EQ(TypesOf(run.Tap(run.Tiles()[4])), (Types{Taken, Triple}));
    // The pair of sixes in the rack counts too, along with the one on the board.
    EXPECT_EQ(run.SurplusNum(), 3);
    EXPECT_EQ(TypesOf(run.Tap(run.Tiles()[5])), (Types{Taken, Triple, Won}));
    EXPECT_TRUE(run.CheckIsWin());
    EXPECT_TRUE(run.TakeBack().empty());
}

TEST(LevelRun, a_full_rack_loses_once_until_there_is_room)
{
    // One each of seven kinds fills the seven slots, and two more of each kind wait on the board.
    // Once lost, taps and boosters return no events.
    LevelRun run(RowOf({2, 3, 4, 5, 6, 7, 8, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8}));
    for (size_t tile = 0; tile < 6; ++tile)
        EXPECT_FALSE(Has(run.Tap(run.Tiles()[tile]), Lost));
    EXPECT_TRUE(Has(run.Tap(run.Tiles()[6]), Lost));
    EXPECT_TRUE(run.Tap(run.Tiles()[7]).empty());
    EXPECT_TRUE(run.Grapple().empty());

    // Two kinds are completed, each lacking two tiles: four are taken and two triples leave. These
    // are 7 and 8, so two slots are free again.
    EXPECT_EQ(TypesOf(run.Continue()), (Types{Taken, Taken, Taken, Taken, Triple, Triple}));
    EXPECT_FALSE(run.CheckIsLose());
    EXPECT_EQ(RackOf(run), "2 3 4 5 6 ");
    EXPECT_EQ(TypesOf(run.AddSlot()), Types{SlotAdded});
    // The slot can be added only once.
    EXPECT_TRUE(run.AddSlot().empty());
}

TEST(LevelRun, what_was_taken_back_covers_again)
{
    LevelRun run(LevelOf({{{17, {2}}, {19, {2}}}, {{18, {2}}}}));
    TileItem& top = run.Tiles()[2];
    // The tile at cell 18 overlaps both lower ones, so this one is covered and a tap does nothing.
    EXPECT_TRUE(run.Tap(run.Tiles()[0]).empty());
    EXPECT_EQ(TypesOf(run.Tap(top)), (Types{Taken, Uncovered, Uncovered}));
    EXPECT_TRUE(run.HasManualUndoCandidate());
    EXPECT_EQ(TypesOf(run.TakeBack()), (Types{Returned, Covered, Covered}));
    EXPECT_TRUE(run.Tiles()[0].IsBeCover());
    EXPECT_FALSE(run.HasManualUndoCandidate());
}

TEST(LevelRun, ice_breaks_when_a_neighbour_goes_or_there_is_none)
{
    // The tile at 2 is next to the ice at 0, but nothing is beside cell 6, so that ice could never
    // be broken by a neighbour and thaws at the start.
    LevelRun run(LevelOf({{{0, {2, Attach::Ice}}, {2, {2}}, {6, {2, Attach::Ice}}}}));
    LevelEvents begin = run.Begin();
    ASSERT_EQ(TypesOf(begin), Types{Thawed});
    EXPECT_EQ(begin[0].Tile().Data.MapID, 6);
    // Ice on an open tile answers with Refused, unlike a covered tile, which gives no event.
    EXPECT_EQ(TypesOf(run.Tap(run.Tiles()[0])), Types{Refused});
    EXPECT_EQ(TypesOf(run.Tap(run.Tiles()[1])), (Types{Taken, Thawed}));
    EXPECT_EQ(TypesOf(run.Tap(run.Tiles()[0])), Types{Taken});
}

TEST(LevelRun, glued_tiles_go_together_from_the_left)
{
    LevelRun run(LevelOf({{{16, {2, Attach::Glue}}, {18, {3, Attach::Glue}}, {22, {4, Attach::Glue}}}, {{17, {5}}}}));
    EXPECT_EQ(TypesOf(run.Begin()), Types{Unglued}); // the one that stands alone
    // Both glued tiles lie under the one at cell 17, which has to go first.
    EXPECT_TRUE(run.Tap(run.Tiles()[0]).empty());
    run.Tap(run.Tiles()[3]);
    // The right one is tapped, yet the left one is taken first, as the rack shows: 2 before 3.
    const LevelEvents events = run.Tap(run.Tiles()[1]);
    EXPECT_EQ(TypesOf(events), (Types{Unglued, Taken, Taken}));
    EXPECT_EQ(&events[0].Tile(), &run.Tiles()[0]);
    EXPECT_EQ(RackOf(run), "5 2 3 ");
}

TEST(LevelRun, gold_cracks_with_each_tap_while_it_lies_open)
{
    Layers layers{{{0, {99, Attach::Gold}}, {2, {99, Attach::Gold}}, {4, {99, Attach::Gold}}}, {{1, {2}}}};
    // The kind is the cell number, so the four tiles all differ and no triple forms while the taps
    // are counted.
    for (int cell = 64; cell < 72; cell += 2)
        layers[0][cell] = {cell};
    LevelRun run(LevelOf(layers));
    TileItem &covered = run.Tiles()[0], &open = run.Tiles()[2];
    for (size_t tile = 3; tile < 7; ++tile)
        EXPECT_TRUE(Has(run.Tap(run.Tiles()[tile]), GoldCracked));
    // The state begins at 1 and rises by one with each of the four taps. The covered tile is under
    // cell 1 and keeps its 1.
    EXPECT_EQ(open.AttachState, 5);
    EXPECT_EQ(covered.AttachState, 1);
    EXPECT_FALSE(Has(run.Tap(open), GoldCollected)); // worthless by now
    run.Tap(*run.Board().Find({1, 1}));
    EXPECT_TRUE(Has(run.Tap(covered), GoldCollected));
    run.TakeBack();
    EXPECT_FALSE(Has(run.Tap(covered), GoldCollected)); // no gold a second time
}

TEST(LevelRun, mystery_tiles_and_oil_drums_open_once)
{
    LevelRun run(LevelOf({{{0, {3, Attach::OilDrum}}, {8, {4, Attach::OilDrum}}}, {{0, {2, Attach::Mystery}}}}));
    // Only the drum at cell 8 lies open. The other is under the mystery tile and is collected when
    // that one is taken.
    EXPECT_EQ(TypesOf(run.Begin()), Types{OilDrumCollected});
    TileItem& mystery = *run.Board().Find({1, 0});
    EXPECT_EQ(TypesOf(run.Tap(mystery)), (Types{Taken, MysteryRevealed, Uncovered, OilDrumCollected}));
    run.TakeBack();
    // Taking back returns the tile to its place but not its mystery, and the drum below is not
    // collected again.
    EXPECT_FALSE(mystery.IsMysteryTile());
    EXPECT_EQ(TypesOf(run.Tap(mystery)), (Types{Taken, Uncovered}));
}

TEST(LevelRun, a_tile_is_played_without_what_nobody_knows)
{
    // The number after Mystery is no known attachment, and building the run already replaces it
    // with None.
    LevelRun run(LevelOf({{{0, {2, Attach::Mystery + 1}}}}));
    EXPECT_EQ(run.Tiles()[0].Data.AttachID, Attach::None);
}

TEST(LevelRun, the_magnet_completes_the_fullest_group_with_tiles_that_can_be_seen)
{
    // Two of 5 in the rack, three more on the board: covered, mysterious, plain.
    LevelRun run(LevelOf({{{0, {5}}, {2, {5}}, {4, {6}}, {8, {5}}, {10, {5, Attach::Mystery}}, {12, {5}}, {14, {5}}},
                          {{8, {6}}, {32, {6}}}}));
    for (size_t tile : {0, 1, 2})
        run.Tap(run.Tiles()[tile]);
    const LevelEvents events = run.Magnet();
    EXPECT_EQ(TypesOf(events), (Types{Taken, Triple}));
    // Of the fives left, number 3 is covered and 4 is a mystery, so 5, the plain one at cell 12,
    // is taken.
    EXPECT_EQ(events[0].Tile().Number, 5);
    // One six is left in the rack, and the two sixes of layer 1 complete it.
    EXPECT_TRUE(Has(run.Grapple(), Triple)); // with both of the higher layer
    EXPECT_TRUE(run.Board().Layers()[1].Taken.IsEmpty());
}

TEST(LevelRun, a_shuffle_moves_every_tile_and_brings_what_the_rack_lacks_into_the_open)
{
    // All the fives of the lower layer are covered. The two open ones go into the rack, so the
    // rack lacks one five that only the shuffle can bring up.
    Layers layers(2);
    for (int cell = 0; cell < 12; cell += 2) {
        layers[0][cell] = {cell < 6 ? 5 : 6};
        layers[1][cell] = {cell < 6 ? 7 : 8};
    }
    layers[1][64] = layers[1][66] = {5};
    layers[1][72] = {9, Attach::Ice};
    layers[1][74] = {9};
    for (uint64_t seed = 0; seed < 20; ++seed) {
        LevelRun run(LevelOf(layers), seed);
        run.Tap(*run.Board().Find({1, 64}));
        run.Tap(*run.Board().Find({1, 66}));
        std::vector<TilePlace> before;
        for (const TileItem& tile : run.Tiles())
            before.push_back(tile.Data.Place());
        // Sixteen tiles less the two in the rack.
        EXPECT_EQ(run.Shuffle().size(), 14u);
        int open = 0, iced = 0, stayed = 0;
        for (const TileItem& tile : run.Board()) {
            open += tile.Data.TileID == 5 && !tile.IsBeCover();
            iced += tile.Data.AttachID == Attach::Ice && tile.Data.MapID == 72;
            // Places were noted by tile number, so each tile is compared with its own place from
            // before.
            stayed += tile.Data.Place() == before[static_cast<size_t>(tile.Number)];
        }
        EXPECT_GE(open, 1);
        EXPECT_EQ(iced, 1); // ice stays where it is
        EXPECT_LE(stayed, 1);
    }
}

TEST(LevelRun, thousands_of_games_keep_the_rules_whatever_is_done)
{
    // The fixed seed makes all the games the same on each run, so a failure can be repeated.
    Random random(11);
    int over = 0;
    for (int game = 0; game < 1000; ++game) {
        LevelRun run(RandomLevel(random), random.Next(), DdaProfile{3, true, 0.5f, true, 0.5f, false});
        for (int step = 0; step < 400 && !run.CheckIsWin(); ++step) {
            // A lost run goes straight to Continue, since nothing else would move it on. Otherwise
            // the number is from 0 to 39: each booster has one chance in 40, Continue comes up now
            // and then in a run that is not lost, and the other 35 are taps.
            switch (run.CheckIsLose() ? 10 : random.Range(0, 40)) {
            case 0:
                run.TakeBack();
                break;
            case 1:
                run.Shuffle();
                break;
            case 2:
                run.Magnet();
                break;
            case 3:
                run.Grapple();
                break;
            case 10:
                run.Continue();
                ASSERT_FALSE(run.CheckIsLose());
                break;
            default:
                TapSomething(run, random);
            }
            // Comparing all pairs is slow, so only every sixteenth step is checked. An ASSERT
            // inside Check leaves only Check, and the macro is what ends the test here.
            if (step % 16 == 0)
                ASSERT_NO_FATAL_FAILURE(Check(run));
        }
        over += run.CheckIsWin();
    }
    // Every game has to be won within its 400 steps, so one that gets stuck fails the test too.
    EXPECT_EQ(over, 1000);
}
