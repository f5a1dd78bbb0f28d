/*
 * Plays through the life of daily and lasting goals: being reached, paid for, replaced by the
 * next, carried over midnight and on to another phone, and announced to the player. The fixture
 * sets the level, initializes the goals and waits for their data before a test body starts. Tests
 * then change progress by cheat, by setter or by visits on a hand-run clock, and read the result
 * from the goal component, the ObjectiveStore or the coins. Where the panels matter, a script of
 * waits and taps drives them, and the callback given to LevelEnding::BeforeWinPanel counts how
 * often the win goes on.
 */
#include "engine/assets/Assets.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/DateModel.h"
#include "game/framework/Cheats.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/screen/LevelEnding.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/ObjectiveStore.h"
#include "game/progression/objectives/DailyTaskWinPanel.h"
#include "game/progression/objectives/ObjectiveChest.h"
#include "game/progression/objectives/ObjectiveNews.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <algorithm>
#include <regex>

namespace {

// Differs from its base only in when it counts as initialized, which the test decides.
class LateGoals : public DailyTaskWinPanel {
public:
    // Static because the form is made from a layout and the test holds no instance to set it on.
    // It keeps its value from one test to the next, so a test has to set it before the form is
    // shown.
    static inline bool areHere;
    bool CheckInitComplete() override { return areHere; }
    FIELDS(LateGoals, DailyTaskWinPanel)
};
COMPONENT(LateGoals)

class ObjectivesTest : public GameUnderTest {
protected:
    ObjectivesTest()
    {
        Wait(0.1f);
        GameManager::PlayerData().SetNowLevel(30);
        goals.Initialize();
        // The data is not there as soon as Initialize() returns, and the test bodies read goals
        // from their first line on.
        WaitUntil([this] { return goals.IsDataReady(); });
    }
    static int Coins()
    {
        GameManager::PlayerData().SyncAllItemData(); // as the next start would
        return GameManager::PlayerData().GetCurItemNum(TotalItemData::Coin);
    }

    // Stands for one look at the date at the given moment. The frames have no length, so they
    // raise the frame count but leave the clock at that moment until RefreshDate() reads it.
    void Visit(DateTime when)
    {
        constexpr int FramesBetweenLooks = 361;
        engine.clock.RunByHand(when);
        for (int frame = 0; frame < FramesBetweenLooks; ++frame)
            engine.clock.BeginFrame(0);
        DateModel::Instance().RefreshDate(nullptr);
    }

    ObjectiveComponent& goals = GameManager::Objective();
};

} // namespace

TEST_F(ObjectivesTest, a_won_level_goes_on_at_once_when_nothing_of_today_is_reached)
{
    int ends = 0;
    LevelEnding::BeforeWinPanel([&ends] { ++ends; });
    // No frame runs in between: with nothing to show, the callback is called before
    // BeforeWinPanel() returns.
    EXPECT_EQ(ends, 1);
}

// Who leaves with the tap that opens the chests has everything that was in them, once.
TEST_F(ObjectivesTest, chests_of_today_pay_before_they_open_and_the_win_goes_on_once)
{
    int ends = 0;
    Cheats::Do("GoalsOfToday");
    const size_t reached = goals.CurDailyObjectiveIds().size();
    const int before = Coins();
    LevelEnding::BeforeWinPanel([&ends] { ++ends; });
    // The chests are only tapped here, not yet left. Coins that have risen 0.1 seconds later were
    // therefore paid on opening and not on closing the panel.
    Play("until m_OpenChestButton; wait 0.5; tap m_OpenChestButton; wait 0.1");
    EXPECT_EQ(reached, 3u);
    EXPECT_TRUE(goals.CurDailyObjectiveIds().empty());
    const int after = Coins();
    EXPECT_GT(after, before);
    Play("until m_ContinueButton; wait 0.5");
    // The panel is still open, so the win has to wait for the back key.
    EXPECT_EQ(ends, 0);
    BackKeyHandler::HandleBack();
    EXPECT_TRUE(WaitUntil([&ends] { return ends > 0; }));
    // Leaves time for a second call of the callback or a second payment, which the next two checks
    // would notice.
    Wait(3);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(Coins(), after);
    LevelEnding::BeforeWinPanel([&ends] { ++ends; });
    EXPECT_EQ(ends, 2) << "all is collected";
}

TEST_F(ObjectivesTest, a_chest_that_was_emptied_today_stays_at_rest)
{
    Cheats::Do("GoalsOfToday");
    const ObjectiveData& taken = *goals.GetObjectiveData(goals.CurDailyObjectiveIds().front(), false);
    // Claims the first goal without the panel, so that its chest is already empty when the panel
    // comes up.
    goals.OnObjectiveClaim(taken.ID, taken.Type, false);
    GameManager::UI().ShowUIForm("DailyTaskWinPanel");
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("DailyTaskWinPanel"); }));
    const auto chests = GameManager::UI().GetUIForm<DailyTaskWinPanel>()->GetAllBelow<ObjectiveChest>();
    const Vec3 size = chests.at(0)->Scale();
    // The second chest growing shows that the filling has gone past the first one. Without this
    // wait the last check would hold simply because nothing had moved yet.
    ASSERT_TRUE(WaitUntil([&] { return chests.at(1)->Scale().x > size.x; })) << "the next one fills";
    EXPECT_EQ(chests.at(0)->Scale(), size);
}

TEST_F(ObjectivesTest, a_win_goes_on_when_the_goals_of_today_come_too_late)
{
    const std::string layout = engine.assets.LoadText(AssetKind::Layout, "DailyTaskWinPanel");
    // Renames the opening and the closing tag, with $1 putting the slash back, but keeps the
    // layout's own name. Whoever opens DailyTaskWinPanel thus gets a LateGoals.
    AddLayout("DailyTaskWinPanel", std::regex_replace(layout, std::regex("<(/?)DailyTaskWinPanel"), "<$1LateGoals"));
    Cheats::Do("GoalsOfToday");
    LateGoals::areHere = false;
    int ends = 0;
    LevelEnding::BeforeWinPanel([&ends] { ++ends; });
    // The limit lies between 7.5 and 8.5 seconds: the win is still held back at the first check
    // and has gone on at the second.
    Wait(7.5f);
    EXPECT_EQ(ends, 0);
    Wait(1);
    EXPECT_EQ(ends, 1);
    EXPECT_NE(log.Said(), "");
    // Being ready after the limit must neither bring up the panel nor call the callback a second
    // time.
    LateGoals::areHere = true;
    Wait(2);
    EXPECT_FALSE(GameManager::UI().IsShown("DailyTaskWinPanel"));
    EXPECT_EQ(ends, 1);
}

TEST_F(ObjectivesTest, chests_opened_after_midnight_leave_the_new_day_its_goals)
{
    engine.clock.RunByHand(DateTime(2026, 4, 3, 23, 59));
    Wait(0.1f);
    Cheats::Do("GoalsOfToday");
    const int before = Coins();
    GameManager::UI().ShowUIForm("DailyTaskWinPanel");
    // The date changes between the chests appearing and the tap. The tap has to pay for the old
    // day, yet the three goals of the new day must not be used up by it.
    Play("until m_OpenChestButton; date 2026-04-04 00:01; wait 0.5; tap m_OpenChestButton; wait 0.1");
    EXPECT_GT(Coins(), before);
    EXPECT_EQ(goals.CurDailyObjectiveIds().size(), 3u);
}

// Either kind of row may stand on the board.
TEST_F(ObjectivesTest, a_big_goal_pays_once_and_gives_way_to_the_next)
{
    // Read once before the loop, so that both passes start from the original board and not from
    // the one changed by the pass before.
    const std::string board = Assets::Get().LoadText(AssetKind::Layout, "ObjectivePanel");
    int goal = 301;
    for (const char* row : {"NewObjectiveColumn", "ObjectiveColumn"}) {
        AddLayout("ObjectivePanel", std::regex_replace(board, std::regex("NewObjectiveColumn"), row));
        const ObjectiveData& objective = *goals.GetObjectiveData(goal, true);
        // Exactly the target, the smallest progress that counts as reached.
        goals.SetObjectiveProgress(objective.Type, objective.TargetNum);
        GameManager::UI().ShowUIForm("ObjectivePanel");
        const std::string button = std::to_string(goal) + "/m_ClaimButton";
        Play("until ObjectivePanel; wait 1; until Big/CountBadge; tap Big; wait 1");
        const int before = GameManager::PlayerData().GetItemNum(TotalItemData::FromInt(objective.RewardType));
        // Two taps in a row on the same button, but the check below allows for one payment.
        Play("tap " + button + "; tap " + button + "; wait 3");
        EXPECT_EQ(GameManager::PlayerData().GetItemNum(TotalItemData::FromInt(objective.RewardType)),
                  before + objective.RewardNum);
        EXPECT_EQ(std::ranges::count(goals.CurAllTimeObjectiveIds(), goal), 0);
        // Also moves the loop on: 301 has to give way to 302, and 302 is then the goal of the
        // second pass.
        EXPECT_EQ(std::ranges::count(goals.CurAllTimeObjectiveIds(), ++goal), 1);
        // The second pass needs a board built from its own layout, not the one still standing from
        // the first.
        GameManager::UI().ReleaseAllUIForm();
    }
}

TEST_F(ObjectivesTest, the_board_says_when_no_big_goal_is_left)
{
    // A claimed goal gives way to its successor, so this ends when the last of each chain is
    // claimed. The id is copied first because the claim changes the list it comes from.
    while (!goals.CurAllTimeObjectiveIds().empty()) {
        const int goal = goals.CurAllTimeObjectiveIds().front();
        goals.OnObjectiveClaim(goal, goals.GetObjectiveData(goal, true)->Type, true);
    }
    GameManager::UI().ShowUIForm("ObjectivePanel");
    Play("until ObjectivePanel; wait 1; tap Big; until AllDone");
}

TEST_F(ObjectivesTest, tiles_that_everybody_has_are_among_the_kinds_that_one_owns)
{
    EXPECT_FALSE(goals.CheckObjectiveCompleted(1401, true));
    // Nothing was bought before, so the two other kinds that count are those that come with the
    // game.
    GameManager::PlayerData().BuyTileID(2);
    EXPECT_TRUE(goals.CheckObjectiveCompleted(1401, true)) << "the third kind";
}

TEST_F(ObjectivesTest, only_days_with_the_game_count_on_after_a_claim)
{
    // Both start from 5 days. The claim leaves the accumulated days at 5, while the days in a row
    // begin again at 1.
    for (const auto& [type, goal, progressThen] :
         {std::tuple(ObjectiveType::Accumulated_Login, 1101, 5), {ObjectiveType::Continuous_Login, 1001, 1}}) {
        goals.SetObjectiveProgress(type, 5);
        goals.OnObjectiveClaim(goal, type, true);
        EXPECT_EQ(ObjectiveStore::GetProgress(type, true), progressThen);
    }
}

TEST_F(ObjectivesTest, those_of_a_day_last_from_midnight_to_midnight)
{
    // Full days counted from eight in the evening would fail both checks: 00:01 and 23:59 on 2
    // April lie 4 and almost 28 hours after the first start, in different days, while 00:01 on 3
    // April would still belong to the second.
    DateModel::Instance().Data.FirstLoginDate = DateTime(2026, 4, 1, 20);
    const auto groupAt = [this](DateTime now) {
        engine.clock.RunByHand(now);
        return goals.GetObjectiveTypeId();
    };
    const int group = groupAt({2026, 4, 2, 0, 1});
    EXPECT_EQ(groupAt({2026, 4, 2, 23, 59}), group) << "the first start was at eight in the evening";
    EXPECT_NE(groupAt({2026, 4, 3, 0, 1}), group);
}

TEST_F(ObjectivesTest, the_morning_after_is_the_second_day)
{
    Visit({2026, 4, 1, 20});
    // Only twelve hours later, but another date, and the date is what counts.
    Visit({2026, 4, 2, 8});
    EXPECT_EQ(ObjectiveStore::GetProgress(ObjectiveType::Accumulated_Login, true), 2);
}

TEST_F(ObjectivesTest, days_with_the_game_go_on_on_another_phone)
{
    Visit({2026, 4, 1});
    goals.SetObjectiveProgress(ObjectiveType::Accumulated_Login, 60);
    const CloudMap uploaded = goals.GetNeedSaveToServiceDictAllModelVersion();
    int day = 1;
    for (const DateTime clock : {DateTime(2026, 4, 1), {2000, 1, 1}}) { // the second phone has lost its time
        // The progress of a fresh phone. If the upload were not taken over, the visit on the next
        // day would lead to 2 instead of 61.
        goals.SetObjectiveProgress(ObjectiveType::Accumulated_Login, 1);
        engine.clock.RunByHand(clock);
        goals.SaveServiceDataToLocalAllModelVersion(uploaded);
        Visit({2026, 4, ++day});
        EXPECT_EQ(ObjectiveStore::GetProgress(ObjectiveType::Accumulated_Login, true), 61);
    }
}

TEST_F(ObjectivesTest, a_prize_for_days_in_a_row_waits_for_who_stays_away_and_a_series_ends)
{
    // Three days in a row reach goal 1001, then comes a gap. The prize must still be there on the
    // 9th, although the series is broken.
    for (int day : {1, 2, 3, 9})
        Visit({2026, 4, day});
    EXPECT_TRUE(goals.CheckObjectiveCompleted(1001, true));
    goals.OnObjectiveClaim(1001, ObjectiveType::Continuous_Login, true);
    // The 10th follows on the 9th, but the 19th does not follow on the 10th, so the count is back
    // at 1.
    for (int day : {10, 19})
        Visit({2026, 4, day});
    EXPECT_EQ(ObjectiveStore::GetProgress(ObjectiveType::Continuous_Login, true), 1);
}

TEST_F(ObjectivesTest, a_lost_level_ends_a_series_of_wins)
{
    goals.ChangeDailyObjectiveProgress(ObjectiveType::Daily_Continuous_Win, 2);
    LevelLoss::Record();
    EXPECT_EQ(ObjectiveStore::GetProgress(ObjectiveType::Daily_Continuous_Win, false), 0);
}

TEST_F(ObjectivesTest, big_goals_stand_in_the_order_in_which_they_will_be_reached)
{
    goals.SetObjectiveProgress(ObjectiveType::Use_Undo, 2);
    goals.SetObjectiveProgress(ObjectiveType::Pass_Levels, 10);
    const ObjectiveComponent::Ids ids = goals.GetAllTimeDisplayObjectiveIds();
    // An id that is not in the list gets the place behind the last one.
    const auto placeOf = [&ids](int id) { return std::ranges::find(ids, id) - ids.begin(); };
    EXPECT_LT(placeOf(301), placeOf(1601)) << "both reached";
    EXPECT_LT(placeOf(1601), placeOf(601)) << "two thirds";
    EXPECT_LT(placeOf(601), placeOf(401)) << "not begun";
}

TEST_F(ObjectivesTest, news_come_once_and_those_not_told_yet_are_left_to_the_win_panel)
{
    // Stays in place to the end of the test, so the popup seen at the end appears in spite of it.
    const auto block = ObjectiveComponent::IsFinishPopupBlocked.Answer([] { return true; });
    ObjectiveNews& news = ObjectiveNews::Get();
    news.Enqueue({301, 0, 301, -2});
    // Counts as told from the moment it is queued, before anything is on the screen.
    EXPECT_TRUE(news.HasNotified(301));
    Wait(1);
    EXPECT_FALSE(GameManager::UI().IsShown("AllTimeObjectiveFinishPopup"));
    // What is still waiting is forgotten here, so the same goal can be queued again below.
    news.HandOverPendingToWinPanel();
    EXPECT_FALSE(news.HasNotified(301));
    news.Enqueue({301});
    Wait(9);
    EXPECT_TRUE(GameManager::UI().IsShown("AllTimeObjectiveFinishPopup")) << "it does not wait for ever";
}
