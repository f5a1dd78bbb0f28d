#include "game/data/PlayerDataComponent.h"
#include "tests/game/events/merge/MergeTest.h"

namespace {

// Merges what merges, boxes first, takes what can be taken when it gets tight, and opens a box when nothing else is to
// be done.
class GreedyPlayer {
public:
    explicit GreedyPlayer(Chessboard& board) : board(board) {}

    int Boxes = 0;
    bool IsStuck = false;

    bool Move()
    {
        if (Merge() || Tap(board.GetProps().size() + 3 > board.Squares().size()))
            return true;
        Square* square = board.GetEmptySquare();
        IsStuck = !square;
        if (!square)
            return false;
        if (const int stored = MergeModel::Instance().TakeStoredProp())
            return board.GenerateProp(stored, *square);
        ++Boxes;
        return board.GenerateProp(board.Activity().GetGeneratePropId(board.Chance()), *square);
    }

private:
    int Covers(const Square& square)
    {
        int covers = 0;
        for (const Square* next : board.GetSquaresWithinCross(square))
            covers += next->FilledProp && next->FilledProp->IsPetrified();
        return covers;
    }

    bool Merge()
    {
        Prop *bestMoved = nullptr, *bestOnto = nullptr;
        int most = -1;
        for (Prop* onto : board.GetProps())
            for (Prop* moved : board.GetProps(onto->PropId()))
                if (const int covers = 2 * Covers(*onto->GetSquare()) + onto->IsImmovable();
                    board.CanMerge(*moved, *onto) && covers > most) {
                    most = covers;
                    bestMoved = moved;
                    bestOnto = onto;
                }
        if (!bestMoved)
            return false;
        Square* quiet = nullptr; // where more boxes stand around: one can be carried there first
        for (Square& square : board.Squares())
            if (square.IsFree() && 2 * Covers(square) > most) {
                quiet = &square;
                most = 2 * Covers(square);
            }
        if (quiet && bestOnto->IsAvailable())
            board.MoveProp(*bestOnto, *quiet);
        return board.Drop(*bestMoved, *bestOnto->GetSquare()) == Chessboard::Dropped::Merged;
    }

    bool Tap(bool isTight)
    {
        for (Prop* prop : board.GetProps())
            if (prop->IsAvailable() && prop->PropId() > 20000 && (prop->IsMaxRank() || isTight)) {
                const size_t before = board.GetProps().size();
                board.Click(*prop);
                if (board.GetProps().size() < before)
                    return true;
            }
        return false;
    }

    Chessboard& board;
};

} // namespace

TEST_F(MergeTest, whoever_merges_on_reaches_the_great_prize)
{
    Start(MergeTheme::Ocean);
    const std::unique_ptr<Chessboard> board = Saved();
    GreedyPlayer player(*board);
    while (!board->GetProp(10111) && player.Boxes < 500 && player.Move()) {
    }
    EXPECT_FALSE(player.IsStuck) << Laid(*board);
    EXPECT_GT(player.Boxes, 100);
    EXPECT_LT(player.Boxes, 400);
    EXPECT_EQ(MergeModel::Instance().Data.currentMaxMergeStage, 10);
    board->Click(*board->GetProp(10111));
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
    for (const auto& [before, after] : drops) {
        const std::unique_ptr<Chessboard> board = Board(1, 3);
        Lay(*board, before);
        board->Drop(*board->GetSquare(0, 0)->FilledProp, *board->GetSquare(0, 1));
        EXPECT_EQ(Laid(*board), after) << before;
    }
}

TEST_F(MergeTest, boxes_beside_a_merge_break_open)
{
    Start(MergeTheme::Ocean);
    const std::unique_ptr<Chessboard> board = Board(3, 3);
    Lay(*board, "10103/3 10103/3 -  10101 10101 10103/3  - 10103/3 -");
    board->Drop(*board->GetSquare(1, 0)->FilledProp, *board->GetSquare(1, 1));
    EXPECT_EQ(Laid(*board), "10103/3 10103/4 - - 10102 10103/4 - 10103/4 -"); // under sand, but to be seen
}

TEST_F(MergeTest, a_board_is_as_it_was_left)
{
    Start(MergeTheme::Ocean);
    {
        const std::unique_ptr<Chessboard> board = Board(5, 5);
        Lay(*board, "10101 10102/2 10104/1");
    }
    engine.clock.Advance(TimeSpan::Minutes(3));
    std::unique_ptr<Chessboard> board = Saved();
    board->Update(DateTime::Now());
    EXPECT_TRUE(board->GetProp(10104, false));
    engine.clock.Advance(TimeSpan::Minutes(30));
    board = Saved(); // the bubble is to be seen once more before it bursts
    board->Update(DateTime::Now());
    EXPECT_TRUE(board->GetProp(10104, false));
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
    AddContent("data/MergeThemes.tsv", "#\tTheme\tActivity\tBgMusicName\n\tValentine\t-\t-\n");
    Start(MergeTheme::Valentine);
    const std::unique_ptr<Chessboard> board = Board(3, 3);
    Lay(*board, "10110 10110");
    const int coins = GameManager::PlayerData().CoinNum();
    board->Drop(*board->GetSquare(0, 0)->FilledProp, *board->GetSquare(0, 1));
    const int paid = GameManager::PlayerData().CoinNum();
    EXPECT_GT(paid, coins);
    EXPECT_EQ(MergeModel::Instance().Data.getFinalRewardTime, 1);
    Prop* prize = board->GetProp(10111);
    ASSERT_TRUE(prize);
    for (int i = 0; i < 4; ++i)
        board->Click(*prize);
    EXPECT_FALSE(board->GetProp(10111));
    EXPECT_EQ(board->GetProps(20103).size() + board->GetProps(20102).size() + board->GetProps(30101).size(), 4u);
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), paid);
}
