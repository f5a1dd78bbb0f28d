/*
 * Checks the way from launch to map, into a level and back, and what plays on arrival. The stages
 * go from ProcedureExecuteProcess, where due steps play one after another, to ProcedureMap and
 * ProcedureGame. Tests put their own steps into ArrivalStep::All, go round with GoToMap and
 * PlayLevel, and read from played what came and in which order. Others slow down loading with
 * ResourceManager::Lateness, break layouts or tap at awkward moments, to see that the player
 * reaches the map and loses nothing.
 */
#include "engine/render/Image.h"
#include "engine/scene/Layout.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/Introductions.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureExecuteProcess.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/model/difficulty/DdaStreakInjector.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"
#include "tests/game/ui/TracedForm.h"

#include <set>

namespace {

// Each test begins before the launch, so that it can register steps, break layouts or set the
// level first.
class GameFlowTest : public GameUnderTest {
protected:
    GameFlowTest()
    {
        // An empty form takes the place of the level's panel, so tests can enter a level without
        // dealing one.
        AddLayout("PlinketPanel", R"(<CenterForm stretch="0"/>)");
        Introductions::Instance().Arrive(100); // no event is new
    }

    // Takes the place of a feature's own step in the order; one that no feature has comes after a level in any case.
    static Registration Add(ProcessType type, Action play, std::function<bool()> isDue = nullptr,
                            std::function<bool()> isOwed = nullptr)
    {
        // A known step is copied, so it keeps its place and its rank; only what it does and when
        // it is due are replaced.
        const ArrivalStep* known = ArrivalStep::Find(type);
        ArrivalStep step = known ? *known : ArrivalStep{.afterLevel = 97};
        step.play = std::move(play);
        // The feature's own condition must not decide here. A step without isDue counts as due.
        step.isDue = nullptr;
        if (isDue)
            step.isDue = [isDue](ProcedureSkipType) { return isDue(); };
        // isOwed marks a prize that waits for the player, while isDue is for whatever merely may
        // come now.
        step.isOwed = std::move(isOwed);
        step.settle = nullptr;
        step.holdsOffTaps = nullptr;
        // The caller keeps the Registration for as long as the step is to stand in, hence the
        // locals that are never read.
        return ArrivalStep::All.Add(static_cast<int>(type), ToText(type), std::move(step));
    }
    // Notes when it plays and ends when it is told to.
    Registration Step(
        ProcessType type, std::function<bool()> isDue = [] { return true; })
    {
        // The step holds this, so its registration must not outlive the fixture; a local of the
        // test goes first.
        return Add(
            type, [this, type] { played += ToText(type) + " "; }, std::move(isDue));
    }
    // Ends the steps one by one until none is left, with a short wait so that the next can begin
    // and note itself. The limit turns an endless queue into a failure that names the step. A
    // failed assertion leaves only this helper, and the test goes on.
    void EndAll()
    {
        for (int steps = 0; GameManager::Process().Count() > 0; ++steps) {
            ASSERT_LT(steps, 1000) << GameManager::Process().CurrentProcessName();
            GameManager::Process().EndProcess(GameManager::Process().CurrentProcessName());
            Wait(0.05f);
        }
    }
    static std::string Stage() { return std::string(GameManager::Procedure().CurrentProcedure()->ProcedureName()); }
    bool Reaches(const std::string& stage)
    {
        return WaitUntil([stage] { return Stage() == stage; });
    }
    // Launches the game and goes as far as the map, ending each step on arrival.
    void StartAndEndAll()
    {
        PlayerBehaviorModel::Instance().RecordHelpFirstGuide(); // nobody leads the player home
        game.Start();
        Wait(0.1f);
        ASSERT_TRUE(Reaches("ProcedureExecuteProcess")) << Stage();
        // Gives the steps time to be queued. EndAll returns at once when it finds none.
        Wait(0.5f);
        EndAll();
        ASSERT_TRUE(Reaches("ProcedureMap")) << Stage();
    }
    // Forgets what the launch has played, so that later checks see only what comes after a level.
    void GoToMap()
    {
        StartAndEndAll();
        played.clear();
        log.Said();
    }
    // Enters a level and leaves it at once, without playing it. It stops with the arrival steps
    // under way, so the test decides when they end.
    void PlayLevel()
    {
        ASSERT_TRUE(WaitUntil([] { return !GameManager::UI().IsOpening(); })); // else the tap does not count
        Play("tap Level_Btn; until PlinketPanel");
        ProcedureUtil::ProcedureGameToMap();
        ASSERT_TRUE(Reaches("ProcedureExecuteProcess")) << Stage();
        Wait(1.5f); // the level button's number comes first
    }

    // The names of the steps in the order in which they began, each followed by a space; that is
    // why expected texts end in one.
    std::string played;
};

TEST_F(GameFlowTest, leads_from_the_launch_to_the_map_and_through_a_level_back)
{
    GoToMap();
    EXPECT_TRUE(GameManager::UI().IsShown("MapTopPanelManager"));
    PlayLevel();
    ASSERT_TRUE(Reaches("ProcedureMap"));
    EXPECT_TRUE(GameManager::UI().IsShown("MapTopPanelManager"));
    EXPECT_FALSE(GameManager::UI().IsShown("PlinketPanel"));
}

TEST_F(GameFlowTest, no_frame_is_black_between_the_splash_and_the_map)
{
    game.Start();
    // The script returns as soon as the splash is gone, so the map must have been there before. A
    // wait in between would hide a black moment.
    Play("until SplashLoadingMenuManager; gone SplashLoadingMenuManager");
    EXPECT_TRUE(GameManager::UI().IsShown("MapTopPanelManager"));
}

TEST_F(GameFlowTest, no_frame_is_black_between_a_level_and_the_map)
{
    GoToMap();
    Play("tap Level_Btn; until PlinketPanel");
    ProcedureUtil::ProcedureGameToMap();
    Play("gone PlinketPanel");
    EXPECT_TRUE(GameManager::UI().IsShown("MapTopPanelManager"));
}

TEST_F(GameFlowTest, no_frame_is_black_when_a_level_begins_again)
{
    GoToMap();
    Play("tap Level_Btn; until PlinketPanel; wait 1");
    const Image& scene = *GameManager::UI().GetUIForm("MapMainBGPanel")->FindBelow("BG_Image")->Get<Image>();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::GameToGame));
    // Looks at every single frame, since a picture that is missing for only one of them would slip
    // through a longer wait.
    for (int frame = 0; frame < 60; ++frame) {
        Wait(FrameLength);
        EXPECT_TRUE(scene.IsActiveInTree() && scene.Alpha() == 1) << frame;
    }
    EXPECT_TRUE(GameManager::UI().IsShown("PlinketPanel"));
}

TEST_F(GameFlowTest, whatever_is_missing_the_player_reaches_the_map)
{
    AddLayout("SplashLoadingMenuManager", "<Nonsense/>");
    AddLayout("MapDecorationBGPanel", "<Nonsense/>");
    // A condition that throws must cost only its own step and not the way to the map.
    Registration broken = Step(ProcessType::WelcomeBack, []() -> bool { throw std::runtime_error("no table"); });
    GoToMap();
    EXPECT_TRUE(GameManager::UI().IsShown("MapTopPanelManager"));
}

TEST_F(GameFlowTest, on_a_slow_phone_the_map_waits_for_its_home)
{
    ResourceManager::Lateness = 3;
    game.Start();
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MapTopPanelManager"); }));
    ASSERT_TRUE(GameManager::UI().IsShown("MapDecorationBGPanel"));
    const auto pictures = [] {
        return GameManager::UI().GetUIForm("MapDecorationBGPanel")->GetAllBelow<Image>().size();
    };
    // Counted at the first sight of the map. If the home had come in half loaded, more pictures
    // would be there ten seconds later.
    const size_t atFirst = pictures();
    Wait(10);
    ResourceManager::Lateness = 0;
    EXPECT_EQ(pictures(), atFirst);
}

TEST_F(GameFlowTest, a_home_that_comes_long_after_its_map_is_seen_all_the_same)
{
    ResourceManager::Lateness = 25;
    game.Start();
    // With loading this slow the map must not wait for its home: it comes up alone, and the home
    // follows once its loading is through.
    for (int seconds = 0; seconds < 90 && !GameManager::UI().IsShown("MapTopPanelManager"); ++seconds)
        Wait(1);
    ResourceManager::Lateness = 0;
    EXPECT_TRUE(GameManager::UI().IsShown("MapTopPanelManager"));
    EXPECT_FALSE(GameManager::UI().IsShown("MapDecorationBGPanel"));
    Wait(25);
    Play("until MapDecorationBGPanel");
}

TEST_F(GameFlowTest, without_its_map_the_game_goes_on_until_it_is_back)
{
    // Kept so that the real layout can be put back later in the test.
    const std::string map = engine.assets.LoadText(AssetKind::Layout, "MapTopPanelManager");
    AddLayout("MapTopPanelManager", "<Nonsense/>");
    GoToMap();
    Play("until MapStandIn; tap Level_Btn; until PlinketPanel");
    ProcedureUtil::ProcedureGameToMap();
    Play("until MapStandIn");
    AddLayout("MapTopPanelManager", map);
    // Without this the broken layout read before could go on being used.
    ForgetLayouts();
    Play("wait 10; until MapTopPanelManager; gone MapStandIn; tap Level_Btn; until PlinketPanel");
    log.Said();
}

TEST_F(GameFlowTest, things_happen_in_their_order_and_only_one_feature_offers_itself)
{
    GoToMap();
    // Registered in a mixed order on purpose. Two of them do not play: ShowTilePassStartMenu is
    // not due, and ShowRate has to wait because only one feature may offer itself.
    const Registration steps[] = {
        Step(ProcessType::ShowRate),           Step(ProcessType::PersonRankFinish),
        Step(ProcessType::EntranceFlyObjects), Step(ProcessType::ShowTilePassStartMenu, [] {
                                      return false; }),
        Step(ProcessType::ShowObjectiveGuide), Step(ProcessType::ShowGameToMapReward)};
    PlayLevel();
    EndAll();
    EXPECT_EQ(played, "ShowGameToMapReward EntranceFlyObjects ShowObjectiveGuide PersonRankFinish ");
}

TEST_F(GameFlowTest, the_lower_rank_offers_itself)
{
    GoToMap();
    // Both are due and ShowRate is registered first, so only the rank can decide for the other.
    const Registration steps[] = {Step(ProcessType::ShowRate), Step(ProcessType::ShowCardSetStartPanel)};
    PlayLevel();
    EndAll();
    EXPECT_EQ(played, "ShowCardSetStartPanel ");
}

TEST_F(GameFlowTest, after_a_start_comes_one_invitation)
{
    // The winner stands in the middle of the list, so neither the first nor the last registered
    // wins by its place.
    const Registration steps[] = {Step(ProcessType::ShowPkGame), Step(ProcessType::ShowFarmSudokuStartPanel),
                                  Step(ProcessType::ShowWorldCupStartPanel)};
    StartAndEndAll();
    EXPECT_EQ(played, "ShowFarmSudokuStartPanel ");
}

TEST_F(GameFlowTest, after_a_start_all_results_come_and_invitations_and_questions_wait)
{
    // After the start the two results play. ShowMergeEndProcess waits for the first level and
    // still comes before the invitation.
    const Registration steps[] = {Step(ProcessType::ShowFarmSudokuStartPanel), Step(ProcessType::PersonRankFinish),
                                  Step(ProcessType::ShowMergeEndProcess), Step(ProcessType::ShowTilePassEndProcess)};
    StartAndEndAll();
    EXPECT_EQ(played, "ShowTilePassEndProcess PersonRankFinish ");

    played.clear();
    PlayLevel();
    EndAll();
    EXPECT_EQ(played, "ShowMergeEndProcess ") << "before the invitations";
}

TEST_F(GameFlowTest, whose_prize_waits_is_invited_to_nothing_before)
{
    // A text of its own, since GoToMap clears played. It is declared before the steps that refer
    // to it and so outlives them.
    std::string seen;
    std::vector<Registration> steps;
    for (const ProcessType type : {ProcessType::ShowPkGame, ProcessType::ShowBalloonRiseRewardProcess})
        steps.push_back(Add(
            type, [&seen, type] { seen += ToText(type) + " "; }, nullptr,
            [type] { return type == ProcessType::ShowBalloonRiseRewardProcess; }));
    GoToMap();
    EXPECT_EQ(seen, "ShowBalloonRiseRewardProcess ");
}

TEST_F(GameFlowTest, a_prize_also_comes_offline_after_a_start_and_after_a_level)
{
    // The prize stays owed for the whole test, so it must come once after the start and once more
    // after the level.
    const Registration prize = Add(
        ProcessType::ShowBalloonRiseRewardProcess, [this] { played += "prize "; }, nullptr, [] { return true; });
    Play("offline");
    StartAndEndAll();
    EXPECT_EQ(played, "prize ");

    PlayLevel();
    EndAll();
    EXPECT_EQ(played, "prize prize ");
}

TEST_F(GameFlowTest, what_is_settled_before_its_turn_is_left_out)
{
    GoToMap();
    bool isRateDue = true;
    const Registration steps[] = {Step(ProcessType::ShowObjectiveGuide),
                                  Step(ProcessType::ShowRate, [&isRateDue] { return isRateDue; })};
    PlayLevel();
    // Changes while the first step is still playing and ShowRate is already waiting, so the
    // condition must be asked again when its turn comes.
    isRateDue = false;
    EndAll();
    EXPECT_EQ(played, "ShowObjectiveGuide ");
}

TEST_F(GameFlowTest, who_wants_to_play_on_is_not_held_up)
{
    GoToMap();
    const Registration rewards = Step(ProcessType::ShowGameToMapReward);
    int skipped = 0;
    // Stands in for the rewards that are flying and says that it has skipped them, counting how
    // often it is asked.
    const Registration skipping = GameToMapRewardInterrupt::SkipRewards.Answer([&] { return ++skipped > 0; });
    PlayLevel();
    EXPECT_EQ(played, "ShowGameToMapReward ");
    Play("tap Level_Btn; until PlinketPanel");
    EXPECT_EQ(skipped, 1);
    // The rewards step does not end by itself here, so an empty queue shows that the tap has
    // cleared it.
    EXPECT_EQ(GameManager::Process().Count(), 0);
}

// Else they would come with whatever is shown next.
TEST_F(GameFlowTest, who_goes_on_before_the_prizes_fly_is_spared_them)
{
    GoToMap();
    Play("tap Level_Btn; until PlinketPanel");
    const int coins = GameManager::PlayerData().CoinNum();
    // Earned in the level but not yet shown. Going on at once skips only the flight; the 20 coins
    // must still arrive.
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, 20);
    ProcedureUtil::ProcedureGameToMap();
    ASSERT_TRUE(Reaches("ProcedureExecuteProcess"));
    Play("tap Setting_Btn; until MapSettingMenuPanel");
    EXPECT_EQ(RewardManager::Instance().NeedGetRewardCount(), 0);
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 20);
}

TEST_F(GameFlowTest, a_tap_right_after_a_return_opens_nothing_below_what_is_due)
{
    GoToMap();
    for (const bool isAnythingDue : {true, false}) {
        SCOPED_TRACE(isAnythingDue);
        // Belongs to one pass of the loop, so the step of the first pass is gone before the second
        // registers its own.
        const Registration rate = Step(ProcessType::ShowRate, [isAnythingDue] { return isAnythingDue; });
        Play("tap Level_Btn; until PlinketPanel");
        ProcedureUtil::ProcedureGameToMap();
        ASSERT_TRUE(Reaches("ProcedureExecuteProcess"));
        // The tap comes before it is known what is due. With a step due it must open nothing; with
        // none it must not be lost, and the settings open a moment later.
        Play("tap Setting_Btn; wait 1.5");
        EXPECT_EQ(played, isAnythingDue ? "ShowRate " : "");
        EXPECT_EQ(GameManager::UI().IsShown("MapSettingMenuPanel"), !isAnythingDue);
        played.clear();
        EndAll();
        ASSERT_TRUE(Reaches("ProcedureMap"));
    }
}

TEST_F(GameFlowTest, after_a_start_a_tap_opens_nothing_while_more_is_to_come)
{
    const Registration prize = Step(ProcessType::WelcomeBack);
    // GoToMap would end the step, so the launch is done by hand and the step stays on.
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    game.Start();
    ASSERT_TRUE(WaitUntil([this] { return !played.empty(); }));
    Play("wait 1.5; tap Setting_Btn; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("MapSettingMenuPanel"));
    EndAll();
    ASSERT_TRUE(Reaches("ProcedureMap"));
    // The same tap works once all is over, so it was held off before and not missed.
    Play("tap Setting_Btn; until MapSettingMenuPanel");
}

TEST_F(GameFlowTest, a_step_without_an_end_keeps_nobody_from_the_map)
{
    // Both note that they play and are never told to end. A first tap may be swallowed, but one
    // about six seconds later must get through, after a start as well as after a level.
    const Registration endless[] = {Step(ProcessType::WelcomeBack), Step(ProcessType::ShowObjectiveGuide)};
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    game.Start();
    ASSERT_TRUE(WaitUntil([this] { return !played.empty(); }));
    Play("wait 2; tap Setting_Btn; wait 6; tap Setting_Btn; until MapSettingMenuPanel");
    GameManager::UI().HideUIForm("MapSettingMenuPanel");
    PlayLevel();
    Play("tap Setting_Btn; wait 1; tap Level_Btn; wait 6; tap Level_Btn; until PlinketPanel");
}

TEST_F(GameFlowTest, the_first_tap_hurries_what_comes_before_an_offer_and_does_nothing_else)
{
    GoToMap();
    // Flies for four seconds and then ends itself, like prizes on their way.
    const auto fly = [] {
        GameManager::Task().AddDelayTriggerTask(
            4, [] { GameManager::Process().EndProcess(ProcessType::ShowGameToMapReward); });
    };
    const auto offer = [] { GameManager::Process().ShowUIForm(ProcessType::ShowRate, "EvaluationMenu"); };
    const Registration steps[] = {Add(ProcessType::ShowGameToMapReward, fly), Add(ProcessType::ShowRate, offer)};
    PlayLevel();
    // Measured in real time, because the tap may speed up the game's own clock. Four seconds of
    // flight must be over in less than two.
    const double tapped = engine.clock.RealTime();
    Finger::Tap(GameManager::UI().GetUIForm<MapTopPanelManager>()->LevelBtn());
    Play("until EvaluationMenu; wait 0.05");
    EXPECT_LT(engine.clock.RealTime() - tapped, 2);
    EXPECT_EQ(Stage(), "ProcedureExecuteProcess") << "no level has begun";
    // The hurry must end with the flight, else the offer would run at the same speed.
    EXPECT_EQ(engine.clock.Scale(), 1) << "an offer takes its time";
    Play("back; gone EvaluationMenu");
    ASSERT_TRUE(Reaches("ProcedureMap"));
}

TEST_F(GameFlowTest, no_popup_of_the_map_follows_into_a_level)
{
    GoToMap();
    // Due, so it would play if the tap on the level button did not come first.
    const Registration rate = Step(ProcessType::ShowRate);
    Play("tap Level_Btn; until PlinketPanel");
    ProcedureUtil::ProcedureGameToMap();
    ASSERT_TRUE(Reaches("ProcedureExecuteProcess"));
    Play("tap Level_Btn; until PlinketPanel; wait 1"); // before anything was registered
    EXPECT_EQ(played, "");
    EXPECT_EQ(Stage(), "ProcedureGame");
}

TEST_F(GameFlowTest, what_waits_behind_an_event_is_not_used_up_when_its_button_leads_into_a_level)
{
    GameManager::PlayerData().SetNowLevel(41);
    LegacyRegistrar::SparesPopups = true;
    GoToMap();
    // Shows a real menu, whose play button leads straight into a level while another step is still
    // waiting behind it.
    const auto welcome = [] {
        GameManager::Process().ShowUIForm(ProcessType::ShowGameToMapReward, "PersonRankWelcomeMenu");
    };
    const Registration steps[] = {Add(ProcessType::ShowGameToMapReward, welcome),
                                  Step(ProcessType::ShowObjectiveGuide)};
    PlayLevel();
    Play("until PersonRankWelcomeMenu; wait 1; tap PersonRankWelcomeMenu/playButton; until PlinketPanel");
    // The waiting step must not have played on the way, so that it is still there for the next
    // return.
    EXPECT_EQ(played, "");
}

TEST_F(GameFlowTest, what_comes_late_over_the_map_is_not_taken_away_by_a_level)
{
    GoToMap();
    ResourceManager::Lateness = 1; // a slow phone
    GameManager::UI().ShowUIForm("EvaluationMenu");
    // The tap comes while the menu is still loading. The menu was asked for first, so it must come
    // up and the level must not begin.
    Play("wait 0.2; tap Level_Btn; until EvaluationMenu; wait 1.5");
    EXPECT_TRUE(GameManager::UI().IsShown("EvaluationMenu"));
    GameManager::UI().HideUIForm("EvaluationMenu");
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::ChestRewardPanel, {{TotalItemData::Coin, 5}});
    Play("wait 0.2; tap Level_Btn; wait 1.5");
    ResourceManager::Lateness = 0;
    EXPECT_TRUE(RewardManager::Instance().GetRewardPanel());
    EXPECT_EQ(Stage(), "ProcedureMap");

    // Clears away the reward panel before the second half.
    RewardManager::Instance().OnRelease();
    DelayButton& levelButton = GameManager::UI().GetUIForm<MapTopPanelManager>()->LevelBtn().LevelBtn();
    // Clicks the button itself, so that a form coming up cannot catch the tap. The callbacks below
    // call it at the moment when the form or panel has just been made.
    const auto tapAMomentBefore = [&levelButton] { levelButton.Click(); };
    GameManager::UI().ShowUIForm("EvaluationMenu", [&](UIForm&) { tapAMomentBefore(); });
    Play("until EvaluationMenu; wait 1.5; back; gone EvaluationMenu");
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::ChestRewardPanel, {{TotalItemData::Coin, 5}},
                                                 {.onCreatePanelSuccess = tapAMomentBefore});
    Play("until ChestRewardPanel; wait 1.5");
    EXPECT_TRUE(RewardManager::Instance().GetRewardPanel());
    EXPECT_EQ(Stage(), "ProcedureMap");
}

TEST_F(GameFlowTest, an_invitation_that_comes_up_where_the_level_button_lies_is_seen)
{
    GameManager::PlayerData().SetNowLevel(101);
    LegacyRegistrar::SparesPopups = true;
    GoToMap();
    // Taken while the button is free. Later taps go to this place, and so to whatever lies over it
    // by then.
    const Vec2 place = Finger::MiddleOf(GameManager::UI().GetUIForm<MapTopPanelManager>()->LevelBtn().LevelBtn());
    for (const char* form : {"PersonRankWelcomeMenu", "PersonRankMenu", "VacuumCleanerMenu"}) {
        GameManager::UI().ShowUIForm(form);
        Play(std::string("until ") + form);
        // Comes the moment the form is shown. A player who meant the level button must not set off
        // a button of the form that happens to lie there.
        Finger::Tap(place);
        Wait(0.4f);
        EXPECT_TRUE(GameManager::UI().IsShown(form)) << form;
        GameManager::UI().HideUIForm(form);
    }
}

TEST_F(GameFlowTest, nothing_flashes_up_over_the_map_while_a_level_is_on_its_way)
{
    GoToMap();
    AddLayout("Invitation", R"(<TracedForm UIType="PopupUI"/>)");
    // Holds the form back although it was asked for, until the test sets this to true again.
    TracedForm::isReady = false; // its pictures are missing
    GameManager::UI().ShowUIForm("Invitation");
    Play("wait 1");
    ResourceManager::Lateness = 5; // a very slow phone
    GameManager::UI().ShowUIForm("EvaluationMenu");
    // Taps about a second before the second form would arrive, so both popups are still on their
    // way when the level is chosen.
    Play("wait 4; tap Level_Btn; wait 0.5");
    ResourceManager::Lateness = 0;
    TracedForm::isReady = true;
    // From here on either popup could come up, so each frame is checked until the level is there.
    // The limit is 3600 frames.
    for (int frame = 0; Stage() != "ProcedureGame" || !GameManager::UI().IsShown("PlinketPanel"); ++frame) {
        ASSERT_LT(frame, 60 * 60);
        Wait(FrameLength);
        EXPECT_FALSE(GameManager::UI().IsShown("EvaluationMenu") || GameManager::UI().IsShown("Invitation"));
    }
}

TEST_F(GameFlowTest, the_last_offer_of_a_season_waits_when_a_level_was_chosen_before_it_came)
{
    GoToMap();
    TilePassModel& pass = TilePassModel::Instance();
    // The season ended a minute ago, so its farewell is due.
    pass.SetEndTime(DateTime::Now().AddMinutes(-1));
    ResourceManager::Lateness = 5; // a very slow phone
    ArrivalStep::PlayNow(ProcessType::ShowTilePassEndProcess);
    // The level is chosen before the farewell has loaded. Had it been shown unseen, the season
    // would be closed and the last offer lost.
    Play("wait 4; tap Level_Btn; wait 0.5");
    ResourceManager::Lateness = 0;
    Play("until PlinketPanel; wait 1");
    EXPECT_TRUE(pass.IsSeasonOver()) << "its farewell has closed it";
}

TEST_F(GameFlowTest, a_second_tap_on_the_level_button_does_not_count_for_the_next_level)
{
    GoToMap();
    Play("tap Level_Btn; until PlinketPanel");
    // Stands for the second tap, which arrives when the level has already begun.
    ProcedureUtil::ProcedureMapToGame();
    ProcedureUtil::ProcedureGameToMap();
    ASSERT_TRUE(Reaches("ProcedureExecuteProcess"));
    // Gives a request that was left over the time to start another level.
    Wait(1);
    EXPECT_NE(Stage(), "ProcedureGame");
}

TEST_F(GameFlowTest, the_first_return_of_a_day_counts_as_one_although_its_level_was_an_easy_one)
{
    const auto today = [] { return DdaStreakInjector::EaseContext::Default(1); };
    GoToMap();
    ASSERT_EQ(today().DayPlayCount, 0);
    // Dealing the level has already raised this count. The return is counted separately and must
    // still come out as the first of the day.
    today().IncrementDayPlayCount(); // as when the level is dealt
    EXPECT_NE(today().DayPlayCount, 0) << "another easy one";
    PlayLevel();
    EXPECT_EQ(GameManager::PlayerData().GetGameToMapCountByDay(), 1);
}

TEST_F(GameFlowTest, who_was_away_is_greeted_although_the_game_was_alive_but_not_who_plays_now_and_then)
{
    LegacyRegistrar::SparesPopups = true;
    GameManager::PlayerData().SetNowLevel(55);
    GoToMap();
    // Two absences of two days each must not add up to a long one; only the ten days at a stretch
    // bring the greeting.
    for (const int days : {2, 2, 10}) {
        engine.clock.Advance(TimeSpan::Days(days));
        PlayLevel();
        EXPECT_EQ(GameManager::Process().IsContainProcess(ProcessType::WelcomeBack), days == 10);
        // After the ten days the step is left running, so that its panel can be awaited below.
        if (days < 10)
            EndAll();
    }
    Play("until WelcomeBackRewardPanel");
}

TEST_F(GameFlowTest, a_new_pack_opens_by_itself_on_its_first_day_and_not_each_day_that_the_game_is_alive)
{
    std::set<std::string> others;
    // The names are copied first, because the registry is changed in the next loop.
    for (const auto& step : ArrivalStep::All)
        if (step.what.rank)
            others.insert(step.name);
    std::vector<Registration> silent;
    // Takes the place of each ranked step with one that is not due, so that nothing else uses up
    // the one offer after a level.
    for (const std::string& name : others)
        silent.push_back(ArrivalStep::All.Add(ArrivalStep::OrderOf(name.c_str()), name,
                                              {.isDue = [](ProcedureSkipType) { return false; }, .rank = 1}));
    engine.clock.RunByHand(DateTime(2026, 4, 1, 12));
    GameManager::PlayerData().SetNowLevel(55);
    GoToMap();
    PlayLevel();
    Play("until SpringPackMenu; wait 1; back; gone SpringPackMenu");
    EndAll();
    engine.clock.Advance(TimeSpan::Days(1));
    // The game stays alive over midnight, and the new day needs a few seconds to be noticed.
    Wait(7); // the day begins
    PlayLevel();
    EXPECT_FALSE(GameManager::Process().IsContainProcess("SpringPackMenu"));
}

TEST_F(GameFlowTest, one_pack_a_day_opens_by_itself)
{
    struct Case {
        // The player's level, the level from which the pack is open, the returns to the map today
        // and the packs that have already opened by themselves today.
        int level, openLevel, returns, shownToday;
        bool opens;
    };
    // At exactly level 10 the pack opens without any return. At level 12 one return is too few and
    // two are enough. A pack already shown today or a level below 10 rules it out, even after five
    // returns.
    const Case cases[] = {{10, 10, 0, 0, true},  {12, 10, 1, 0, false}, {12, 10, 2, 0, true},
                          {12, 10, 5, 1, false}, {10, 10, 5, 1, false}, {9, 10, 5, 0, false}};
    PlayerDataComponent& player = GameManager::PlayerData();
    int returns = 0;
    for (const Case& each : cases) {
        player.SetNowLevel(each.level);
        player.RecordTodayActivityPackShowTimes(each.shownToday);
        // The count can only go up, so the cases must be listed by rising returns. In this order
        // the second argument below is always 2.
        for (; returns < each.returns; ++returns)
            player.RecordGameToMapCountByDay();
        EXPECT_EQ(
            ProcedureExecuteProcess::ShouldAutoOpenActivityPack(each.openLevel, 2 + (returns > each.returns) * 99),
            each.opens)
            << each.level << " " << each.returns;
    }
}

} // namespace
