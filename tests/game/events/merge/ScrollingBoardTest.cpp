/*
 * Checks the board of the Makeup theme, which scrolls down in layers and is held up by clouds that
 * need a key. The fixture starts the activity, and each test then builds its own
 * ScrollingChessboard on it. Progress lives in the shared MergeModel and in stored period values,
 * so a second board built later shows what a player would find on coming back.
 */
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/scrolling/board/ScrollingChessboard.h"
#include "tests/game/events/merge/GreedyPlayer.h"
#include "tests/game/events/merge/MergeTest.h"

namespace {

class ScrollingBoardTest : public MergeTest {
protected:
    void SetUp() override
    {
        MergeTest::SetUp();
        // The row has to be there before Start, which begins the theme it describes.
        AddContent("data/MergeThemes.tsv", "#\tTheme\tActivity\tBgMusicName\n\tMakeup\tMergeActivity_Scroll\t-\n");
        Start(MergeTheme::Makeup);
    }
    static ScrollingChessboard Load(uint64_t seed = 1)
    {
        return ScrollingChessboard(*MergeManager::CurActivity(), Random(seed));
    }
    // Tells whether the board got any further, by a key or by scrolling. A key that was used must
    // be followed by LiftCloud, since TryScroll refuses until then.
    static bool GoOn(ScrollingChessboard& board)
    {
        if (!board.UseKey().IsDone)
            return board.TryScroll();
        board.LiftCloud();
        return true;
    }
};

// Remembers what was to be had whenever it heard of something.
class Accountant : public ChessboardWitness {
public:
    explicit Accountant(std::function<std::string()> count) : count(std::move(count)) {}
    void OnPropLeftBehind(Prop&, int, bool) override { Counts.insert(count()); }
    void OnBoardScrolled(int) override { Counts.insert(count()); }

    // A set, so equal records fall together: a single entry means that each event met the same
    // state.
    std::set<std::string> Counts;

private:
    std::function<std::string()> count;
};

} // namespace

TEST_F(ScrollingBoardTest, whoever_merges_on_reaches_the_last_of_the_main_line)
{
    constexpr int LastStage = 15;
    for (uint64_t seed = 1; seed <= 3; ++seed) {
        Start(MergeTheme::Makeup, 10000 + static_cast<int>(seed));
        ScrollingChessboard board = Load(seed);
        board.Load();
        GreedyPlayer player(board);
        // The player moves only when the board cannot go on by itself. The loop ends at the last
        // stage, at 1000 boxes or when neither is possible.
        while (MergeModel::Instance().Data.currentMaxMergeStage < LastStage && player.Boxes < 1000)
            if (!GoOn(board) && !player.Move())
                break;
        EXPECT_FALSE(player.IsStuck) << Laid(board);
        EXPECT_GT(player.Boxes, 200);
        EXPECT_LT(player.Boxes, 800);
        EXPECT_GT(board.Depth(), 20);
    }
}

// Whenever the player leaves, nothing is lost and nothing doubled.
TEST_F(ScrollingBoardTest, board_goes_down_in_a_single_step)
{
    ScrollingChessboard board = Load();
    Lay(board, "- - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - - -  70101 - - 10103 - "
               "60102 10104/2");
    Prop& bag = *board.GetProp(70101);
    board.Click(bag);
    // Joins what is stored with what lies on the board, so a prop that is lost, doubled or moved
    // between the two changes the text.
    const auto count = [&board] { return MergeModel::Instance().Data.storePropIds + " " + Laid(board); };
    Accountant accountant(count);
    const Registration listening = board.Listen(accountant);
    const int layers = board.LayersToGo();
    ASSERT_GT(layers, 1);
    EXPECT_TRUE(board.TryScroll());
    // count() is taken here after the scroll, so everything must already have been in its final
    // place when the first witness was told.
    EXPECT_EQ(accountant.Counts, std::set<std::string>{count()});
    EXPECT_EQ(board.Depth(), layers);

    ScrollingChessboard again = Load();
    again.Load();
    EXPECT_EQ(Laid(again), Laid(board));
    std::multiset<int> stored;
    for (int propId : MergeModel::Instance().StoredProps())
        stored.insert(propId);
    EXPECT_EQ(stored.count(10103), 1u);
    EXPECT_EQ(stored.count(10104), 0u); // held fast by a web
    EXPECT_EQ(stored.count(70101), 0u); // it had been opened: what was left in it …
    EXPECT_EQ(stored.size(), 3u + 4u);  // … is stored by itself, like what it gave
    // It is the last prop in the layout that is free to go, and the order is kept.
    EXPECT_EQ(MergeModel::Instance().StoredProps().back(), 60102);
}

TEST_F(ScrollingBoardTest, a_cloud_takes_one_key_and_holds_the_board_until_then)
{
    constexpr int SkyKey = 60105;
    // Set before Load, so that the new board starts at this depth.
    PeriodNumber{"MakeupCurDepth"}.Set(3); // the first cloud is in sight, in its two layers
    ScrollingChessboard board = Load();
    EXPECT_EQ(board.NextCloud(), 1);
    EXPECT_EQ(board.LayersToGo(), 0);
    EXPECT_FALSE(board.UseKey().IsDone);
    Square& below = *board.GetSquare(0, 3);
    EXPECT_TRUE(below.IsLocked);

    // With the one generated next there are three keys, two of them stored. Only the one on the
    // board may be spent, so three props stay stored.
    MergeModel::Instance().SetStoredProps({SkyKey, 10101, SkyKey});
    board.GenerateProp(SkyKey, *board.GetSquare(6, 0));
    const ScrollingChessboard::KeyUse use = board.UseKey();
    EXPECT_TRUE(use.IsDone);
    EXPECT_EQ(use.From, board.GetSquare(6, 0)); // before those that are stored
    EXPECT_FALSE(board.UseKey().IsDone);        // it is on its way
    EXPECT_FALSE(board.TryScroll());
    EXPECT_EQ(MergeModel::Instance().StoredProps().size(), 3u);
    // The key is booked at once in what is saved, while this board keeps its square locked until
    // LiftCloud.
    EXPECT_FALSE(Load().GetSquare(0, 3)->IsLocked); // whoever leaves now finds it open
    board.LiftCloud();
    EXPECT_FALSE(below.IsLocked);
    EXPECT_TRUE(board.TryScroll());
}

TEST_F(ScrollingBoardTest, what_lies_in_a_web_or_under_a_cloud_is_worth_nothing)
{
    PeriodNumber{"MakeupCurDepth"}.Set(3);
    MergeModel& model = MergeModel::Instance();
    // 30104 lies under the cloud and 30105, marked 2, in a web. What remains is 30103 and the two
    // props still inside 70101, which together make 7 coins and 2 stars.
    model.Data.savedPropDistributedMap = "0#1#30104#0$6#0#30103#0$6#1#30105#2$6#2#70101#0#CanGenerateProps|30102+40103";
    EXPECT_EQ(MergeManager::EndActivity(),
              (std::vector<ItemData>{{TotalItemData::Coin, 5 + 2}, {TotalItemData::Star, 2}}));
}

TEST_F(ScrollingBoardTest, a_chest_and_its_key_open_each_other)
{
    // Square 0 is dropped on square 1 in both rounds, so once the key moves and once the chest.
    // Either way the chest ends up on square 1 and the key is used up.
    for (const char* before : {"80101 70201 -", "70201 80101 -"}) {
        const std::unique_ptr<Chessboard> board = Board(1, 3);
        Lay(*board, before);
        board->Click(*board->GetProp(70201));
        EXPECT_EQ(Laid(*board), before); // it is locked
        board->Drop(*board->GetSquare(0, 0)->FilledProp, *board->GetSquare(0, 1));
        EXPECT_EQ(Laid(*board), "- 70201 -") << before;
        board->Click(*board->GetProp(70201));
        EXPECT_EQ(board->GetProps().size(), 2u);
    }
}
