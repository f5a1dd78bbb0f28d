/*
 * Follows the event's record through the calendar without opening the farm's board: when a weekend
 * is open, what is paid in and out, and what is carried over. Tests move the clock with GoTo, act
 * through FarmSudokuTaskManager and then read phase, wheat, hints and coins. The fixture's record
 * is the live data of FarmSudokuModel, so a test can also set up states that would take long to
 * play. The sums rest on 20 wheat for a new weekend, 1000 coins at the start and 900 for a hint.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/events/farm/FarmSudokuBoardProgress.h"
#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/farm/FarmSudokuSchedule.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/farm/puzzle/FarmSudokuLevelGenerator.h"
#include "game/flow/ArrivalStep.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "tests/GameUnderTest.h"

namespace {

using Farm = FarmSudokuTaskManager;
using enum FarmSudokuTaskManager::Phase;

class FarmWeekendTest : public GameUnderTest {
protected:
    // Unlike in the menu tests nobody has joined yet, so each test decides whether and when the
    // player does.
    FarmWeekendTest()
    {
        GameManager::PlayerData().SetNowLevel(60);
        GoTo(Saturday);
    }
    void GoTo(DateTime now) { engine.clock.RunByHand(now); }
    static int Owned(const TotalItemData& type) { return GameManager::PlayerData().GetItemNum(type); }
    static void SolveBoards(int upTo)
    {
        // Clears boards without wheat and without a menu, so the prize of the last stage stays
        // owed. HasClearedAll ends the loop after board 50, where the level alone might not move
        // past upTo.
        while (!Farm::HasClearedAll() && Farm::ActivityLevel() <= upTo)
            Farm::CommitSudokuLevelClearData();
    }

    const DateTime Saturday{2026, 3, 7, 9}, Monday{2026, 3, 9, 9}, NextSaturday{2026, 3, 14, 0, 0, 1};
    // A reference, not a copy: it shows what the manager writes, and what a test writes here
    // counts for the manager.
    FarmSudokuData& record = FarmSudokuModel::Instance().Data;
};

} // namespace

TEST_F(FarmWeekendTest, is_open_on_saturday_and_sunday)
{
    EXPECT_EQ(FarmSudokuSchedule::GetActivityIdForMoment(DateTime(2026, 3, 8, 23, 59)), 20260307);
    // The id is the date of the Saturday and holds for the whole week up to Friday, though the
    // weekend itself ends on Sunday night.
    EXPECT_EQ(FarmSudokuSchedule::GetActivityIdForMoment(DateTime(2026, 3, 13)), 20260307);
    EXPECT_EQ(FarmSudokuSchedule::GetEnd(20260307), DateTime(2026, 3, 8, 23, 59, 59));
    // No date at all, a Sunday, a thirteenth month and the 30th of February.
    for (int wrong : {-1, 20260308, 20261307, 20260230})
        EXPECT_FALSE(FarmSudokuSchedule::IsValidWeekendActivityId(wrong)) << wrong;

    // The farm is previewed from level 50 and invites from 55. On Monday it is hidden for all of
    // them, as nobody has joined and so no wheat is left to use.
    for (const auto& [level, phase] : {std::pair(49, Hidden), {50, Preview}, {54, Preview}, {55, Invitation}}) {
        GameManager::PlayerData().SetNowLevel(level);
        GoTo(Saturday);
        EXPECT_EQ(Farm::CurrentPhase(), phase) << level;
        GoTo(Monday);
        EXPECT_EQ(Farm::CurrentPhase(), Hidden) << level;
    }
}

TEST_F(FarmWeekendTest, lasts_until_the_wheat_is_used_up_and_begins_anew)
{
    Farm::Join();
    EXPECT_EQ(Farm::Wheat(), 20);
    EXPECT_EQ(Farm::CurrentPhase(), Playing);
    SolveBoards(7);

    GoTo(Monday);
    EXPECT_EQ(Farm::CurrentPhase(), WheatLeft);
    EXPECT_TRUE(Farm::CanShowLastChance());
    Farm::MarkLastChanceShown();
    EXPECT_FALSE(Farm::CanShowLastChance());
    Farm::OnMainLevelWin(0, true);
    EXPECT_EQ(Farm::Wheat(), 20) << "levels pay no more";
    // On Monday it is the wheat that keeps the event alive: with the last of it the phase goes
    // from WheatLeft to Over.
    while (Farm::TryConsumeWheat())
        ;
    EXPECT_EQ(Farm::CurrentPhase(), Over);

    GoTo(NextSaturday);
    EXPECT_EQ(Farm::CurrentPhase(), Invitation);
    EXPECT_EQ(Farm::ActivityLevel(), 1);
    EXPECT_EQ(Farm::Wheat(), 20);
    EXPECT_TRUE(record.knowsFarm);
    Farm::Join();
    // The 20 were there with the invitation, and joining must not add them a second time.
    EXPECT_EQ(Farm::Wheat(), 20);
}

TEST_F(FarmWeekendTest, whoever_lets_a_weekend_pass_is_still_new_there)
{
    EXPECT_EQ(Farm::CurrentPhase(), Invitation);
    GoTo(NextSaturday);
    EXPECT_EQ(Farm::CurrentPhase(), Invitation);
    Farm::Join();
    EXPECT_FALSE(record.knowsFarm);
    EXPECT_EQ(Farm::Wheat(), 20);
}

// Other events would not get their turn before Monday.
TEST_F(FarmWeekendTest, whoever_turns_the_invitation_down_is_not_asked_after_each_level)
{
    // Sets the level first, since the answer depends on how many levels have passed since the
    // player was last asked.
    const auto isInvited = [](int level) {
        GameManager::PlayerData().SetNowLevel(level);
        return ArrivalStep::Find(ProcessType::ShowFarmSudokuStartPanel)->IsCalledFor(ProcedureSkipType::GameToMap);
    };
    EXPECT_TRUE(isInvited(60));
    Play("open FarmSudokuStartPanel; wait 1; back; gone FarmSudokuStartPanel");
    EXPECT_EQ(Farm::CurrentPhase(), Invitation) << "the button still leads there";
    EXPECT_FALSE(isInvited(61));
    // Turned down at level 60, so the next invitation is due ten levels later.
    EXPECT_TRUE(isInvited(70));
    Play("open FarmSudokuStartPanel; wait 1");
    GoTo(NextSaturday); // it was left open
    Play("gone FarmSudokuStartPanel");
    // One level after the panel was last opened, but in a new weekend, where the wait of ten
    // levels no longer counts.
    EXPECT_TRUE(isInvited(71));
}

TEST_F(FarmWeekendTest, won_levels_bring_wheat)
{
    Farm::OnMainLevelWin(0, false);
    Farm::Join();
    EXPECT_EQ(Farm::Wheat(), 23) << "also before the player has joined";
    // Difficulties 0, 1 and 2 pay 3, 6 and 9, and isFirst doubles that: 2 and true give 18.
    // levelCollectNum holds the last win alone and not the sum.
    const std::tuple<int, bool, int> wins[]{{0, false, 3}, {0, true, 6}, {1, false, 6}, {2, true, 18}};
    for (const auto& [difficulty, isFirst, wheat] : wins) {
        const int before = Farm::Wheat();
        Farm::OnMainLevelWin(difficulty, isFirst);
        EXPECT_EQ(Farm::Wheat(), before + wheat);
        EXPECT_EQ(record.levelCollectNum, wheat);
    }
    EXPECT_TRUE(Farm::CanShowAutoPop());
    // Spoken up at level 60, so the farm stays quiet up to 69 and may open by itself again at 70.
    Farm::NoteSpokenUp();
    GameManager::PlayerData().SetNowLevel(69);
    EXPECT_FALSE(Farm::CanShowAutoPop());
    GameManager::PlayerData().SetNowLevel(70);
    EXPECT_TRUE(Farm::CanShowAutoPop());
}

TEST_F(FarmWeekendTest, prizes_are_given_once_and_none_is_lost)
{
    Farm::Join();
    const int coins = Owned(TotalItemData::Coin);
    SolveBoards(6);
    ASSERT_TRUE(Farm::PendingStage());
    // Boards 3 and 6 both end a stage; the one still owed is the later.
    EXPECT_EQ(Farm::PendingStage()->AnimalId(), "cat");
    EXPECT_EQ(Owned(TotalItemData::Coin), coins);
    EXPECT_EQ(Farm::TakeStageReward().size(), 1);
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 100);
    EXPECT_TRUE(Farm::TakeStageReward().empty());
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 100);

    // Jumps to the last board, so that a single clear finishes the event. Its prize is not taken
    // by hand but must be there next weekend: 1000 coins on top of the cat's 100, and one
    // Prop_Absorb.
    record.activityLevel = 50; // the game ends before the great chest opens
    SolveBoards(50);
    EXPECT_TRUE(Farm::HasClearedAll());
    GoTo(NextSaturday);
    EXPECT_EQ(Farm::CurrentPhase(), Invitation);
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 1100);
    EXPECT_EQ(Owned(TotalItemData::Prop_Absorb), 1);
}

TEST_F(FarmWeekendTest, ends_without_a_word_for_those_who_are_away)
{
    Farm::Join();
    SolveBoards(3); // brings hints, which are of no use later
    // The last second of Wednesday. Three full days after Sunday night the rest may be cleared
    // away without a word.
    GoTo(DateTime(2026, 3, 11, 23, 59, 59));
    EXPECT_FALSE(Farm::ShouldSilentCleanupExpiredPeriod());
    GoTo(DateTime(2026, 3, 12));
    EXPECT_TRUE(Farm::ShouldSilentCleanupExpiredPeriod());
    Farm::MarkActivityEnded();
    EXPECT_FALSE(Farm::ShouldSilentCleanupExpiredPeriod());
    EXPECT_EQ(Farm::CurrentPhase(), Hidden);
    EXPECT_EQ(Farm::Wheat(), 0);
    EXPECT_EQ(Farm::HintProps(), 0);
}

// Also when it was paid for too late, or all animals are home before the weekend is over.
TEST_F(FarmWeekendTest, what_is_left_of_a_sack_is_good_for_the_next_weekend)
{
    // The first item of the sack is its wheat and the second its hints. The sums below use these
    // numbers and so hold for whatever the table says.
    const ShopPackageData& sack = *DTShopPackageData::Get().GetShopPackageData(ProductNameType::viravova_package);
    const int wheat = sack.GetItemDatas().at(0).num, hints = sack.GetItemDatas().at(1).num;
    Wait(0.1f);
    Farm::Join();
    GameManager::Purchase().OnPurchaseSuccess("viravova_package");
    // The 20 of the weekend go first, and the last 7 looks are paid from the sack.
    for (int look = 0; look < 20 + 7; ++look)
        Farm::TryConsumeWheat();
    Farm::TryPayHint(Farm::HintPrice::Prop);
    Farm::HintIsTaken();
    Farm::TryPayHint(Farm::HintPrice::Prop); // and the game ends before it is shown
    Farm::OnMainLevelWin(0, true);           // what is won goes with the weekend
    GoTo(Monday);
    GameManager::Purchase().OnPurchaseSuccess("viravova_package");
    // Two sacks less 7 looks and one hint that was shown; the hint that was paid but not shown
    // counts as unused. The second round uses nothing from the sacks, so the same sums must come
    // out again: neither the 20 nor the won wheat may be carried over with them.
    for (const DateTime next : {NextSaturday, NextSaturday.AddDays(7)}) {
        record.activityLevel = 50;
        SolveBoards(50);
        Farm::MarkActivityEnded();
        EXPECT_EQ(Farm::Wheat(), 2 * wheat - 7);
        GoTo(next);
        EXPECT_EQ(Farm::CurrentPhase(), Invitation);
        EXPECT_EQ(Farm::Wheat(), 20 + 2 * wheat - 7);
        EXPECT_EQ(Farm::HintProps(), 2 * hints - 1);
        Farm::Join();
    }
}

TEST_F(FarmWeekendTest, a_hint_that_was_paid_is_shown_or_given_back)
{
    Farm::Join();
    EXPECT_FALSE(Farm::TryPayHint(Farm::HintPrice::Prop));
    Farm::GiveHintBack();
    EXPECT_EQ(Farm::HintProps(), 0) << "nothing was paid";
    EXPECT_TRUE(Farm::TryPayHint(Farm::HintPrice::Coins));
    EXPECT_EQ(Owned(TotalItemData::Coin), 100);
    // Coins come back as a hint and not as coins, and the second call finds nothing left to give
    // back.
    Farm::GiveHintBack();
    Farm::GiveHintBack();
    EXPECT_EQ(Farm::HintProps(), 1);
    EXPECT_TRUE(Farm::TryPayHint(Farm::HintPrice::Prop));
    Farm::HintIsTaken();
    // Once a hint is taken the payment is settled, so nothing comes back.
    Farm::GiveHintBack();
    EXPECT_EQ(Farm::HintProps(), 0);
    // 100 coins are left, too few for the 900 a hint costs.
    EXPECT_FALSE(Farm::TryPayHint(Farm::HintPrice::Coins));
}

TEST_F(FarmWeekendTest, coins_for_a_hint_that_was_not_shown_are_not_lost_with_the_weekend)
{
    Farm::Join();
    // 2000 coins pay for two hints. The first is taken; the second is neither taken nor given
    // back, and that is the one found again next weekend.
    Farm::AddCoins(1000);
    Farm::TryPayHint(Farm::HintPrice::Coins);
    Farm::HintIsTaken();
    Farm::TryPayHint(Farm::HintPrice::Coins); // and the phone closes the game
    GoTo(NextSaturday);
    EXPECT_EQ(Farm::CurrentPhase(), Invitation);
    EXPECT_EQ(Farm::HintProps(), 1);
}

TEST_F(FarmWeekendTest, a_board_waits_until_the_next_visit_unless_it_is_damaged)
{
    FarmSudokuBoard board(*FarmSudokuLevelGenerator(Random(1)).TryGenerate(7));
    board.Reveal(board.Hidden().front());
    FarmSudokuBoardProgress::Save(7, board);
    // Asking for another board finds nothing, but it must leave the record alone: board 7 is still
    // loaded after it.
    EXPECT_FALSE(FarmSudokuBoardProgress::TryLoad(8));
    const auto loaded = FarmSudokuBoardProgress::TryLoad(7);
    ASSERT_TRUE(loaded);
    EXPECT_EQ(loaded->States(), board.States());
    EXPECT_EQ(loaded->Hidden(), board.Hidden());

    // Marks a bed as ruled out in which an animal still hides. TryLoad then refuses the board and
    // also clears the record, so that a new one can begin.
    record.playerBoardStates[board.Level().IndexOf(board.Hidden().front())] = FarmSudokuBoard::RuledOut;
    EXPECT_FALSE(FarmSudokuBoardProgress::TryLoad(7)) << "nobody could solve it";
    EXPECT_EQ(record.boardProgressLevel, 0);
}

TEST_F(FarmWeekendTest, what_older_versions_saved_is_not_lost)
{
    Farm::Join();
    const FarmSudokuBoard board(*FarmSudokuLevelGenerator(Random(1)).TryGenerate(4));
    FarmSudokuBoardProgress::Save(4, board);
    // A record that still says duck is read as mouse, so the loaded animals match the board as it
    // was made.
    std::ranges::replace(record.boardAnimals, "mouse", "duck");
    EXPECT_EQ(FarmSudokuBoardProgress::TryLoad(4)->Level().animals, board.Level().animals);

    const int coins = Owned(TotalItemData::Coin);
    record.coins = 40;
    // The player now has 20 + 80 wheat, of which 80 are noted as late. The new weekend gives 20
    // and adds those 80 once, not twice. Coins left in the record go to the player.
    record.lateWheat = 80;
    Farm::AddWheat(80);
    GoTo(NextSaturday);
    EXPECT_EQ(Farm::CurrentPhase(), Invitation);
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 40);
    EXPECT_EQ(Farm::Wheat(), 20 + 80);

    record.lastChancePendingHide = true;
    EXPECT_EQ(Farm::CurrentPhase(), Hidden);
}

TEST_F(FarmWeekendTest, whoever_begins_anew_may_keep_place_and_wheat)
{
    Farm::Join();
    Farm::AddWheat(7);
    SolveBoards(3);
    const int hints = Farm::HintProps();
    // With true the player stays in play and keeps 20 + 7 wheat, though the level goes back to 1.
    // Without it the event returns to its invitation with a fresh 20. What a finished stage still
    // owes is paid out first.
    Farm::OnReset(true);
    EXPECT_EQ(Farm::HintProps(), hints + 5) << "the prize of the first stage was due";
    EXPECT_EQ(Farm::CurrentPhase(), Playing);
    EXPECT_EQ(Farm::ActivityLevel(), 1);
    EXPECT_EQ(Farm::Wheat(), 27);
    Farm::OnReset();
    EXPECT_EQ(Farm::CurrentPhase(), Invitation);
    EXPECT_EQ(Farm::Wheat(), 20);
}

TEST_F(FarmWeekendTest, whoever_moves_in_may_bring_coins)
{
    int coins = Owned(TotalItemData::Coin);
    // An override of -1 leaves the animal's own sum, 500 for the cow; 0 and above replace it, so 0
    // really brings nothing. coins is a running sum, as the purse is not emptied between the
    // cases.
    for (const auto& [animal, override, brought] :
         {std::tuple("cow", -1, 500), {"cow", 0, 0}, {"cow", 30, 30}, {"goat", -1, 100}, {"", -1, 0}}) {
        Farm::ConfirmUnlockAnimal(animal, override);
        EXPECT_EQ(Owned(TotalItemData::Coin), coins += brought) << animal;
    }
}
