/*
 * Tests the carnival event, where guests order props, each one served adds points, and enough
 * points end the day and bring a new board. Rule tests work on a CarnivalChessboard made by
 * Fair(), which starts from the saved day, progress and orders; these must therefore be set before
 * it is called. Calling Fair() again shows what has been saved. The later tests open the menu, put
 * props on its board and wait for it to serve the guests by itself.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/carnival/board/CarnivalHint.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/GreedyPlayer.h"
#include "tests/game/events/merge/MergeTest.h"

namespace {

class CarnivalTest : public MergeTest {
protected:
    void SetUp() override
    {
        MergeTest::SetUp();
        Start(MergeTheme::Carnival);
    }
    // Each call makes a new board from the saved state, so tests also use it to look at what an
    // older board has left behind.
    static std::unique_ptr<CarnivalChessboard> Fair(uint64_t seed = 1)
    {
        auto fair = std::make_unique<CarnivalChessboard>(*MergeManager::CurActivity(), Random(seed));
        fair->Begin();
        return fair;
    }
    // Puts everything the order asks for into the storage and submits it at once. If the board
    // refuses, the result is empty and the props stay in the storage.
    static std::optional<CarnivalDelivery> Serve(CarnivalChessboard& fair, size_t order)
    {
        for (int propId : fair.Orders()[order].RequiredPropIds)
            MergeModel::Instance().StoreProp(propId);
        return fair.SubmitOrder(order);
    }
};

// Does what the hints say, and whatever else is possible when they know nothing.
class HintedPlayer {
public:
    explicit HintedPlayer(CarnivalChessboard& fair) : fair(fair) {}

    // Counts what was really bought, including the boxes of the greedy player; taps and merges are
    // free.
    int Tickets = 0;
    bool IsStuck = false;

    void Move()
    {
        // Guests come first: as soon as one order can be served, the move is over.
        for (size_t i = 0; i < fair.Orders().size(); ++i)
            if (fair.SubmitOrder(i))
                return;
        // One more for every hint, so that buying never fails for want of energy and the tickets
        // alone measure the cost.
        MergeManager::AddEnergyBoxes(1);
        const CarnivalHint hint = CarnivalHint::For(fair);
        switch (hint.What) {
        case CarnivalHint::Kind::Merge:
            // What is held fast cannot be dragged, so the other one is dropped on it.
            if (hint.First->IsImmovable())
                fair.Drop(*hint.Second, *hint.First->GetSquare());
            else
                fair.Drop(*hint.First, *hint.Second->GetSquare());
            return;
        case CarnivalHint::Kind::ClaimChest:
            fair.ClaimProgressChest();
            return;
        case CarnivalHint::Kind::Tap:
            return fair.Click(*hint.First);
        case CarnivalHint::Kind::Buy:
            Tickets += fair.Buy(hint.Line) != nullptr;
            return;
        default:
            // Made anew for each move, so its count of boxes covers this move only and can simply
            // be added.
            GreedyPlayer desperate(fair);
            desperate.Move();
            Tickets += desperate.Boxes;
            IsStuck = desperate.IsStuck;
        }
    }

private:
    CarnivalChessboard& fair;
};

} // namespace

TEST_F(CarnivalTest, whoever_follows_the_hints_gets_through_ten_days)
{
    for (uint64_t seed = 1; seed <= 3; ++seed) {
        // Every seed gets a period of its own, 10001 to 10003, so that it starts on the first day
        // and not where the last one ended.
        Start(MergeTheme::Carnival, 10000 + static_cast<int>(seed));
        int tickets = 0;
        for (int day = 1; day <= CarnivalStage::Last; ++day) {
            const std::unique_ptr<CarnivalChessboard> fair = Fair(seed);
            // Nothing here sets the day: the board before must have moved it on when it was over.
            EXPECT_EQ(fair->Stage().Number(), day);
            HintedPlayer player(*fair);
            // Three ways out: the day is done, no move is left, or 300 tickets were spent. The
            // last two fail below, and the message shows the board.
            while (!fair->IsOver() && !player.IsStuck && player.Tickets < 300)
                player.Move();
            EXPECT_TRUE(fair->IsOver()) << "day " << day << ", " << player.Tickets << " tickets: " << Laid(*fair);
            tickets += player.Tickets;
        }
        // The balance over all days together, not for a single one.
        EXPECT_GT(tickets, 300);
        EXPECT_LT(tickets, 900);
    }
}

TEST_F(CarnivalTest, two_guests_served_at_the_same_moment_both_count)
{
    CarnivalBoardStage.Set(10);
    const std::unique_ptr<CarnivalChessboard> fair = Fair();
    // Added up before anyone is served, as the orders may change afterwards.
    const int points = fair->Orders()[0].PointReward + fair->Orders()[1].PointReward;
    EXPECT_FALSE(fair->SubmitOrder(0)); // nothing of it is there
    EXPECT_TRUE(Serve(*fair, 0) && Serve(*fair, 1));
    EXPECT_EQ(CarnivalStageProgress.Get(), points);
    // What was put there for the two orders has been used up, once each.
    EXPECT_TRUE(MergeModel::Instance().StoredProps().empty());
    // A new board finds the same first order, so the orders after serving have been saved too.
    EXPECT_EQ(Fair()->Orders()[0].RequiredPropIds, fair->Orders()[0].RequiredPropIds);
}

// Whoever leaves right after the last guest was served finds the next day, and has the prize once.
TEST_F(CarnivalTest, a_day_ends_in_a_single_step)
{
    const int coins = GameManager::PlayerData().CoinNum();
    const std::unique_ptr<CarnivalChessboard> fair = Fair();
    // One point is missing, so whichever guest is served first ends the day.
    CarnivalStageProgress.Set(fair->Stage().Task().TargetNum - 1);
    MergeModel::Instance().SetStoredProps({10103, 60102});
    fair->GenerateProp(30105, *fair->GetEmptySquare());
    fair->GenerateProp(50102, *fair->GetEmptySquare());
    fair->GenerateProp(60104, *fair->GetEmptySquare(), {}, 1); // in a bubble
    const std::optional<CarnivalDelivery> delivery = Serve(*fair, 0);
    ASSERT_TRUE(delivery && delivery->Finished);

    // Asks for everything anew on each call, with the coins counted from the start of the test, so
    // the same text later means that nothing was paid twice.
    const auto owned = [coins] {
        return std::to_string(GameManager::PlayerData().CoinNum() - coins) + " coins, " +
               MergeModel::Instance().Data.storePropIds + ", day " + std::to_string(CarnivalBoardStage.Get()) + ", " +
               std::to_string(CarnivalStageProgress.Get());
    };
    // Of the storage, 60102 is kept and 10103 dropped; from the board, 50102 joins it, while 30105
    // and the prop in the bubble do not.
    EXPECT_EQ(owned(), "40 coins, 60102_50102, day 2, 0");
    EXPECT_FALSE(Serve(*fair, 1));
    // The refused order has left its props in the storage, so it is set back before the next
    // comparison.
    MergeModel::Instance().SetStoredProps({60102, 50102});
    // The old board may still be changed, but this must not be saved over the new day.
    fair->GenerateProp(30101, *fair->GetEmptySquare()); // it is only a picture now
    const std::unique_ptr<CarnivalChessboard> next = Fair();
    // These 22 characters are the first five squares of the new day: empty, two props held by
    // webs, and two more empty ones.
    EXPECT_EQ(Laid(*next).substr(0, 22), "- 30101/2 20102/2 - - ");
    EXPECT_EQ(owned(), "40 coins, 60102_50102, day 2, 0");
}

TEST_F(CarnivalTest, the_great_chest_is_paid_though_the_fair_closes_before_its_last_guest_is_served)
{
    CarnivalBoardStage.Set(CarnivalStage::Last);
    const std::unique_ptr<CarnivalChessboard> fair = Fair();
    const DRMergeStageReward& day = fair->Stage().Task();
    // Exactly the points of the first order are missing, and what it asks for lies on the board,
    // but nobody submits it.
    CarnivalStageProgress.Set(day.TargetNum - fair->Orders()[0].PointReward);
    for (int propId : fair->Orders()[0].RequiredPropIds)
        fair->GenerateProp(propId, *fair->GetEmptySquare());
    // The close of the event has to count that order as served and pay for the whole day.
    EXPECT_EQ(MergeManager::EndActivity(), day.Rewards());
}

TEST_F(CarnivalTest, who_comes_back_with_more_than_the_first_bonus_day_asks_for_has_its_prize)
{
    constexpr int Points = 2000;
    CarnivalBoardStage.Set(12);
    CarnivalStageProgress.Set(Points);
    CarnivalStage::Enter();
    const std::unique_ptr<CarnivalChessboard> fair = Fair();
    // Without this the day would not be full and the checks below would show nothing.
    ASSERT_LT(fair->Stage().Task().TargetNum, Points);
    EXPECT_TRUE(fair->EndFullDay());
    // The prize is given once: the second call finds the day no longer full, and so does a new
    // board.
    EXPECT_FALSE(fair->EndFullDay());
    EXPECT_EQ(CarnivalBoardStage.Get(), 12);
    EXPECT_FALSE(Fair()->EndFullDay());
}

TEST_F(CarnivalTest, damaged_orders_are_replaced)
{
    constexpr PeriodText Saved{"CarnivalSavedOrders"};
    CarnivalBoardStage.Set(3);
    // Orders are divided by $, and each holds its props, a mark for each prop and the points. The
    // first has a wrong mark, the second a prop that is no number, the third a prop that does not
    // exist.
    Saved.Set("30103_10102|True_False|90$$30103_x|True|60$99999|False|15");
    const std::unique_ptr<CarnivalChessboard> fair = Fair();
    ASSERT_EQ(fair->Orders().size(), 3u);
    // A wrong mark alone does not cost the order: its props and points stay and the mark is set
    // right.
    EXPECT_EQ(fair->Orders()[0].ToText(), "30103_10102|False_False|90");
    const std::vector<int> lines = fair->Stage().Supplies();
    for (const CarnivalOrderData& order : fair->Orders())
        EXPECT_FALSE(order.RequiredPropIds.empty());
}

TEST_F(CarnivalTest, hints_bring_orders_closer_and_never_eat_what_a_guest_waits_for)
{
    constexpr int Box = 5;
    CarnivalBoardStage.Set(5);
    // The first guest waits for a 10103 and the second for a 10104, which is made of two of them.
    PeriodText{"CarnivalSavedOrders"}.Set("10103_30106|False_False|540$10104|False|120$20106|False|480");
    const std::unique_ptr<CarnivalChessboard> fair = Fair();
    // Asks for a fresh hint each time, since every prop that is added may change it.
    const auto wouldMerge = [&fair](int propId) {
        const CarnivalHint hint = CarnivalHint::For(*fair);
        return hint.What == CarnivalHint::Kind::Merge && hint.First->PropId() == propId;
    };
    for (int i = 0; i < 2; ++i)
        fair->GenerateProp(10103, *fair->GetEmptySquare());
    EXPECT_FALSE(wouldMerge(10103)); // one would not be left
    // With three, two can be merged for the second guest and one remains for the first.
    fair->GenerateProp(10103, *fair->GetEmptySquare());
    EXPECT_TRUE(wouldMerge(10103)); // it is what the second guest needs

    for (Prop* prop : fair->GetProps())
        fair->ReleaseProp(*prop);
    fair->GenerateProp(40105, *fair->GetEmptySquare(), {}, Box);
    fair->GenerateProp(40105, *fair->GetEmptySquare());
    EXPECT_FALSE(wouldMerge(40105)); // nobody knows what is in the box
}

TEST_F(CarnivalTest, a_chest_comes_after_twenty_merges_and_holds_five_things)
{
    const std::unique_ptr<CarnivalChessboard> fair = Fair();
    EXPECT_FALSE(fair->ClaimProgressChest());
    // One merge short of the chest.
    PeriodNumber{"CarnivalCumulativeTimes"}.Set(CarnivalChessboard::TimesForChest - 1);
    // Only a move to a free square; the drop on its like below is the merge that counts.
    fair->Drop(*fair->GetProps(30101)[0], *fair->GetEmptySquare());
    Prop* sweet = fair->GenerateProp(30101, *fair->GetEmptySquare());
    fair->Drop(*sweet, *fair->GetProps(30101)[0]->GetSquare());
    Prop* chest = fair->ClaimProgressChest();
    ASSERT_TRUE(chest);
    EXPECT_EQ(CarnivalChessboard::CumulativeTimes(), 0);
    const size_t before = fair->GetProps().size();
    for (int i = 0; i < 5; ++i)
        fair->Click(*chest);
    // Five things have come out, and the chest, which was counted before, is gone after the last.
    EXPECT_EQ(fair->GetProps().size(), before + 5 - 1);
}

TEST_F(CarnivalTest, guests_are_served_by_themselves_and_a_new_day_brings_its_board)
{
    // The menu must be at rest and show the same board that a fresh load gives, so neither an old
    // picture nor an unsaved change passes.
    const auto isToday = [](int day) {
        const auto* menu = MergeMainMenuBase::Current();
        return menu && !menu->IsBusy() && Laid(menu->Rules()) == Laid(*Fair()) && CarnivalBoardStage.Get() == day;
    };
    const auto bring = [](int propId) {
        Chessboard& board = MergeMainMenuBase::Current()->Rules();
        board.GenerateProp(propId, *board.GetEmptySquare());
    };
    CarnivalStageProgress.Set(179);
    Play("open MergeMainMenu_Carnival; until m_GuideMenu; tap m_SkipButton");
    bring(30103);
    // The saved day changes before the menu has finished showing it, which is the moment the
    // script leaves and comes back.
    ASSERT_TRUE(WaitUntil([] { return CarnivalBoardStage.Get() == 2; }));
    Play("back; gone MergeMainMenu_Carnival; open MergeMainMenu_Carnival; wait 1"); // in the midst of it
    EXPECT_TRUE(isToday(2));

    CarnivalStageProgress.Set(419);
    const std::vector<int> wanted = Fair()->Orders()[0].RequiredPropIds;
    for (int propId : wanted)
        bring(propId);
    EXPECT_TRUE(WaitUntil([&isToday] { return isToday(3); }));
}

TEST_F(CarnivalTest, what_is_kept_overnight_is_not_seen_leaving_with_the_old_board)
{
    CarnivalStageProgress.Set(179);
    Play("open MergeMainMenu_Carnival; until m_GuideMenu; tap m_SkipButton");
    Chessboard& board = MergeMainMenuBase::Current()->Rules();
    // Two props that part ways: the coins are kept for the next day, the sweet goes with the old
    // board. Both are laid before the one that serves the last guest.
    const Prop* coins = board.GenerateProp(50104, *board.GetEmptySquare());
    const Prop* sweet = board.GenerateProp(30101, *board.GetEmptySquare());
    board.GenerateProp(30103, *board.GetEmptySquare());
    Play("until cutRigform");
    EXPECT_TRUE(sweet->View);
    EXPECT_FALSE(coins->View);
}

TEST_F(CarnivalTest, who_opens_the_book_right_after_the_last_merge_sees_the_prize_of_the_day_afterwards)
{
    CarnivalStageProgress.Set(179);
    Play("open MergeMainMenu_Carnival; until m_GuideMenu; tap m_SkipButton");
    Chessboard& board = MergeMainMenuBase::Current()->Rules();
    board.GenerateProp(30103, *board.GetEmptySquare());
    Play("tap bookButton; until MergeInfoMenu_Carnival; wait 3");
    // While the book is open the day waits; it ends, with its prize, only after the way back.
    EXPECT_EQ(CarnivalBoardStage.Get(), 1);
    Play("back; until TaskRewardGetTip");
}

TEST_F(CarnivalTest, what_is_seen_for_a_moment_lies_over_what_is_always_there)
{
    Play("open MergeMainMenu_Carnival; until m_GuideMenu; tap m_SkipButton; tap bookButton; until "
         "MergeInfoMenu_Carnival");
    const MergeMainMenuBase& menu = *MergeMainMenuBase::Current();
    // Listed in the order of drawing, so whatever comes later lies on top.
    const std::vector<Component*> drawn = menu.GetAllBelow<Component>(true); // one over the other
    const auto find = [&](const char* name) {
        // Finds the first component that belongs to the named part. All results point into the
        // same list and can be compared by place.
        return std::ranges::find_if(
            drawn, [part = menu.FindBelow(name)](Component* each) { return each->ThisObject().IsBelow(*part); });
    };
    EXPECT_GT(find("m_Finger"), find("storageButton"));
    EXPECT_GT(find("Coins"), find("bookButton"));
}

TEST_F(CarnivalTest, a_full_book_is_celebrated)
{
    const CollectionBook book(MergeTables::Of(MergeTheme::Carnival));
    // Every prop has to be found before it is claimed, and every page claimed in full before its
    // prize is taken. The menu then opens on a book that is already complete.
    for (const CollectionBook::Page* page : book.Pages()) {
        for (const int propId : page->PropIds) {
            FoundProps.Note(propId);
            CollectionBook::Claim(*page, propId);
        }
        CollectionBook::TakePrize(*page);
    }
    Play("open MergeInfoMenu_Carnival; until MergeDigChestRewardPanel; wait 4; tap MergeDigChestRewardPanel; until "
         "MergeCompleteMenu_Carnival");
}
