/*
 * Tests the rules that merge boards share, across several themes: dropping, merging, boxes,
 * bubbles, saving and the great prize. Most lay out a tiny board from a text, make one move and
 * compare the text of the result. In these texts a dash is an empty square and a number after the
 * slash is the attachment that holds a prop. Saved() loads the board again from what was stored,
 * and tables added with AddContent must be there before Start.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/board/PropBag.h"
#include "tests/game/events/merge/GreedyPlayer.h"
#include "tests/game/events/merge/MergeTest.h"

TEST_F(MergeTest, whoever_merges_on_reaches_the_great_prize)
{
    // Raised by one for each theme, so that none goes on with the progress of another.
    int period = MergeSchedule::SubstitutePeriodBase;
    for (MergeTheme theme : MergeSchedule::SubstituteThemes()) {
        Start(theme, ++period);
        const std::unique_ptr<Chessboard> board = Saved();
        GreedyPlayer player(*board);
        // Ends with the great prize on the board, after 500 boxes, or when no move is left. The
        // checks below tell these apart: a run to 500 boxes is over the limit of 400.
        while (!board->GetProp(10111) && player.Boxes < 500 && player.Move()) {
        }
        EXPECT_FALSE(player.IsStuck) << ToText(theme) << Laid(*board);
        EXPECT_GT(player.Boxes, 100) << ToText(theme);
        EXPECT_LT(player.Boxes, 400) << ToText(theme);
        EXPECT_EQ(MergeModel::Instance().Data.currentMaxMergeStage, 10);
        if (Prop* prize = board->GetProp(10111))
            board->Click(*prize);
    }
    EXPECT_TRUE(GameManager::PlayerData().IsOwnTileID(1003));
}

// The first prop is dropped on the second square, on a board of one row.
TEST_F(MergeTest, what_is_dropped_merges_moves_or_comes_back)
{
    Start(MergeTheme::Ocean);
    const struct {
        const char* before;
        const char* after;
    } drops[] = {
        {"10101 - 10102", "- 10101 10102"},         // there is room
        {"10101 10101 -", "- 10102 -"},             // alike
        {"10101 10101/2 -", "- 10102 -"},           // held fast, and freed by it
        {"10101 10101/3 -", "10101 10101/3 -"},     // it cannot be seen
        {"10101 10101/1 -", "- 10101 10101/1"},     // in a bubble: only pushed aside
        {"10101 10102 -", "- 10101 10102"},         // makes room
        {"10101 10102 10103", "10102 10101 10103"}, // no room: they change places
        {"10101 10102/2 -", "10101 10102/2 -"},     // held fast
        {"10111 10111 10101", "10111 10111 10101"}, // there is nothing better
    };
    // Each case gets a fresh board, and its text is shown if it fails.
    for (const auto& [before, after] : drops) {
        const std::unique_ptr<Chessboard> board = Board(1, 3);
        Lay(*board, before);
        board->Drop(*board->GetSquare(0, 0)->FilledProp, *board->GetSquare(0, 1));
        EXPECT_EQ(Laid(*board), after) << before;
    }
}

TEST_F(MergeTest, first_thing_out_of_a_box_falls_beside_its_like)
{
    Start(MergeTheme::Ocean);
    // In the first case both neighbours are free and the right one is taken; in the second only
    // the left one is. Without a like on the board, or after the first stage, it is simply the
    // first empty square.
    const struct {
        const char* laid;
        int stage, col;
    } boards[] = {
        {"- 10101 -", 0, 2},
        {"- 10101 10102", 0, 0},
        {"- 10101 -", 1, 0}, // the player knows by now how it is done
        {"- 10102 -", 0, 0},
    };
    for (const auto& [laid, stage, col] : boards) {
        MergeModel::Instance().Data.currentMaxMergeStage = stage;
        const std::unique_ptr<Chessboard> board = Board(1, 3);
        Lay(*board, laid);
        EXPECT_EQ(board->GetSupplySquare()->Col, col) << laid << " " << stage;
    }
}

TEST_F(MergeTest, what_has_no_room_to_give_asks_for_no_tap)
{
    Start(MergeTheme::Valentine);
    const std::unique_ptr<Chessboard> board = Board(1, 2);
    Lay(*board, "10111 10101");
    EXPECT_FALSE(board->GetProp(10111)->WaitsForTap());
    // The great prize needs a free square to give something; with the second square empty again it
    // asks for a tap.
    board->ReleaseProp(*board->GetProp(10101));
    EXPECT_TRUE(board->GetProp(10111)->WaitsForTap());
}

TEST_F(MergeTest, a_prop_is_replaced_where_it_lies)
{
    Start(MergeTheme::Ocean);
    const std::unique_ptr<Chessboard> board = Board(1, 2);
    Lay(*board, "10101/2 10101");
    // There is no such prop, so the call fails and what lies there stays for the next line.
    EXPECT_FALSE(board->ReplaceProp(*board->GetSquare(0, 0)->FilledProp, 99999));
    // The new prop takes the square but not the web that held the old one.
    EXPECT_TRUE(board->ReplaceProp(*board->GetSquare(0, 0)->FilledProp, 10103));
    EXPECT_EQ(Laid(*board), "10103 10101");
}

TEST_F(MergeTest, boxes_beside_a_merge_break_open)
{
    Start(MergeTheme::Ocean);
    const std::unique_ptr<Chessboard> board = Board(3, 3);
    Lay(*board, "10103/3 10103/3 -  10101 10101 10103/3  - 10103/3 -");
    // The merge happens in the middle. The boxes above, to the right and below change from 3 to 4,
    // while the one in the corner touches it only diagonally and stays shut.
    board->Drop(*board->GetSquare(1, 0)->FilledProp, *board->GetSquare(1, 1));
    EXPECT_EQ(Laid(*board), "10103/3 10103/4 - - 10102 10103/4 - 10103/4 -"); // under sand, but to be seen
}

TEST_F(MergeTest, a_board_is_as_it_was_left)
{
    Start(MergeTheme::Ocean);
    {
        // The board lives only in this block, so all that follows comes from the save.
        const std::unique_ptr<Chessboard> board = Board(5, 5);
        Lay(*board, "10101 10102/2 10104/1");
    }
    // Three minutes are not enough to burst the bubble.
    engine.clock.Advance(TimeSpan::Minutes(3));
    std::unique_ptr<Chessboard> board = Saved();
    board->Update(DateTime::Now());
    EXPECT_TRUE(board->GetProp(10104, false));
    engine.clock.Advance(TimeSpan::Minutes(30));
    board = Saved(); // the bubble is to be seen once more before it bursts
    board->Update(DateTime::Now());
    EXPECT_TRUE(board->GetProp(10104, false));
    // A bubble under the finger does not burst, however late it is. It goes with the first update
    // after it is let go, and the other two props remain.
    board->GetProp(10104, false)->IsHeld = true;
    engine.clock.Advance(TimeSpan::Seconds(2));
    board->Update(DateTime::Now());
    EXPECT_TRUE(board->GetProp(10104, false));
    board->GetProp(10104, false)->IsHeld = false;
    board->Update(DateTime::Now());
    EXPECT_EQ(board->GetProps().size(), 2u);
    for (Prop* prop : board->GetProps())
        board->ReleaseProp(*prop);
    EXPECT_TRUE(Saved()->GetProps().empty()); // and does not begin anew
}

// Where the great prize is paid as soon as it is made, it stays and gives what it holds, and is not paid again.
TEST_F(MergeTest, great_prize_of_the_main_line_is_paid_once)
{
    // Replaces the table with a row that ties Valentine to no activity, which makes the prize
    // payable at the merge itself.
    AddContent("data/MergeThemes.tsv", "#\tTheme\tActivity\tBgMusicName\n\tValentine\t-\t-\n");
    Start(MergeTheme::Valentine);
    const std::unique_ptr<Chessboard> board = Board(3, 3);
    Lay(*board, "10110 10110");
    const int coins = GameManager::PlayerData().CoinNum();
    board->Drop(*board->GetSquare(0, 0)->FilledProp, *board->GetSquare(0, 1));
    const int paid = GameManager::PlayerData().CoinNum();
    EXPECT_GT(paid, coins);
    // Making the prize has already paid it, without a tap.
    EXPECT_EQ(MergeModel::Instance().Data.getFinalRewardTime, 1);
    Prop* prize = board->GetProp(10111);
    ASSERT_TRUE(prize);
    // Each tap gives one thing, and the fourth uses the prize up. The coins must not change any
    // more.
    for (int i = 0; i < 4; ++i)
        board->Click(*prize);
    EXPECT_FALSE(board->GetProp(10111));
    EXPECT_EQ(board->GetProps(20103).size() + board->GetProps(20102).size() + board->GetProps(30101).size(), 4u);
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), paid);
}

// What a designer may write one day, though no event does yet.
TEST_F(MergeTest, tables_may_hold_more_than_they_do_today)
{
    // Numbers belong to props by place: two of 20101 and one of 30101. The 0 is no prop, so its
    // five are skipped, and the 9 has no partner.
    EXPECT_EQ(PropBag::Of({20101, 0, 30101}, {2, 5, 1, 9}).Save(), "20101+20101+30101");
    AddContent("data/ChestPropRewardData.tsv", "#\tId\tRewardPropIds\tRewardPropNums\n\t30101\t1_20103\t7_2\n");
    // There is no row for the attachment that a broken box turns into, so the web takes its place,
    // as the 10103/2 below shows.
    AddContent("data/AttachmentData.tsv", "#\tId\tAssetName\n\t2\tWeb_Ocean\n\t3\tSandBlock_Ocean\n");
    AddContent("data/PropKinds.tsv",
               "#\tTheme\tFrom\tTo\tKind\tWorth\n\tOcean\t10101\t20101\tTileProp\t0\n"
               "\tOcean\t20102\t20105\tCoinProp\t2_5_15_50\n\tOcean\t30101\t30101\tChestProp\t0\n");
    Start(MergeTheme::Ocean);
    const std::unique_ptr<Chessboard> board = Board(1, 3);
    Lay(*board, "10101 10101 10103/3");
    board->Click(*board->GetProp(10101)); // worth nothing: it stays
    board->Drop(*board->GetSquare(0, 0)->FilledProp, *board->GetSquare(0, 1));
    EXPECT_EQ(Laid(*board), "- 10102 10103/2");
    EXPECT_NE(log.Said().find("AttachmentData has no SandPile row, fallback to Web"), std::string::npos);
    MergeModel::Instance().StoreProp(30101);
    // The chest holds 7 coins and two of 20103. That is the second prop in its range and so worth
    // 5, which makes 7 + 2 * 5 = 17.
    EXPECT_EQ(MergeManager::EndActivity(), (std::vector<ItemData>{{TotalItemData::Coin, 7 + 2 * 5}}));
}
