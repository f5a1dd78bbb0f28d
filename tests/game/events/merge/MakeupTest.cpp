/*
 * Tests the ball event: the makeover at the mirror, the two progress boards, the clothes Posy
 * wears and the screen that follows its merge board. Two numbers drive the makeover:
 * currentMaxMergeStage says how far merging has come, and CurrentMakeupStage how much of it she
 * already wears. Tests set both before the menu opens, then act through scripts or on objects
 * looked up below the current menu. The last two mark all guides as seen and let the board run on
 * by itself.
 */
#include "engine/scene/Layout.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/makeup/Makeover.h"
#include "game/events/merge/makeup/MakeupProgressBoard.h"
#include "game/events/merge/makeup/MergeMainMenu_Makeup.h"
#include "game/events/merge/scrolling/outfits/RigformSkinController.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/GreedyPlayer.h"
#include "tests/game/events/merge/MergeTest.h"

// From the board to the mirror and back: the wrong thing costs nothing, the right one is on for good, and so is what
// was in a chest, also when the player leaves before it is seen.
TEST_F(MergeTest, posy_gets_ready_for_the_ball)
{
    Start(MergeTheme::Makeup);
    MergeModel::Instance().Data.currentMaxMergeStage = 3;
    // Two steps behind the merge stage, so exactly two choices are open: the first is made by
    // hand, the second by skipButton.
    PeriodNumber{"CurrentMakeupStage"}.Set(1);
    GameManager::UI().ShowUIForm("MergeMainMenu_Makeup");
    Play("until MergeMainMenu_Makeup; wait 0.5; tap makeupButton; until rightButton; wait 0.3; tap wrongButton; wait "
         "0.3");
    EXPECT_EQ(Makeover::Stage(), 1);
    // Leaves 0.3 seconds after the right choice, which must already count. The 2 seconds at the
    // end show that no further choice is made without a tap.
    Play("tap rightButton; wait 0.3; back; gone makeupBoard; wait 0.6; tap makeupButton; until rightButton; wait 2");
    EXPECT_EQ(Makeover::Stage(), 2); // nothing is chosen for her
    EXPECT_TRUE(Makeover::HasNext());
    Play("tap skipButton; until MakeupChestRewardPanel");
    EXPECT_EQ(Makeover::Stage(), 3);
    EXPECT_EQ(Makeover::LastChest(), 1);
    EXPECT_FALSE(Makeover::HasNext());
}

TEST_F(MergeTest, the_mirror_is_lit_for_a_chest_that_was_left_there)
{
    Start(MergeTheme::Makeup);
    MergeModel::Instance().Data.currentMaxMergeStage = 3;
    // One step before the first chest, so a single right choice earns it. Leaving after one second
    // comes before its panel, and the chest is still to be fetched.
    PeriodNumber{"CurrentMakeupStage"}.Set(2);
    GameManager::UI().ShowUIForm("MergeMainMenu_Makeup");
    Play("until MergeMainMenu_Makeup; wait 0.5; tap makeupButton; until rightButton; wait 0.3; tap rightButton; "
         "wait 1; back; gone makeupBoard; wait 0.6");
    const SceneObject& wand = *MergeMainMenuBase::Current()->FindBelow("fairyWand");
    EXPECT_TRUE(wand.IsActive());
    Play("tap makeupButton; until MakeupChestRewardPanel; wait 3; tap MakeupChestRewardPanel; until backButton; "
         "wait 1; tap backButton; wait 0.6");
    // Once the chest was seen, the wand has nothing more to point to.
    EXPECT_FALSE(wand.IsActive());
}

TEST_F(MergeTest, chests_that_posy_has_earned_are_paid_when_the_ball_is_over)
{
    Start(MergeTheme::Makeup);
    MergeModel::Instance().Data.currentMaxMergeStage = 8; // nine things, for two chests
    // The first chest counts as claimed, so only the second is still owed: 120 coins and one more
    // prize. With the ten coins from the book that makes 130.
    PeriodNumber{"MakeupClaimedChestStage"}.Set(1);
    constexpr int Chest = 120, FirstFinds = 2 * 5; // these nobody has taken from the book
    EXPECT_EQ(MergeManager::EndActivity(),
              (std::vector<ItemData>{{TotalItemData::Coin, Chest + FirstFinds}, {TotalItemData::FromInt(3), 1}}));
}

TEST_F(MergeTest, shelf_of_the_ball_shows_five_things_and_never_halves)
{
    Start(MergeTheme::Makeup);
    MergeModel::Instance().Data.currentMaxMergeStage = 7;
    GameManager::UI().ShowUIForm("MergeMainMenu_Makeup");
    Play("until m_GuideMenu; tap m_SkipButton; wait 0.5");
    SceneObject& shelf = *MergeMainMenuBase::Current()->FindBelow("progress");
    const ScrollView& strip = *shelf.FindBelow("m_ScrollRect")->Get<ScrollView>();
    const std::span<SceneObject* const> things = shelf.FindBelow("m_Stages")->Children();
    // Gives one sign for each thing: '-' for hidden, 'o' while its first child is active, '*'
    // otherwise. At stage 7 the things up to index 7 show '*' and those after it 'o'.
    const auto seen = [&] {
        std::string all;
        for (const SceneObject* thing : things)
            all += !thing->IsActive() ? '-' : thing->Child(0).IsActive() ? 'o' : '*';
        return all;
    };
    EXPECT_EQ(seen(), "-----***oo------");
    Play("drag progress -270 0; wait 0.2");
    // 16 things with five in view leave 11 steps to scroll, so 6 / 11 puts index 6 at the left
    // edge, with no thing cut in half.
    EXPECT_NEAR(strip.NormalizedPosition().x, 6 / 11.0f, 0.001f);
    EXPECT_EQ(seen(), "------**ooo-----");

    shelf.Get<ProgressBoard>()->ReachStage(9); // a lucky box
    Wait(1);
    EXPECT_EQ(seen(), "-------***oo----");
    // The later wish wins: with 11 in the middle, 9 to 13 are seen. Centring on the stage reached,
    // 10, would have shown 8 to 12.
    shelf.Get<NewMakeupProgressBoard>()->LookAt(11); // made while the one before is on its way
    shelf.Get<ProgressBoard>()->ReachStage(10);
    Wait(1);
    EXPECT_EQ(seen(), "---------**ooo--");
}

TEST_F(MergeTest, pages_of_the_ball_open_as_the_player_gets_there)
{
    Start(MergeTheme::Makeup);
    GameManager::UI().ShowUIForm("MergeMainMenu_Makeup");
    Play("until m_GuideMenu; tap m_SkipButton; wait 0.5");
    SceneObject& menu = MergeMainMenuBase::Current()->ThisObject();
    MakeupProgressBoard& pages = *Instantiate("MakeupPages", &menu).Get<MakeupProgressBoard>();
    ScrollView& strip = *pages.FindBelow("m_ScrollRect")->Get<ScrollView>();
    const SceneObject& hint = *menu.FindBelow("stageLockedBubble");
    // The strip has 12 steps of one thing each, so this turns its position from 0 to 1 into the
    // index of the first thing in view.
    const auto first = [&] { return strip.NormalizedPosition().x * 12; }; // of those in view
    const auto pullTo = [&](float stage) {
        strip.SetNormalizedPosition({stage / 12, 1});
        Wait(0.1f);
    };

    pages.Show(6);
    pullTo(3);
    EXPECT_NEAR(first(), 3, 0.01f);
    EXPECT_FALSE(hint.IsActive());
    // At stage 6 the page that begins at 4 is the last one open, so a pull to 9 goes back to 4 and
    // brings the hint.
    pullTo(9);
    EXPECT_NEAR(first(), 4, 0.01f);
    EXPECT_TRUE(hint.IsActive());
    hint.Get<TextPromptBox>()->HidePromptBox();
    Wait(0.4f);
    // Even with the hint hidden, a second pull so soon stays silent; after another second it is
    // told again.
    pullTo(9);
    EXPECT_FALSE(hint.IsActive()); // it has just been said
    Wait(1);
    pullTo(9);
    EXPECT_TRUE(hint.IsActive());

    pullTo(0);
    pages.ReachStage(7); // out of view: its page is turned to, and the next one opens
    Wait(1);
    EXPECT_NEAR(first(), 4, 0.01f);
    pages.ShowNextPage();
    // Stage 7 was the last of its page, so the next one, which begins at 8, can now be shown.
    EXPECT_NEAR(first(), 8, 0.01f);
    pages.ReachStage(8); // seen from where it begins
    Wait(1);
    // The strip steps back by one, so that the thing before the new stage is in view as well.
    EXPECT_NEAR(first(), 7, 0.01f);
    pages.ReachStage(10); // in view
    Wait(1);
    EXPECT_NEAR(first(), 7, 0.01f);
}

TEST_F(MergeTest, posy_rests_as_suits_what_she_wears)
{
    constexpr int Gown = 11, Fan = 12, Unknown = 99;
    Start(MergeTheme::Makeup);
    GameManager::UI().ShowUIForm("MergeMainMenu_Makeup");
    Play("until MergeMainMenu_Makeup");
    auto& posy = *MergeMainMenuBase::Current()->FindBelow("girlController")->Get<RigformSkinController>();
    posy.Wear({Gown});
    EXPECT_EQ(posy.CurrentClip(), "idle2");
    posy.PutOn(Fan);
    posy.TakeOff(Gown);
    // Unlike Wear, whose clip is checked at once, putting on and taking off take time, so the clip
    // is read only when both are done.
    ASSERT_TRUE(WaitUntil([&posy] { return !posy.IsDressing(); }));
    EXPECT_EQ(posy.CurrentClip(), "idle1");

    bool isOver = false;
    posy.PutOn(Unknown, [&isOver] { isOver = true; });
    // No time passes between the call and this check, so the callback has to run within PutOn
    // itself.
    EXPECT_TRUE(isOver) << "nobody waits for what does not exist";
}

// Also for who left the last time when all was quiet.
TEST_F(MergeTest, the_board_of_the_ball_goes_on_by_itself_as_soon_as_it_is_open)
{
    constexpr int Guides = 60, Key = 60105;
    Start(MergeTheme::Makeup);
    // With all guides seen, none of them opens and holds up the board.
    for (int guide = 0; guide < Guides; ++guide)
        SeenGuides.Note(guide);
    const auto nextCloud = [] {
        // The cast is not checked. It holds while the menu of this event is the current one, so
        // this is called only while that menu is open.
        return static_cast<const ScrollingChessboard&>(MergeMainMenuBase::Current()->Rules()).NextCloud();
    };
    Play("open MergeMainMenu_Makeup; wait 1; cheat MergeUnwrap; wait 8");
    const int before = nextCloud();
    // Makes sure that a cloud is there at all; otherwise the comparison at the end would mean
    // nothing.
    ASSERT_GT(before, 0);
    Play("back; gone MergeMainMenu_Makeup");
    // Stored while the menu is closed, so no open screen can react to it. The board has to find it
    // when it opens.
    MergeModel::Instance().StoreProp(Key);
    Play("open MergeMainMenu_Makeup; wait 8");
    EXPECT_NE(nextCloud(), before);
}

// From the first box to the last of the main line: whatever merges, opens or comes down, each find is seen where it
// lies.
TEST_F(MergeTest, screen_of_the_ball_keeps_up_with_its_board)
{
    constexpr int Guides = 60, Rest = 25, LastStage = Makeover::Steps - 1;
    Start(MergeTheme::Makeup);
    for (int guide = 0; guide < Guides; ++guide)
        SeenGuides.Note(guide);
    GameManager::UI().ShowUIForm("MergeMainMenu_Makeup");
    Play("until MergeMainMenu_Makeup; wait 1");
    const MergeMainMenuBase& menu = *MergeMainMenuBase::Current();
    // Plays on the very board the menu shows, past its taps, so the screen must follow changes it
    // did not start.
    GreedyPlayer player(menu.Rules());
    for (int move = 1; MergeModel::Instance().Data.currentMaxMergeStage < LastStage; ++move) {
        ASSERT_LT(move, 3000) << Laid(menu.Rules());
        const bool isIdle = !player.Move();
        // Most moves follow each other after 0.2 seconds, so that their animations overlap. Every
        // 25th, and each one that did nothing, gets 4 seconds to let the board come to rest.
        Wait(isIdle || move % Rest == 0 ? 4 : 0.2f);
        if (move % Rest)
            continue;
        const std::vector<Prop*> props = menu.Rules().GetProps();
        for (const Prop* prop : props) {
            ASSERT_TRUE(prop->View && prop->View->IsActive());
            EXPECT_LT((prop->View->Position() - menu.Board().PlaceOf(*prop->GetSquare())).Length(), 1);
        }
        // Equal numbers mean that no view is left of a prop that has gone.
        EXPECT_EQ(menu.Board().GetAllBelow<PropView>().size(), props.size());
    }
}
