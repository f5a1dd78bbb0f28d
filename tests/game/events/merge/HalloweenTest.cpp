/*
 * Tests the Halloween event, in which thread is spent on costume pieces for three guests, and the
 * pass that gives prizes for finds. Progress is a single stage: reaching 6, 10 and 16 brings a
 * chest of 150, 250 and 500 coins, and the last one ends the event. Rules are tested by direct
 * calls; scripts then check that the screen shows stories, chests and farewell in order, even if
 * the player leaves, another screen opens or loading is slow. Costumes and passes are made anew
 * from the tables where needed, as what was sewn or taken is kept outside of them.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/halloween/Costumes.h"
#include "game/events/merge/pass/MergePass.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/scrolling/board/ScrollingChessboard.h"
#include "game/framework/Analytics.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/GreedyPlayer.h"
#include "tests/game/events/merge/MergeTest.h"

namespace {

class HalloweenTest : public MergeTest {
protected:
    void SetUp() override
    {
        MergeTest::SetUp();
        Start(MergeTheme::Halloween);
    }
    static Costumes Clothes() { return Costumes(MergeTables::Of(MergeTheme::Halloween)); }
    static int Coins() { return GameManager::PlayerData().CoinNum(); }
    // Adds just the price of each piece before it is sewn, so the thread a test had before is the
    // same afterwards. Does nothing if the stage is already reached. A failed assertion leaves
    // only this helper, and the test goes on.
    static void SewUntil(int stage)
    {
        while (Clothes().Stage() < stage) {
            // Kept by value, because the Costumes object it comes from is gone at the end of this
            // statement.
            const DRCharacterDecorateItem piece = Clothes().Next().front();
            Costumes::AddThread(piece.Cost);
            ASSERT_TRUE(Clothes().Sew(piece));
        }
    }
};

} // namespace

TEST_F(HalloweenTest, whoever_merges_on_dresses_all_three_guests)
{
    for (uint64_t seed = 1; seed <= 3; ++seed) {
        Start(MergeTheme::Halloween, 10000 + static_cast<int>(seed));
        EXPECT_EQ(Clothes().Guest(), 1); // whatever was sewn in the last event
        ScrollingChessboard board(*MergeManager::CurActivity(), Random(seed));
        board.Load();
        GreedyPlayer player(board);
        while (!MergeManager::IsOver() && player.Boxes < 1500) {
            // Tries every piece on offer without looking at the price; Sew refuses what the thread
            // does not pay for.
            for (const DRCharacterDecorateItem& piece : Clothes().Next())
                Clothes().Sew(piece);
            if (board.UseKey().IsDone)
                board.LiftCloud();
            else if (!board.TryScroll() && !player.Move())
                break;
        }
        EXPECT_FALSE(player.IsStuck) << Laid(board);
        EXPECT_TRUE(MergeManager::IsOver()) << Clothes().Stage();
        // Checked when the event is over: a row not reached by now could never be claimed by
        // someone who plays straight to the end.
        for (const DRMergePassData& row : MergePass(MergeTables::Of(MergeTheme::Halloween)).Rows())
            EXPECT_TRUE(MergePass::IsReached(row)) << row.TaskTarget << " has a prize, and comes too late for it";
        EXPECT_GT(player.Boxes, 250);
        EXPECT_LT(player.Boxes, 900);
    }
}

TEST_F(HalloweenTest, only_the_smallest_things_are_known_from_the_start)
{
    constexpr int Sweet = 10101, Candle = 10102; // both lie on the first board
    // Declared before the registration, whose callback writes to it, so that it is destroyed after
    // it.
    std::string told;
    const Registration analytics = Analytics::Recorder.Answer(
        [&told](const std::string& event, const Analytics::Parameters&) { told += event + " "; });
    // The fixture's own start came before anyone listened, so the event is started again under a
    // new period.
    Start(MergeTheme::Halloween, 10002);
    EXPECT_NE(told.find("Makeup_Merge_Main_Item_Unlock"), told.npos);
    ScrollingChessboard board(*MergeManager::CurActivity());
    board.Load();
    board.LiftCloud();
    EXPECT_TRUE(FoundProps.Has(Sweet));
    // Lying on the board in plain view is not enough: a candle is not yet found when the cloud is
    // lifted.
    EXPECT_FALSE(FoundProps.Has(Candle));
}

TEST_F(HalloweenTest, a_piece_is_paid_once_and_the_last_one_for_a_guest_brings_the_chest)
{
    const DRCharacterDecorateItem sheet = Clothes().Next().front();
    Costumes::AddThread(sheet.Cost - 1);
    EXPECT_FALSE(Clothes().Sew(sheet));
    // With a price of 10 this makes 9 + 11 = 20: enough for two, yet the same piece is refused the
    // second time, and 10 must be left.
    Costumes::AddThread(1 + sheet.Cost);
    EXPECT_TRUE(Clothes().Sew(sheet));
    EXPECT_FALSE(Clothes().Sew(sheet));
    EXPECT_EQ(Clothes().Thread(), sheet.Cost);

    const int coins = Coins();
    SewUntil(5);
    EXPECT_EQ(Coins(), coins);
    SewUntil(6);
    EXPECT_EQ(Coins(), coins + 150);
    EXPECT_EQ(Clothes().Guest(), 2);
    EXPECT_FALSE(MergeManager::IsOver());
    SewUntil(16);
    EXPECT_TRUE(MergeManager::IsOver());
    // 150 + 250 + 500 = 900 coins, each chest paid once on the way.
    EXPECT_EQ(Coins(), coins + 150 + 250 + 500);
}

// The time is up, no jar is left, and the board is closed before the last tap.
TEST_F(HalloweenTest, thread_for_all_that_a_guest_needs_brings_his_chest_when_the_event_is_over)
{
    SewUntil(9);
    const int lastPiece = Clothes().Next().front().Cost;
    Costumes::AddThread(lastPiece - 1);
    // One thread short of the last piece, the chest is not owed yet. The next thread makes it due
    // although nothing is sewn.
    EXPECT_TRUE(Clothes().ChestsLeft().empty());
    Costumes::AddThread(1);
    const int coins = Coins();
    engine.clock.Advance(TimeSpan::Days(4));
    MergeManager::EndActivity();
    EXPECT_EQ(Coins(), coins + 250);

    // Turning the clock back lets the same event run again. The piece is then really sewn, and its
    // chest must not be paid a second time.
    engine.clock.Advance(-TimeSpan::Days(4));
    ASSERT_TRUE(MergeManager::CheckMergeHasStarted()); // it goes on
    SewUntil(10);
    EXPECT_EQ(Coins(), coins + 250);
}

// Two pieces in a hurry, and the player leaves while the guest is still glad about the first: both are on, and what was
// in the chest is seen on the map. The next time it goes on with the next guest.
TEST_F(HalloweenTest, who_leaves_while_a_guest_is_dressed_has_everything)
{
    SewUntil(4);
    Costumes::AddThread(500);
    // Read after the 500 were added, so the difference later on is the price of the two pieces
    // alone, 36 + 42 = 78.
    const int thread = Clothes().Thread(), coins = Coins();
    const std::string open = "until MergeMainMenu_Halloween; wait 0.5; ";
    GameManager::UI().ShowUIForm("MergeMainMenu_Halloween");
    Play(open + "until storyPanel; tap skipButton; gone storyPanel; tap Left/btn; wait 0.2; tap Right/btn; wait 0.2; "
                "tap m_CloseButton; gone MergeMainMenu_Halloween; until DefaultRewardPanel; wait 2; back; "
                "gone DefaultRewardPanel");
    // Both taps count, the second one too, although it came only 0.2 seconds after the first.
    EXPECT_EQ(Clothes().Stage(), 6);
    EXPECT_EQ(Clothes().Thread(), thread - 36 - 42);
    EXPECT_EQ(Coins(), coins + 150);
    GameManager::UI().ShowUIForm("MergeMainMenu_Halloween");
    Play(open + "until storyPanel; tap skipButton; gone storyPanel; until Wanda");
    EXPECT_EQ(Coins(), coins + 150);
}

TEST_F(HalloweenTest, next_guest_comes_even_if_another_screen_was_over_the_board)
{
    AddLayout("Other", R"(<CenterForm stretch="0"/>)");
    SewUntil(5);
    Costumes::AddThread(200);
    GameManager::UI().ShowUIForm("MergeMainMenu_Halloween");
    // Stage 5 is one piece short of the first chest, so this tap finishes the guest, and the other
    // screen opens while the change to the next one is under way.
    Play("until storyPanel; tap skipButton; gone storyPanel; tap Left/btn; wait 0.2; open Other; until Other; back; "
         "gone Other; until storyPanel; tap skipButton; gone storyPanel; until Wanda; until Left/btn");
}

TEST_F(HalloweenTest, next_guest_comes_even_if_the_chest_of_the_last_one_does_not)
{
    SewUntil(5);
    Costumes::AddThread(200);
    GameManager::UI().ShowUIForm("MergeMainMenu_Halloween");
    Play("until storyPanel; tap skipButton; gone storyPanel");
    // Comes after the first story, so that the board itself opens at normal speed and only what
    // follows the last piece is held up.
    ResourceManager::Lateness = 20; // a very slow phone
    Play("tap Left/btn; wait 6; until storyPanel; tap skipButton; gone storyPanel; until Wanda; until Left/btn");
}

// The last piece, and all that follows: the chest, the story, the farewell, and the map. A player in a hurry sees them
// in this order, too.
TEST_F(HalloweenTest, the_last_guest_ends_the_event)
{
    SewUntil(15);
    Costumes::AddThread(200);
    GameManager::UI().ShowUIForm("MergeMainMenu_Halloween");
    // The close button is tapped 0.2 seconds after the last piece. That must neither skip the
    // chest and the story nor change their order.
    Play("until MergeMainMenu_Halloween; until storyPanel; tap skipButton; gone storyPanel; tap Left/btn; "
         "wait 0.2; tap m_CloseButton; until HalloweenChestRewardPanel; wait 4; tap HalloweenChestRewardPanel; until "
         "storyPanel; tap skipButton; "
         "until MergeFinishMenu_Halloween; wait 0.5; tap okButton; gone MergeMainMenu_Halloween");
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
}

TEST_F(HalloweenTest, the_story_ends_even_if_the_game_was_closed_at_the_last_chest)
{
    SewUntil(16);
    // Begins the ending with no screen open and all pieces sewn. The chest is not shown again: the
    // script goes straight to the story.
    MergeEnding::Begin();
    Play("until storyPanel; wait 0.5; tap skipButton; until MergeFinishMenu_Halloween; wait 0.5; tap okButton; "
         "gone MergeMainMenu_Halloween");
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
}

TEST_F(HalloweenTest, prizes_of_the_pass_are_given_once_and_none_is_left_behind)
{
    const MergePass pass(MergeTables::Of(MergeTheme::Halloween));
    // Rows are picked by their place in the table, so these names hold only as long as the order
    // of the rows does.
    const DRMergePassData &potion = pass.Rows()[2], &broom = pass.Rows()[1], &bat = pass.Rows()[3];
    const DRMergePassData& key = pass.Rows()[5];
    EXPECT_FALSE(MergePass::Take(broom, MergePassSide::Free));
    // Noting the target of a row as found is what makes its prizes ready to be taken.
    for (const DRMergePassData* row : {&broom, &potion, &bat, &key})
        FoundProps.Note(row->TaskTarget);
    const int coins = Coins(), boxes = MergeModel::EnergyBoxes();
    EXPECT_TRUE(MergePass::Take(broom, MergePassSide::Free));
    EXPECT_FALSE(MergePass::Take(broom, MergePassSide::Free));
    EXPECT_FALSE(MergePass::Take(broom, MergePassSide::Golden));
    EXPECT_EQ(Coins(), coins + 20);
    PurchaseParts().GiveBesides("", "MergePass 10001 14");
    EXPECT_TRUE(MergePass::Take(broom, MergePassSide::Golden));
    EXPECT_EQ(MergeModel::EnergyBoxes(), boxes + 10);
    // Only the golden prize is recorded here; the 20 free coins taken above are not in the list.
    EXPECT_EQ(ReceivedItemsModel::Instance().Data.Received, (ItemCounts{{TotalItemType::MergeEnergyBox, 10}}))
        << "a guest has paid for it";
    // Potion, bat and key with two sides each make six. Both sides of the broom are taken already.
    EXPECT_EQ(pass.WaitingCount(), 6);
    // The six prizes come as four entries, since those of one kind are added up.
    EXPECT_EQ(pass.LeftBehind(), (std::vector<ItemData>{{TotalItemData::Prop_Back, 2},
                                                        {TotalItemData::Coin, 80},
                                                        {TotalItemData::Prop_ChangePos, 1},
                                                        {TotalItemData::MergeEnergyBox, 15}}));
    MergeManager::EndActivity(); // potion, bat and key were never taken
    EXPECT_EQ(Coins(), coins + 20 + 80);
    EXPECT_EQ(ReceivedItemsModel::Instance().Data.Received[TotalItemType::Coin], 80) << "he keeps that one, too";
    constexpr int GoldenBoxes = 25;
    // The 10 boxes taken by hand and the 15 left behind make the 25 of the golden side.
    EXPECT_EQ(MergeModel::AllBoxes(), GoldenBoxes) << "taken or not";

    PurchaseParts().GiveBesides("", "MergePass 10001 14"); // paid, and confirmed when it was over
    // A payment confirmed after the end gives the whole golden side at once: 60 + 80 + 150 + 250 =
    // 540 coins, not just the 80 for the rows that were reached.
    EXPECT_EQ(Coins(), coins + 20 + 80 + 60 + 80 + 150 + 250);
    Start(MergeTheme::Halloween, 10002);
    PurchaseParts().GiveBesides("", "MergePass 10001 14"); // or when the next one is on
    // The purchase names 10001, so it must not turn the pass of event 10002 golden, though its
    // prizes are still given.
    EXPECT_FALSE(MergePass::IsGolden());
    MergeManager::EndActivity();
    // Three payments were confirmed, so 3 * 25 = 75 boxes.
    EXPECT_EQ(MergeModel::AllBoxes(), 3 * GoldenBoxes);
}

TEST_F(HalloweenTest, a_golden_pass_that_is_bought_with_the_last_boxes_opens_at_once)
{
    FoundProps.Note(10103);
    Play("open MergeMainMenu_Halloween; until storyPanel; tap skipButton; until m_GuideMenu; tap m_SkipButton; wait 1");
    // The time runs out while the board is open, and only then is the pass bought.
    engine.clock.Advance(TimeSpan::Days(4));
    Play("tap mergePassButton; wait 1; tap buyVIPBtn; wait 1; tap StorePurchaseSheet/BuyBtn; wait 2");
    // Read after the purchase, so that only the prize taken from the pass is counted.
    const int coins = Coins();
    Play("tap vipPrize/Take; wait 1");
    EXPECT_EQ(Coins(), coins + 60);
}

TEST_F(HalloweenTest, a_golden_pass_that_was_paid_for_after_the_end_is_not_sold_again_to_who_plays_on)
{
    FoundProps.Note(10103);
    engine.clock.Advance(TimeSpan::Days(4));
    PurchaseParts().GiveBesides("", "MergePass 10001 14");
    const int coins = Coins();
    EXPECT_TRUE(MergePass::IsGolden());
    MergeManager::EndActivity();
    // The late payment has already given everything golden, so ending the event must not add it
    // again.
    EXPECT_EQ(Coins(), coins) << "all of it has come before";
}
