/*
 * Plays the beach event in two ways: on a bare BeachChessboard, and through its menu, opened with
 * scripted taps, drags and waits. The fixture starts the event and loads a board with a fixed
 * seed, while the menu tests act on the board behind the menu through Rules(). Pickaxes, storage,
 * prize progress and period marks live outside the board, so tests set them up before a board or
 * menu is opened and read them back afterwards. Where saving matters, a second board is loaded and
 * compared with the first.
 */
#include "game/events/merge/beach/BeachChessboard.h"
#include "game/events/merge/beach/BeachPrizes.h"
#include "game/events/merge/beach/BeachProps.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Analytics.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Finger.h"
#include "tests/game/events/merge/MergeTest.h"

namespace {

class BeachTest : public MergeTest {
protected:
    // Start comes first because the board is built from the current activity. The fixed seed makes
    // every run draw the same things.
    BeachTest()
    {
        Start(MergeTheme::BeachAdventure);
        hole = std::make_unique<BeachChessboard>(*MergeManager::CurActivity(), Random(1));
        hole->Load();
    }

    // Merges what merges, takes what can be taken, and digs when nothing else is to be done.
    bool Move()
    {
        // The first pair that fits is merged and ends the move. The second list also holds props
        // that are not available, so something held by a web can be the target, though never the
        // one that is moved.
        for (Prop* moved : hole->GetProps(&Prop::IsAvailable))
            for (Prop* onto : hole->GetProps(moved->PropId(), false))
                if (hole->CanMerge(*moved, *onto))
                    return hole->Drop(*moved, *onto->GetSquare()) == Chessboard::Dropped::Merged;
        // A cup is left alone while the board is full: it would give nothing, and Move would
        // report progress again and again without making any.
        for (Prop* prop : hole->GetProps(&Prop::IsAvailable))
            if (prop->WaitsForTap() && (hole->GetEmptySquare() || !dynamic_cast<CupProp_BeachAdventure*>(prop))) {
                hole->Click(*prop);
                return true;
            }
        // The square is looked for first, since taking a prop out of the storage with nowhere to
        // put it would lose it.
        if (Square* square = hole->GetEmptySquare())
            if (const int stored = MergeModel::Instance().TakeStoredProp())
                return hole->GenerateProp(stored, *square);
        // This has to come before the digging, as a covered clod may become diggable only once
        // nothing is left to merge.
        if (hole->TryDescend())
            return true;
        for (Prop* prop : hole->GetProps())
            if (auto* clod = dynamic_cast<ClodProp_BeachAdventure*>(prop); clod && clod->CanBeDug()) {
                // Each dig is paid for by a pickaxe added right before it, so the player never
                // runs out and the counter tells how many were needed.
                ++pickaxes;
                MergeManager::AddEnergyBoxes(1);
                hole->Select(*clod);
                return true;
            }
        // Nothing can be done any more: the player is stuck, and the test that calls this fails.
        return false;
    }

    const MergeMainMenuBase& OpenWithoutGuides()
    {
        // Noted as seen before the menu opens, so that no guide lies over the board and catches
        // the taps and drags of the script.
        constexpr int Guides[] = {41, 42, 43, 44, 45, 46, 47};
        for (int guide : Guides)
            SeenGuides.Note(guide);
        Play("open MergeMainMenu_BeachAdventure; wait 1");
        return *MergeMainMenuBase::Current();
    }

    std::unique_ptr<BeachChessboard> hole;
    // Counts what Move has handed out, not what the player has left.
    int pickaxes = 0;
};

// On a slow phone they come over it.
TEST_F(BeachTest, the_tap_that_closes_the_rules_does_not_end_the_guide_below_them)
{
    // The guide is up first and the rules are opened over it, so the tap that closes the rules
    // lands where the guide is waiting below.
    Play("open MergeMainMenu_BeachAdventure; until m_GuideMenu; wait 0.5; open MergeHowToPlayMenu_BeachAdventure; "
         "wait 2; tap MergeHowToPlayMenu_BeachAdventure; gone MergeHowToPlayMenu_BeachAdventure; wait 0.5");
    // Had the same tap gone through to the guide, its mark would be set by now.
    EXPECT_FALSE(PeriodMarks{"GuideIsCompleted_"}.Has(41));
}

TEST_F(BeachTest, whoever_goes_on_digging_finds_the_king_and_is_never_stuck)
{
    constexpr PeriodMarks Found{"PropIsUnlock"};
    // Two limits end the loop: 900 pickaxes for a king that is too far down, and 20000 moves for a
    // board that keeps moving without ever digging.
    for (int moves = 0; !Found.Has(10112) && pickaxes < 900; ++moves)
        ASSERT_TRUE(Move() && moves < 20000) << pickaxes << " pickaxes, " << hole->Metres() << " m: " << Laid(*hole);
    // The game's balance, with room for changes to the tables: more than 200 pickaxes, fewer than
    // 700. A run that stops at 900 without the king fails here.
    EXPECT_GT(pickaxes, 200);
    EXPECT_LT(pickaxes, 700);
    EXPECT_GT(hole->Metres(), 2000);
}

// Whatever lay on the rows that leave is in the storage, and a board that is opened again goes on from there.
TEST_F(BeachTest, a_descent_is_saved_as_a_whole)
{
    // With every clod gone, the way down is open.
    for (Prop* prop : hole->GetProps())
        if (dynamic_cast<ClodProp_BeachAdventure*>(prop))
            hole->ReleaseProp(*prop);
    // Counted before the descent, because the four upper rows are the ones that leave and their
    // props are in the storage afterwards.
    const size_t lying = hole->GetProps([](const Prop& prop) { return prop.GetSquare()->Row < 4; }).size();
    const int depth = hole->Metres();
    EXPECT_TRUE(hole->TryDescend());
    // One cleared board is good for one descent; the second call must not go deeper.
    EXPECT_FALSE(hole->TryDescend());
    EXPECT_EQ(hole->Metres(), depth + 400);
    EXPECT_EQ(MergeModel::Instance().StoredProps().size(), lying);
    // Loaded from what TryDescend has saved, with no other call in between.
    BeachChessboard again(*MergeManager::CurActivity());
    again.Load();
    EXPECT_EQ(Laid(again), Laid(*hole));
}

TEST_F(BeachTest, the_last_clod_comes_free_when_nothing_is_left_to_merge_beside_it)
{
    constexpr int Shell = 10101, Web = 2, Cover = 5;
    for (Prop* prop : hole->GetProps())
        hole->ReleaseProp(*prop);
    // The only clod, and covered, so at first there is neither a way down nor anything to dig.
    const auto& clod =
        dynamic_cast<ClodProp_BeachAdventure&>(*hole->GenerateProp(50001, *hole->GetSquare(4, 4), {}, Cover));
    Prop& shell = *hole->GenerateProp(Shell, *hole->GetSquare(0, 0));
    // The web holds this shell, but the free one can still be dropped on it. As long as that merge
    // is open, the clod stays shut.
    hole->GenerateProp(Shell, *hole->GetSquare(0, 2), {}, Web);
    EXPECT_FALSE(hole->TryDescend());
    EXPECT_FALSE(clod.CanBeDug());
    // Two shells become one, and no pair is left. There is still no descent, but the clod can be
    // dug now.
    hole->Drop(shell, *hole->GetSquare(0, 2));
    EXPECT_FALSE(hole->TryDescend());
    EXPECT_TRUE(clod.CanBeDug());
}

TEST_F(BeachTest, a_clod_remembers_its_hits_and_gems_pay_full_stages_at_once)
{
    Square& square = *hole->GetEmptySquare();
    MergeManager::AddEnergyBoxes(9);
    hole->Select(*hole->GenerateProp(50003, square));
    BeachChessboard again(*MergeManager::CurActivity());
    again.Load();
    // Read from the second board at the same row and column, so the hit must have gone through the
    // save.
    EXPECT_EQ(dynamic_cast<ClodProp_BeachAdventure&>(*again.GetSquare(square.Row, square.Col)->FilledProp).LastDigNum(),
              2);

    again.Select(*again.GenerateProp(50001, *again.GetEmptySquare(), {}, 5)); // covered: costs nothing
    EXPECT_EQ(MergeModel::EnergyBoxes(), 18);

    BeachPrizes prizes(MergeManager::CurActivity()->Tables());
    // The first stage takes 80 and the second 120, so 207 points fill both and leave 7 in the
    // third.
    EXPECT_TRUE(prizes.Add(80 + 120 + 7));
    EXPECT_EQ(prizes.Stage(), 3);
    EXPECT_EQ(prizes.Progress(), 7);
    EXPECT_GT(RewardManager::Instance().NeedGetRewardCount(), 0);
}

TEST_F(BeachTest, what_was_buried_is_free_when_found_and_a_full_board_leaves_the_cup_full)
{
    for (Prop* prop : hole->GetProps())
        hole->ReleaseProp(*prop);
    Square& square = *hole->GetSquare(4, 4);
    Prop& clod = *hole->GenerateProp(50001, square, {}, 5);
    // The cover goes and no other attachment takes its place, unlike the crab in the next test,
    // which is still held after the same call.
    hole->BreakAttachment(clod);
    EXPECT_EQ(clod.AttachmentId(), 0);

    Prop& cup = *hole->GenerateProp(60104, *hole->GetSquare(0, 0));
    // Fills the board square by square until no empty one is found, so the cup has nowhere to put
    // anything.
    while (Square* empty = hole->GetEmptySquare())
        hole->GenerateProp(20101, *empty);
    hole->Click(cup);
    // What finds no room must not slip into the storage either; the cup stays where it is and can
    // be tapped later.
    EXPECT_TRUE(MergeModel::Instance().StoredProps().empty());
    EXPECT_EQ(cup.GetSquare(), hole->GetSquare(0, 0));
}

TEST_F(BeachTest, what_is_dug_up_counts_as_found_though_a_web_holds_it)
{
    constexpr int Crab = 10105, Clod = 5;
    Prop& crab = *hole->GenerateProp(Crab, *hole->GetEmptySquare(), {}, Clod);
    EXPECT_FALSE(FoundProps.Has(Crab));
    hole->BreakAttachment(crab);
    EXPECT_TRUE(crab.IsImmovable());
    EXPECT_TRUE(FoundProps.Has(Crab));
}

TEST_F(BeachTest, a_chest_that_nobody_unlocked_is_worth_nothing_in_the_end)
{
    // Both runs start from an empty board and differ only in the key that is dropped on the chest.
    for (const auto& [hasKey, isPaid] : {std::pair(false, false), {true, true}}) {
        for (Prop* prop : hole->GetProps())
            hole->ReleaseProp(*prop);
        Prop& chest = *hole->GenerateProp(30101, *hole->GetSquare(0, 0));
        if (hasKey)
            hole->Drop(*hole->GenerateProp(110101, *hole->GetSquare(0, 1)), *chest.GetSquare());
        // The worth is worked out from the saved text and not from the props, so the unlocking
        // must have been saved by the drop.
        const std::string saved = MergeModel::Instance().Data.savedPropDistributedMap;
        EXPECT_EQ(!PropWorth::OfBoard(hole->Activity(), saved, {}).empty(), isPaid);
    }
}

TEST_F(BeachTest, large_gems_that_nobody_tapped_fill_the_prizes_together_in_the_end)
{
    constexpr int Green = 70104, Blue = 90104;
    const DRMergeStageReward& first = *BeachPrizes(hole->Activity().Tables()).Row(1);
    // A green gem alone brings 30 of the 80 points the first stage asks for, so the prize is due
    // only if both gems are added up before the stages are checked.
    EXPECT_EQ(PropWorth::OfBoard(hole->Activity(), "", {Green, Blue}), first.Rewards());
}

TEST_F(BeachTest, a_large_gem_makes_room_once_all_prizes_have_been_won)
{
    constexpr int Green = 70104, ForAll = 9999;
    // More than all stages together ask for, so that no bar is left for the gem to fill.
    EXPECT_TRUE(BeachPrizes(hole->Activity().Tables()).Add(ForAll));
    Square& square = *hole->GetEmptySquare();
    hole->Click(*hole->GenerateProp(Green, square));
    EXPECT_TRUE(square.IsFree());
}

TEST_F(BeachTest, who_has_pickaxes_is_shown_where_to_dig)
{
    int told = 0;
    const Registration recorder =
        Analytics::Recorder.Answer([&](const std::string& event, const Analytics::Parameters&) {
            told += event == "DigTreasure_Merge_Task_Unlock";
        });
    MergeModel::Instance().Data.currentMaxMergeStage = 2; // only the prizes are still explained
    BeachPrizes(hole->Activity().Tables()).Add(10);
    Play("open MergeMainMenu_BeachAdventure; until m_GuideMenu");
    const MergeMainMenuBase& menu = *MergeMainMenuBase::Current();
    // Looked at as soon as the guide is there, with no wait, while the mask has hardly begun to
    // darken.
    EXPECT_LT(menu.FindBelow("m_RaycastMask")->Get<Graphic>()->Alpha(), 0.2f); // it gets dark without a flash
    Play("tap m_SkipButton; wait 6");
    const SceneObject& marks = *menu.FindBelow("m_DiggableEffects");
    EXPECT_EQ(told, 1);
    EXPECT_TRUE(marks.IsActive());
    // Uses up all pickaxes. With none left there is nothing to dig with, and the marks must go.
    while (MergeModel::UseEnergyBox()) {
    }
    Play("tap Square_0; wait 6");
    EXPECT_FALSE(marks.IsActive());
}

TEST_F(BeachTest, who_merges_fast_sees_each_fossil)
{
    const MergeMainMenuBase& menu = OpenWithoutGuides();
    menu.Rules().GenerateProp(10102, *menu.Rules().GetSquare(1, 4));
    // The second drag picks up what the first has just made, so two new fossils come within
    // moments. The tap puts away the first, and the board must be up again for the second.
    Play("wait 0.5; drag Square_8 Square_9; drag Square_9 Square_10; wait 1; tap m_NewFossilPropMergedBoard; wait 1");
    EXPECT_TRUE(menu.FindBelow("m_NewFossilPropMergedBoard")->IsActive());
}

TEST_F(BeachTest, a_gem_that_is_taken_while_the_bar_fills_counts_there_too)
{
    constexpr int Green = 70104;
    const MergeMainMenuBase& menu = OpenWithoutGuides();
    for (int i = 0; i < 2; ++i) {
        // The second gem is taken one second after the first. At 30 points each the text must end
        // at 60, not at the 30 it was first heading for.
        menu.Rules().Click(*menu.Rules().GenerateProp(Green, *menu.Rules().GetEmptySquare()));
        Play("wait 1");
    }
    Play("wait 2");
    EXPECT_EQ(menu.FindBelow("Progress_Text")->Get<Text>()->GetText(), "60/80");
}

// Its chest had no time to open.
TEST_F(BeachTest, pickaxes_won_with_the_last_gem_can_be_used_by_who_wants_to_leave_at_once)
{
    constexpr int Green = 70104;
    // The first stage is full and the second stands at 100 of 120. The gem's 30 points complete
    // it, with 10 left over.
    BeachPrizes(hole->Activity().Tables()).Fill(80 + 100);
    engine.clock.Advance(TimeSpan::Days(4));
    const MergeMainMenuBase& menu = OpenWithoutGuides();
    // Emptied first, so the five counted at the end can only come from the prize.
    while (MergeModel::UseEnergyBox()) {
    }
    menu.Rules().Click(*menu.Rules().GenerateProp(Green, *menu.Rules().GetEmptySquare()));
    Play("back; wait 2; back; until MergeLastChanceMenu_BeachAdventure");
    EXPECT_EQ(MergeModel::EnergyBoxes(), 5);
}

TEST_F(BeachTest, who_has_used_up_all_pickaxes_in_a_hurry_is_not_told_to_dig)
{
    Play("open MergeMainMenu_BeachAdventure; until m_GuideMenu; wait 1; tap m_SkipButton; gone m_GuideMenu");
    const MergeMainMenuBase& menu = *MergeMainMenuBase::Current();
    // One pickaxe stays for the tap on the clod below, which then uses up the last.
    while (MergeModel::EnergyBoxes() > 1)
        MergeModel::UseEnergyBox();
    Play("tap Square_13; until m_GuideMenu; wait 1; tap m_SkipButton; wait 3"); // two alike can be merged
    EXPECT_FALSE(menu.FindBelow("m_GuideMenu")->IsActive());
}

TEST_F(BeachTest, nobody_digs_in_ground_that_moves)
{
    const MergeMainMenuBase& menu = OpenWithoutGuides();
    for (Prop* prop : menu.Rules().GetProps())
        if (dynamic_cast<ClodProp_BeachAdventure*>(prop))
            menu.Rules().ReleaseProp(*prop);
    const int before = MergeModel::EnergyBoxes();
    // The first tap falls while the board is still descending. The same square is tapped again
    // later and does cost a pickaxe, which shows that the movement, not the place, made the first
    // one free.
    Play("wait 1.2; tap Square_37; wait 0.5");
    EXPECT_EQ(MergeModel::EnergyBoxes(), before);
    Play("wait 2; tap Square_37; wait 0.5");
    EXPECT_EQ(MergeModel::EnergyBoxes(), before - 1);
}

TEST_F(BeachTest, a_tap_that_ends_a_celebration_costs_no_pickaxe)
{
    const MergeMainMenuBase& menu = OpenWithoutGuides();
    for (Prop* prop : menu.Rules().GetProps())
        if (dynamic_cast<ClodProp_BeachAdventure*>(prop))
            menu.Rules().ReleaseProp(*prop);
    Play("until m_MergeDigCelebrateMenu; wait 1.2");
    const int before = MergeModel::EnergyBoxes();
    // Searched for only now, since the descent has brought new ground. The tap must hit a clod
    // that could be dug, or it would cost nothing anyway.
    const std::vector<Prop*> clods = menu.Rules().GetProps([](const Prop& prop) {
        const auto* clod = dynamic_cast<const ClodProp_BeachAdventure*>(&prop);
        return clod && clod->CanBeDug();
    });
    ASSERT_FALSE(clods.empty());
    const Square& place = *clods.front()->GetSquare();
    // Squares are named by their number, counted row by row: with six columns, row 2 and column 1
    // would be Square_13.
    Finger::Tap(*menu.FindBelow("Square_" + std::to_string(place.Row * menu.Rules().Cols() + place.Col)));
    Play("wait 0.5; gone m_MergeDigCelebrateMenu");
    EXPECT_EQ(MergeModel::EnergyBoxes(), before);
}

// More are offered where the finger has been digging.
TEST_F(BeachTest, whoever_digs_on_without_pickaxes_asks_for_no_ad)
{
    const MergeMainMenuBase& menu = OpenWithoutGuides();
    while (MergeModel::UseEnergyBox()) {
    }
    Play("open MergeGetBoxMenu_BeachAdventure; until m_Button3; wait 1");
    const Placed& ad = *engine.scene.Find("m_Button3");
    // Both the finger's place and the square under the button are taken while the menu is open, so
    // a clod can be put exactly there once it is closed.
    const Vec2 finger = Finger::MiddleOf(ad);
    Square& square = *menu.Board().GetSquareAt(ad.WorldPosition());
    Play("back; gone MergeGetBoxMenu_BeachAdventure");
    if (square.FilledProp)
        menu.Rules().ReleaseProp(*square.FilledProp);
    menu.Rules().GenerateProp(50001, square);
    Wait(1);
    // The first tap finds no pickaxe and brings up the offer; the next ones come so quickly that
    // they may meet the button as it appears.
    for (int taps = 0; taps < 3; ++taps) {
        Finger::Tap(finger);
        Wait(0.2f);
    }
    // The button must still be there to be tapped, so none of the three taps has set it off.
    EXPECT_TRUE(WaitUntil([&ad] { return Finger::Reaches(ad); }));
}

TEST_F(BeachTest, a_finger_that_slides_off_a_clod_digs_nothing)
{
    OpenWithoutGuides();
    const int before = MergeModel::EnergyBoxes();
    Play("drag Square_13 Square_1; wait 0.5");
    EXPECT_EQ(MergeModel::EnergyBoxes(), before);
    // The counter-check: a plain tap on the same square does dig.
    Play("tap Square_13; wait 0.5");
    EXPECT_EQ(MergeModel::EnergyBoxes(), before - 1);
}

} // namespace
