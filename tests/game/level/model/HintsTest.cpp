/*
 * Checks the hints given to a player, the praise for quick threes, places in the rack and how a
 * booster is had. The hint tests describe a board as piles and tap the first few into the rack,
 * which has seven slots; what counts is how many slots are free and which kinds lie open. Results
 * are compared as letters, so each expected string reads like the piles it comes from.
 */
#include "game/level/model/boosters/PropPrices.h"
#include "game/level/model/rules/board/ChooseBarIndexUtil.h"
#include "game/level/model/rules/hints/ComboIncentiveController.h"
#include "game/level/model/rules/hints/IdleHint.h"
#include "game/level/model/rules/hints/PlinketEliminateUtil.h"
#include "game/level/model/rules/hints/UndoHint.h"
#include "game/level/model/rules/hints/UniqueSolution.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

constexpr int A = 2, B = 3, C = 4, D = 5, E = 6, F = 7, G = 8;

// Tiles of these kinds.
struct Some {
    // The list points into items, which is sized once in the constructor and must not grow
    // afterwards. A copy would still point to the tiles of the original.
    std::vector<TileItem> items;
    TileList list;

    explicit Some(const std::vector<int>& kinds) : items(kinds.size())
    {
        for (size_t i = 0; i < kinds.size(); ++i) {
            items[i].Data.TileID = kinds[i];
            list.push_back(&items[i]);
        }
    }
};

// What lies open is first in each pair, and what it alone covers second; 0: nothing. The taps are done already.
struct Position {
    LevelRun run;
    Random random{1};

    Position(const std::vector<std::pair<int, int>>& piles, int taps) : run(LevelOf(piles))
    {
        // Taps the first piles in order, so these fill the rack and the last of them is the
        // newest. Tiles are looked up by place, because covered ones below shift the numbers.
        for (int cell = 0; cell < taps; ++cell)
            run.Tap(*run.Board().Find({1, CellOf(static_cast<size_t>(cell))}));
    }
    // Seven piles to a row, two cells apart so that none overlap: pile 8 is at row 1, column 1,
    // cell 34.
    static int CellOf(size_t pile) { return static_cast<int>(pile / 7 * 32 + pile % 7 * 2); }
    static Plinket_LevelData LevelOf(const std::vector<std::pair<int, int>>& piles)
    {
        Plinket_LevelData level;
        for (size_t i = 0; i < piles.size(); ++i) {
            level.AllLayerTileDict[1][CellOf(i)] = {piles[i].first};
            if (piles[i].second)
                level.AllLayerTileDict[0][CellOf(i)] = {piles[i].second};
        }
        return level;
    }
    static std::string KindsOf(const TileList& tiles)
    {
        std::string kinds;
        // Kinds begin at 2, which is where A stands in the string, so a kind must be below 10.
        for (const TileItem* tile : tiles)
            kinds += "?!ABCDEFGH"[tile->Data.TileID];
        return kinds;
    }
    std::string Hint() { return KindsOf(FindUndoHint(run, random)); }
};

} // namespace

TEST(Hints, kinds_that_could_leave_the_rack)
{
    using PlinketEliminateUtil::GetEliminatableIds;
    // The third number is the count of free slots. "Each" looks at every kind by itself,
    // "together" at what fits at once: A lacks one tile and B three, so with 3 free either would
    // do but only A is kept, while 4 hold both.
    const struct {
        std::vector<int> rack, open;
        int free;
        std::vector<int> each, together;
    } cases[] = {
        {{A}, {A}, 5, {}, {}},
        {{A}, {A, A}, 1, {}, {}},
        {{A, A, A}, {}, 0, {A}, {A}},
        {{A, A}, {A, B, B, B}, 3, {A, B}, {A}},
        {{A, A}, {A, B, B, B}, 4, {A, B}, {A, B}},
    };
    for (const auto& c : cases) {
        Some rack(c.rack), open(c.open);
        int groups = 0;
        EXPECT_EQ(GetEliminatableIds(rack.list, open.list, c.free), c.each);
        EXPECT_EQ(GetEliminatableIds(rack.list, open.list, c.free, groups), c.together);
        EXPECT_EQ(groups, static_cast<int>(c.together.size()));
    }
}

TEST(Hints, ways_out_that_begin_with_taking_back)
{
    // One slot is free: a pair of a kind that the rack has once.
    EXPECT_EQ(Position({{A, 0}, {B, 0}, {C, 0}, {D, 0}, {E, 0}, {F, 0}, {B, 0}, {B, 0}}, 6).Hint(), "BB");
    // Taking back the last tile would remove the very F that the open pair needs. Three of them
    // would then be missing with only two slots free.
    EXPECT_EQ(Position({{A, 0}, {B, 0}, {C, 0}, {D, 0}, {E, 0}, {F, 0}, {F, 0}, {F, 0}}, 6).Hint(), "");
    // A tile over the one that a pair lacks.
    EXPECT_EQ(Position({{B, 0}, {B, 0}, {C, 0}, {D, 0}, {E, 0}, {F, 0}, {G, B}}, 6).Hint(), "GB");
    // Two are free: three of a kind, and no need for help when one tap would do.
    EXPECT_EQ(Position({{A, 0}, {B, 0}, {C, 0}, {D, 0}, {E, 0}, {F, 0}, {F, 0}, {F, 0}}, 5).Hint(), "FFF");
    // G takes the sixth slot and the B below it the seventh, which completes the three, so nothing
    // has to be taken back.
    EXPECT_EQ(Position({{B, 0}, {B, 0}, {C, 0}, {D, 0}, {E, 0}, {G, B}}, 5).Hint(), "");
    // Enough room, or a three that is there for the taking.
    EXPECT_EQ(Position({{A, 0}, {B, 0}, {C, 0}, {D, 0}, {F, 0}, {F, 0}, {F, 0}}, 4).Hint(), "");
    EXPECT_EQ(Position({{B, 0}, {B, 0}, {C, 0}, {D, 0}, {E, 0}, {F, 0}, {B, 0}}, 6).Hint(), "");
}

TEST(Hints, tiles_for_an_idle_player)
{
    const auto hint = [](const std::vector<std::pair<int, int>>& piles, int taps) {
        // The Position lives until the end of this statement, so the tiles that the hint points to
        // are still there when their letters are read.
        return Position::KindsOf(FindIdleHint(Position(piles, taps).run));
    };
    // Four lie open, but the hint names just the three that are needed.
    EXPECT_EQ(hint({{D, 0}, {D, 0}, {D, 0}, {D, 0}}, 0), "DDD");
    EXPECT_EQ(hint({{A, 0}, {A, 0}, {C, 0}, {C, 0}, {A, 0}, {C, 0}}, 4), "C"); // the newer pair
    EXPECT_EQ(hint({{B, 0}, {C, 0}, {D, 0}, {E, 0}, {F, 0}, {B, 0}, {B, 0}}, 5), "BB");
    EXPECT_EQ(hint({{B, 0}, {C, 0}, {D, 0}, {E, 0}, {F, 0}, {G, 0}, {B, 0}, {B, 0}}, 6), ""); // no room for both
}

TEST(Hints, a_single_way_ahead)
{
    // The rack has one A, one lies open and one is under G. Tapping G, A and A fills the slots
    // from four to seven, and the last tap completes the three.
    const std::vector<std::pair<int, int>> one{{A, 0}, {B, 0}, {C, 0}, {D, 0}, {A, 0}, {G, A}};
    std::vector<std::pair<int, int>> two = one, open = one;
    // A second hidden A under F gives another way, so the solution is no longer the only one.
    two.push_back({F, A});
    open.push_back({A, 0});
    EXPECT_TRUE(CheckUniqueSolution(Position(one, 4).run));
    EXPECT_FALSE(CheckUniqueSolution(Position(two, 4).run));
    EXPECT_FALSE(CheckUniqueSolution(Position(open, 4).run)); // nothing to look for
}

TEST(Hints, praise_grows_with_the_chain)
{
    ComboIncentiveController chain;
    std::string words;
    for (int three = 0; three < 7; ++three) {
        EXPECT_FALSE(chain.NotifyOperate(false));
        EXPECT_FALSE(chain.NotifyOperate(true));
        // The count is taken before the early tap that follows, which therefore belongs to the
        // next three. The first round gives 2 and later ones 3, few enough to keep the chain
        // going.
        const int taps = chain.TakeOperationCount();
        EXPECT_FALSE(chain.NotifyOperate(false)); // quick fingers are ahead of what is seen
        if (const auto word = chain.NotifyEliminate(taps))
            words += ToText(*word) + " ";
    }
    // Drops the early tap of the last round, so that the taps below are counted from zero.
    chain.TakeOperationCount();
    // The first of the seven threes gets no word, and the best word repeats once it is reached.
    EXPECT_EQ(words, "Great Excellent Awesome Amazing Perfect Perfect ");
    EXPECT_EQ(chain.PeekComboLevelForElimination(1), 8);

    EXPECT_FALSE(chain.NotifyOperate(false));
    EXPECT_FALSE(chain.NotifyOperate(false));
    EXPECT_FALSE(chain.NotifyOperate(true)); // the third tap completes a three
    // A fourth tap ends the chain even if it completes a three itself.
    EXPECT_TRUE(chain.NotifyOperate(true));
    EXPECT_EQ(chain.CurrentComboLevel(), 1);
    // A three that took four taps earns no word; one that took two does.
    EXPECT_FALSE(chain.NotifyEliminate(4));
    EXPECT_TRUE(chain.NotifyEliminate(2));
}

TEST(Hints, places_in_the_rack)
{
    using namespace ChooseBarIndexUtil;
    Some tiles({A, B, A, B, B});
    ChooseBar rack;
    for (TileItem* tile : tiles.list)
        rack.Add(*tile);
    // The rack keeps kinds together, A A B B B, so the first B is at index 2 although it was added
    // second. A tile that is not in the rack gives -1.
    EXPECT_EQ(GetLinearIndex(rack, tiles.items[1]), 2);
    EXPECT_EQ(GetLinearIndex(rack, TileItem()), -1);
    // Thresholds are squared: 55 for a distance of 100, and 50 when both points are the same.
    EXPECT_NEAR(GetSnapThresholdSqr({0, 0}, {100, 0}), 3025, 1);
    EXPECT_EQ(GetSnapThresholdSqr({5, 0}, {5, 0}), 2500);
    const std::optional<Vec3> slots[] = {std::nullopt, Vec3(100, 0), Vec3(200, 0)};
    // A slot without a position is passed over, not taken for the nearest; with no slots at all
    // the answer is 0.
    EXPECT_EQ(EstimateNearestIndex({0, 0}, slots), 1);
    EXPECT_EQ(EstimateNearestIndex({0, 0}, {}), 0);
}

TEST(Hints, a_booster_is_held_or_had_for_an_advertisement_or_for_coins)
{
    EXPECT_EQ(PropAdStateResolver::Resolve(1, true, 0, 5, 0, 1, true), PropAdState::Hold);
    // Four of five are used, so one advertisement is left. Each line below closes this way by one
    // thing: the first limit reached, the second limit reached, or the last flag off.
    EXPECT_EQ(PropAdStateResolver::Resolve(0, true, 4, 5, 0, 1, true), PropAdState::Ad);
    EXPECT_EQ(PropAdStateResolver::Resolve(0, true, 5, 5, 0, 1, true), PropAdState::Buy);
    EXPECT_EQ(PropAdStateResolver::Resolve(0, true, 0, 5, 1, 1, true), PropAdState::Buy);
    EXPECT_EQ(PropAdStateResolver::Resolve(0, true, 0, 5, 0, 1, false), PropAdState::Buy);
}
