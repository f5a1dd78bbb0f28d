/*
 * Plays through the restoring of places: stars are exchanged for things, the last thing brings a
 * party, a chest and the next place, and the album leads on or back to a finished one. The fixture
 * writes progress into the shared DecorationModel and the player data, then starts the game, which
 * acts on what it finds, and sends it scripts of taps and waits. Many tests interrupt a step with
 * another screen, a slow load or a resized window, and then check that the player can still get
 * out.
 */
#include "engine/platform/Window.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/album/DecorationPanel.h"
#include "game/meta/decoration/album/DecorationViewPanel.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/meta/decoration/restore/DecorationOperationPanel.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "services/network/Network.h"
#include "tests/GameUnderTest.h"

#include <gmock/gmock.h>
#include <numeric>

namespace {

class RestoringTest : public GameUnderTest {
protected:
    // All but the last things of the first place are there.
    void RestoreAllBut(int last)
    {
        // In a place of eight things, last = 2 gives six entries, the indices 0 to 5. With last =
        // 0 the whole place is restored.
        std::vector<int> things(static_cast<size_t>(model.GetTargetAreaMaxDecorationCount(1) - last));
        std::iota(things.begin(), things.end(), 0);
        Player().AddItemNum(TotalItemData::Star, 100);
        // A failed assertion leaves only this helper, not the test that called it.
        ASSERT_TRUE(model.Restore(1, things));
    }
    // A story follows the last of these, and is just about to begin.
    void RestoreUntilStory()
    {
        constexpr int BeforeStory = 3;
        // The subtraction is undone inside RestoreAllBut, so indices 0, 1 and 2 are restored
        // whatever the size of the place.
        RestoreAllBut(model.GetTargetAreaMaxDecorationCount(1) - BeforeStory);
        // With both guides recorded, no guiding finger gets in the way of the script.
        PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
        PlayerBehaviorModel::Instance().RecordHelpSecondGuide();
        game.Start();
        // The tap restores the fourth thing, and the last wait ends shortly before the story that
        // follows it.
        Play("until MapTopPanelManager; wait 1; open DecorationOperationPanel; wait 2; tap delayButton; wait 2.5");
    }
    void OpenAlbumInSecondPlace()
    {
        RestoreAllBut(0);
        // The reward is marked as taken, because a finished place without it would bring up the
        // party at the start and cover the album.
        model.SetTargetAreaGetReward(1, true);
        game.Start();
        Play("until MapTopPanelManager; wait 1; open DecorationViewPanel; until DecorationViewPanel/closeBtn; wait 1");
        // Only the operating area moves on while the album stays open, so the tests begin with the
        // album over the second place.
        model.SetDecorationOperatingAreaID(2);
        Play("wait 1");
    }
    PlayerDataComponent& Player() { return GameManager::PlayerData(); }
    DecorationModel& model = DecorationModel::Instance();
};

} // namespace

TEST_F(RestoringTest, stars_and_things_change_hands_in_one_step)
{
    const int cost = model.GetTargetDecorationItem(1, 0)->Cost, stars = Player().StarNum();
    EXPECT_FALSE(model.Restore(1, {0, 1, 2, 3, 4, 5, 6, 7})) << "there are not enough stars for all";
    // A refused purchase takes nothing, not even for the things that the stars would have covered.
    EXPECT_EQ(Player().StarNum(), stars);
    EXPECT_TRUE(model.Restore(1, {0}));
    EXPECT_FALSE(model.Restore(1, {0})) << "nothing is paid twice";
    // One cost is missing after two requests for the same thing, so the refused second one was
    // free.
    EXPECT_EQ(Player().StarNum(), stars - cost);
    EXPECT_EQ(model.GetTargetAreaFinishedDecorationCount(1), 1);
}

TEST_F(RestoringTest, a_new_player_is_led_to_the_first_thing)
{
    game.Start();
    // Read before the guide leads to the purchase, as the number to compare with later.
    const int stars = Player().StarNum();
    Play("until MapTopPanelManager; wait 2; tap Help_Btn; until StoryPanel; wait 1; tap Skip_Btn");
    Play("until FingerGuideMenu; wait 1");
    // The window becomes narrow and tall while the guide points at the button, so the layout has
    // to adapt before the tap.
    Window::Get().Resize(270, 640);
    Wait(0.1f);
    const auto& thing = *GameManager::UI().GetUIForm<DecorationOperationPanel>()->CheapestUnlockBtn();
    // Noted after the resize and compared just after the tap, so a jump of the place at the moment
    // of purchase would be noticed.
    const float height = thing.WorldPosition().y;
    Play("tap delayButton; wait 0.1");
    EXPECT_NEAR(thing.WorldPosition().y, height, 0.01f) << "the phone was folded";
    EXPECT_LT(Player().StarNum(), stars);
    // The model counts the thing 0.1 seconds after the tap, so a game that ends during the
    // animation loses nothing.
    EXPECT_EQ(model.GetOperatingAreaFinishDecortionCount(), 1) << "before anything of it is seen";
    Play("wait 10");
    EXPECT_FALSE(GameManager::UI().IsShown("FingerGuideMenu"));
    Play("tap closeBtn; gone DecorationOperationPanel");
}

TEST_F(RestoringTest, a_screen_that_comes_over_the_place_meanwhile_holds_nobody_there)
{
    game.Start();
    Play("until MapTopPanelManager; wait 2; tap Help_Btn; until StoryPanel; wait 1; tap Skip_Btn");
    // The other screen opens 0.1 seconds after the purchase, while the thing is still becoming
    // new. The close button has to work again afterwards.
    Play("until FingerGuideMenu; wait 1; tap delayButton; wait 0.1; open CalendarChallengeMenu");
    Play("until CalendarChallengeMenu; wait 1; back; until DecorationOperationPanel; wait 2");
    Play("tap closeBtn; gone DecorationOperationPanel");
}

// Their popup leads into a level. The story would begin behind it, and leave the home as near as it had brought it.
TEST_F(RestoringTest, nobody_leaves_for_stars_when_a_story_is_about_to_begin)
{
    RestoreUntilStory();
    // Press reports whether the button took the finger: refused while the story is due, accepted
    // again once it is over.
    EXPECT_FALSE(Finger::Press("DecorationOperationPanel/showEarnMoreStarBtn"));
    Play("until StoryPanel; wait 1; tap Skip_Btn; gone StoryPanel; wait 1");
    EXPECT_TRUE(Finger::Press("DecorationOperationPanel/showEarnMoreStarBtn"));
}

// "X" rests by then, and "Skip" comes down over it.
TEST_F(RestoringTest, a_story_is_not_skipped_by_who_wants_to_leave_as_it_begins)
{
    RestoreUntilStory();
    // The spot is remembered as coordinates, because the later tap has to hit whatever lies there
    // by then, not the close button by name.
    const Vec2 wayOut = Finger::MiddleOf(*engine.scene.Find("DecorationOperationPanel")->FindBelow("closeBtn"));
    Play("until StoryPanel; wait 0.5");
    Finger::Tap(wayOut);
    // Long enough for the story to have gone if that tap had skipped it.
    Wait(2);
    EXPECT_TRUE(GameManager::UI().IsShown("StoryPanel"));
}

// All at once, and without its other stories.
TEST_F(RestoringTest, no_place_is_restored_by_a_finger_that_tapped_through_its_story)
{
    constexpr int Stars = 100;
    // Only the difference is added, so the player has exactly 100: someone with 30 would get 70.
    Player().AddItemNum(TotalItemData::Star, Stars - Player().StarNum());
    game.Start();
    Play("until MapTopPanelManager; wait 1; area 3 0; wait 1; open DecorationOperationPanel; until StoryPanel; wait 1; "
         "tap Skip_Btn; gone StoryPanel; tap completeAllBtn; wait 0.2");
    // The tap came right after the story had gone and has to be ignored, so not one star is
    // missing.
    EXPECT_EQ(Player().StarNum(), Stars);
    // About 0.8 seconds after the first tap, the same button has to work.
    Play("wait 0.6; tap completeAllBtn; wait 0.2");
    EXPECT_LT(Player().StarNum(), Stars);
}

TEST_F(RestoringTest, a_thing_that_never_comes_holds_nobody)
{
    game.Start();
    Play("until MapTopPanelManager; wait 2; tap Help_Btn; until StoryPanel; wait 1; tap Skip_Btn");
    Play("until FingerGuideMenu; wait 1; tap delayButton; wait 0.1");
    // The area goes while it is making the thing new, so its report that the thing is done can no
    // longer be relied on.
    GameManager::UI().GetUIForm<MapDecorationBGPanel>()->GetBelow<IDecorationArea>()->ThisObject().Destroy();
    // The panel has to release its close button by itself within these 18 seconds.
    Play("wait 18; tap closeBtn; gone DecorationOperationPanel");
}

TEST_F(RestoringTest, the_last_thing_brings_the_party_the_chest_and_the_next_place)
{
    RestoreAllBut(2);
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    PlayerBehaviorModel::Instance().RecordHelpSecondGuide();
    game.Start();
    Play("until MapTopPanelManager; wait 1; open DecorationOperationPanel; wait 2; tap completeAllBtn");
    Play("until DecorationAreaCompleteMenu; wait 1");
    // Read while the menu is up but before the tap, so that only the reward of the place is
    // measured.
    const int coins = Player().CoinNum();
    Play("tap DecorationAreaCompleteMenu/bgButton; wait 0.1");
    // The 105 coins are credited within 0.1 seconds of the tap, well before a chest could be
    // opened.
    EXPECT_EQ(Player().CoinNum(), coins + 105) << "whatever becomes of the chest";
    EXPECT_TRUE(model.GetTargetAreaGetReward(1));

    // Rewards are released by hand so that the script can go on to the album without playing
    // through the chest.
    RewardManager::Instance().OnRelease();
    Play("wait 1; open DecorationViewPanel; until DecorationViewPanel; wait 0.2; back; wait 0.2");
    // The back key came while the album was moving on to the next place, and has to be refused.
    EXPECT_TRUE(GameManager::UI().IsShown("DecorationViewPanel")) << "the album is busy";
    // Until the change is complete, the next area is noted apart from the progress itself, so that
    // it can be made up for at the next start.
    EXPECT_EQ(model.GetTryToOverrideDecorationAreaID(), 2) << "should the game end now";
    Play("until DecorationViewPanel/closeBtn; wait 1; back; gone DecorationViewPanel");
    EXPECT_EQ(model.Data.DecorationAreaID, 2);
    // The value -1 means that no change is pending. It is back once DecorationAreaID has taken
    // over the 2.
    EXPECT_EQ(model.GetTryToOverrideDecorationAreaID(), -1);
}

TEST_F(RestoringTest, who_taps_twice_at_the_party_does_not_leave_its_chest_behind)
{
    RestoreAllBut(0);
    game.Start();
    Play("until DecorationAreaCompleteMenu; wait 1; tap DecorationAreaCompleteMenu/bgButton");
    const SceneObject& nextLevel = *GameManager::UI().GetUIForm("MapTopPanelManager")->FindBelow("Level_Btn");
    bool isTapped = false;
    EXPECT_TRUE(WaitUntil([&] {
        // No second tap is made. Each poll asks whether a finger would reach the level button, and
        // the |= keeps one positive answer from being lost, up to the moment the chest has its
        // stage.
        isTapped |= Finger::Reaches(nextLevel);
        return RewardManager::HasStage();
    }));
    EXPECT_FALSE(isTapped);
}

TEST_F(RestoringTest, who_is_quick_sees_the_last_things_become_new_before_the_party)
{
    RestoreAllBut(2);
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    PlayerBehaviorModel::Instance().RecordHelpSecondGuide();
    game.Start();
    // The button is tapped almost as soon as it appears, not after the two seconds that other
    // tests allow.
    Play("until MapTopPanelManager; wait 1; open DecorationOperationPanel; until completeAllBtn; wait 0.2");
    Play("tap completeAllBtn; wait 2.5");
    // After 2.5 seconds the things are still becoming new, so the party has to wait for them.
    EXPECT_FALSE(GameManager::UI().IsShown("DecorationAreaCompleteMenu"));
    Play("until DecorationAreaCompleteMenu");
}

// Two taps at once may open the album and something else, which covers it.
TEST_F(RestoringTest, a_screen_that_comes_over_the_album_holds_nobody_there)
{
    // One script is used for three moments, so the album is covered and uncovered in the same way
    // each time.
    constexpr std::string_view Cover = "open CalendarChallengeMenu; until CalendarChallengeMenu; wait 1; back; wait 1";
    RestoreAllBut(0);
    model.SetTargetAreaGetReward(1, true);
    game.Start();
    Play("until MapTopPanelManager; wait 1; open DecorationViewPanel; until DecorationViewPanel");
    Play("wait 2.7"); // it scrolls
    Play(Cover);
    Play("until DecorationViewPanel/closeBtn; wait 1");
    EXPECT_EQ(model.Data.DecorationAreaID, 2);
    // First the way to area 2 is covered, then a visit to area 1. Both times the album has to
    // recover enough for the next step.
    for (const bool isVisit : {false, true}) {
        GameManager::UI().GetUIForm<DecorationViewPanel>()->GoTo(isVisit ? 1 : 2, isVisit);
        Play(Cover);
    }
    Play("back; gone DecorationViewPanel");
    // The interrupted visit must not leave area 1 behind as the operating area.
    EXPECT_EQ(model.GetDecorationOperatingAreaIDByNoAlter(), 2) << "a visit that never began";
}

TEST_F(RestoringTest, trying_again_fetches_the_next_place_once_there_is_a_line)
{
    Play("offline");
    OpenAlbumInSecondPlace();
    // The first retry is made while still offline and has to end in the same panel again. Only the
    // second one has a line.
    Play("tap DownloadBtn; until DownloadFailPanel; tap Retry_Btn; wait 1; until DownloadFailPanel; online");
    // Puts the last known state back to no connection, so the retry has to make an attempt and not
    // give up because of that state.
    Network::Get().Report(false); // nobody has answered since it is back
    Play("tap Retry_Btn; until DecorationOperationPanel");
}

TEST_F(RestoringTest, a_visit_begins_when_its_place_is_there)
{
    OpenAlbumInSecondPlace();
    // Set just before the visit begins and reset 0.1 seconds later: the load that has started
    // keeps its delay, and what is asked for afterwards comes at once.
    ResourceManager::Lateness = 12; // a very slow phone
    GameManager::UI().GetUIForm<DecorationViewPanel>()->GoTo(1, true);
    Play("wait 0.1");
    ResourceManager::Lateness = 0;
    // That makes 11.1 seconds since the visit was asked for, less than the 12 of the delay, so the
    // panel may not be there yet.
    Play("wait 11");
    EXPECT_FALSE(GameManager::UI().IsShown("DecorationViewFinishedAreaPanel")) << "over another place";
    Play("until DecorationViewFinishedAreaPanel");
    EXPECT_TRUE(MapDecorationBGPanel::IsOperatingAreaShown());
}

TEST_F(RestoringTest, a_place_that_cannot_be_visited_holds_nobody_in_the_album)
{
    OpenAlbumInSecondPlace();
    // The first place is broken only after the album has opened over the second, so the visit is
    // the step that fails.
    AddLayout("DecorationArea_1", "<Nonsense/>");
    auto* album = GameManager::UI().GetUIForm<DecorationViewPanel>();
    album->GoTo(1, true);
    Play("wait 2");
    // The failed visit must leave the album able to take the next request.
    album->GoTo(2, false);
    Play("until DecorationOperationPanel");
}

TEST_F(RestoringTest, after_a_visit_prices_wait_for_their_own_place)
{
    // These come on top of the stars left over from the first place, and have to pay for
    // everything in the second at the end.
    Player().AddItemNum(TotalItemData::Star, 200);
    OpenAlbumInSecondPlace();
    Play("back; gone DecorationViewPanel; open DecorationOperationPanel; until StoryPanel; wait 1; tap Skip_Btn; wait "
         "2");
    const auto& panel = *GameManager::UI().GetUIForm<DecorationOperationPanel>();
    // The position of the button in its own place, to be compared after the visit to the other
    // one.
    const Vec3 place = panel.CheapestUnlockBtn()->WorldPosition();
    Play("tap chooseChapterBtn; until DecorationViewPanel; wait 1");
    GameManager::UI().GetUIForm<DecorationViewPanel>()->GoTo(1, true);
    Play("until DecorationViewFinishedAreaPanel; wait 1");
    ResourceManager::Lateness = 3; // a slow phone
    Play("back; gone DecorationViewFinishedAreaPanel; wait 0.5; back; gone DecorationViewPanel");
    // The pointer is null as long as the panel has no buttons out, so this waits for the prices to
    // return.
    EXPECT_TRUE(WaitUntil([&] { return panel.CheapestUnlockBtn(); }));
    ResourceManager::Lateness = 0;
    // Checked as soon as a button exists: were the first place still on view, the prices would lie
    // over the wrong things.
    EXPECT_TRUE(MapDecorationBGPanel::IsOperatingAreaShown());
    EXPECT_EQ(panel.CheapestUnlockBtn()->WorldPosition(), place);
    Play("wait 1; tap completeAllBtn; until DecorationAreaCompleteMenu");
}

// A result had opened over the place, and led into a level.
TEST_F(RestoringTest, a_party_that_never_had_its_turn_comes_on_the_map)
{
    RestoreAllBut(2);
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    PlayerBehaviorModel::Instance().RecordHelpSecondGuide();
    game.Start();
    Play("until MapTopPanelManager; wait 1; open DecorationOperationPanel; wait 2");
    // A process under way blocks the party, as an open result screen would.
    GameManager::Process().Register("Result", 100, nullptr);
    GameManager::Process().ExecuteProcess();
    Play("tap completeAllBtn; wait 8");
    // Eight seconds are more than the last two things need, so the party is being held back and is
    // not merely late.
    EXPECT_FALSE(GameManager::UI().IsShown("DecorationAreaCompleteMenu"));
    GameManager::Process().UnregisterAll();
    GameManager::UI().HideUIForm("DecorationOperationPanel");
    // The panel that missed its turn is hidden by now, so the check on arrival at the map has to
    // bring the party.
    Play("arrival CheckDecorationAreaCompleteReward; until DecorationAreaCompleteMenu");
}

TEST_F(RestoringTest, a_button_stays_on_its_thing_when_the_phone_is_folded)
{
    RestoreAllBut(7);
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    PlayerBehaviorModel::Instance().RecordHelpSecondGuide();
    game.Start();
    Play("until MapTopPanelManager; wait 1; open DecorationOperationPanel; wait 2");
    auto& panel = *GameManager::UI().GetUIForm<DecorationOperationPanel>();
    Window::Get().Resize(270, 640);
    Wait(0.1f);
    // The position after the resize is compared with the one RefreshDisplay works out anew. If
    // they are equal, the button had already followed its thing.
    const Vec3 place = panel.CheapestUnlockBtn()->WorldPosition();
    panel.RefreshDisplay();
    EXPECT_EQ(panel.CheapestUnlockBtn()->WorldPosition(), place);
}

TEST_F(RestoringTest, a_party_that_was_cut_short_is_made_up_for)
{
    // Set before the start, because a next place that could be fetched might change what follows
    // the party.
    Play("offline"); // no other place can be begun before it
    RestoreAllBut(0);
    game.Start();
    // The back key cuts the party short, and 0.1 seconds later the reward is recorded and the
    // animation flag is down.
    Play("until DecorationAreaCompleteMenu; wait 1; back; wait 0.1");
    EXPECT_TRUE(model.GetTargetAreaGetReward(1));
    EXPECT_FALSE(model.inAreaCompleteAnim);
}

TEST_F(RestoringTest, a_way_that_was_cut_short_is_open_at_the_next_start)
{
    RestoreAllBut(0);
    // Together these two lines make the state of a game that ended between the reward and the
    // arrival: the reward is taken, area 2 is noted, and progress still stands at 1.
    model.SetTargetAreaGetReward(1, true);
    model.SetTryToOverrideDecorationAreaID(2);
    game.Start();
    EXPECT_TRUE(WaitUntil([this] { return model.Data.DecorationAreaID == 2; }));
}

TEST_F(RestoringTest, a_way_that_was_cut_short_leads_nobody_past_a_place_of_another_phone)
{
    model.SetTryToOverrideDecorationAreaID(2);
    // The model's own data is read back as if it came from a server. ReadServiceData returns a
    // function, which is called right here.
    model.ReadServiceData(model.GetNeedSaveToServiceDictAllModelVersion())();
    game.Start();
    Play("until MapTopPanelManager; wait 1");
    // The noted area 2 has to give way to the data just read, so progress stays at 1.
    EXPECT_EQ(model.Data.DecorationAreaID, 1);
}

TEST_F(RestoringTest, two_chapters_may_change_places)
{
    // Without the exchange each number stands for itself. With it 9 gives 11 and 11 gives 9, while
    // 10 between them is untouched.
    EXPECT_EQ(model.GetAlteredDecorationAreaID(9), 9);
    model.Data.exchangeArea_9_11 = true;
    EXPECT_EQ(model.GetAlteredDecorationAreaID(9), 11);
    EXPECT_EQ(model.GetAlteredDecorationAreaID(10), 10);
    EXPECT_EQ(model.GetAlteredDecorationAreaID(11), 9);
    // A number past the end is cut down to LastChapter, not stored as it is.
    model.SetDecorationAreaID(85);
    EXPECT_EQ(model.Data.DecorationAreaID, DecorationModel::LastChapter);
    EXPECT_TRUE(model.Data.areaSequenceIsPermenant);
    log.Said();
}

// Scenes and postcards tell which chapter brings them.
TEST_F(RestoringTest, the_album_numbers_places_in_the_order_in_which_the_player_meets_them)
{
    model.Data.exchangeArea_9_11 = true;
    model.SetDecorationAreaID(11);
    game.Start();
    Play("until MapTopPanelManager; wait 1; open DecorationViewPanel; until DecorationViewPanel; wait 1");
    std::vector<std::string> numbers;
    for (const DecorationPanel* page :
         GameManager::UI().GetUIForm("DecorationViewPanel")->GetAllBelow<DecorationPanel>())
        numbers.push_back(page->FindBelow("numberText")->Get<Text>()->GetText());
    // A superset is asked for because the album may have more pages, and the order in which they
    // are found does not matter.
    EXPECT_THAT(numbers, testing::IsSupersetOf({"12", "11", "10"}));
}

TEST_F(RestoringTest, once_the_last_place_is_done_stars_promise_no_more_repairs)
{
    // The reward of the last chapter alone decides this: the earlier ones are not marked here.
    model.SetTargetAreaGetReward(DecorationModel::LastChapter, true);
    GameManager::UI().ShowUIForm("EarnMoreStarPanel", nullptr, nullptr, -1);
    Play("until EarnMoreStarPanel; wait 0.5");
    EXPECT_EQ(GameManager::UI().GetUIForm("EarnMoreStarPanel")->FindBelow("useText")->Get<Text>()->GetText(),
              "More places soon");
}
