/*
 * Looks at the map screen as a player meets it: which buttons are there at which level, what the
 * guides point at, how the columns make room and in what order rewards fly. GoToMap() sets the
 * level, starts the game and waits for the map to settle; PlayLevel() goes through an empty level
 * and back, because several things change only on an arrival. Several tests also count the steps
 * in GameManager::Process(), since one that never ends would hold up the map.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureMap.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class MapScreenTest : public GameUnderTest {
protected:
    MapScreenTest()
    {
        // Both panels are replaced by small forms, so the tests depend on neither a board nor the
        // real list of themes. The name Close_Btn has to stay, as the tests tap it.
        AddLayout("PlinketPanel", R"(<CenterForm stretch="0"/>)");
        AddLayout(
            "ChangeImagePanel",
            R"(<PopupMenuForm stretch="0"><DelayButton name="Close_Btn" with="Image" size="90"/></PopupMenuForm>)");
        Wait(0.1f);
    }
    void GoToMap(int level)
    {
        // Level and quiet have to be settled before the start, because the map reads them as it
        // arrives.
        GameManager::PlayerData().SetNowLevel(level);
        KeepMapQuiet();
        game.Start();
        ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MapTopPanelManager"); }));
        Wait(3);
    }
    // The level is left and not won, so the player's level stays as it was unless the test sets
    // it.
    void PlayLevel()
    {
        Play("tap Level_Btn; until PlinketPanel");
        ProcedureUtil::ProcedureGameToMap();
        ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MapTopPanelManager"); }));
        Wait(3);
    }
    static MapTopPanelManager& Map() { return *GameManager::UI().GetUIForm<MapTopPanelManager>(); }
    // False both for an object that does not exist and for one that is hidden, be it by itself or
    // by a parent.
    static bool IsSeen(const std::string& name)
    {
        const SceneObject* object = Map().FindBelow(name);
        return object && object->IsActiveInTree();
    }
};

TEST_F(MapScreenTest, grows_with_the_player)
{
    GoToMap(4);
    EXPECT_FALSE(IsSeen("ChangeBG_Btn"));
    // The map is already open with level 4, so the button is only expected after the next arrival.
    GameManager::PlayerData().SetNowLevel(5);
    PlayLevel();
    EXPECT_TRUE(IsSeen("ChangeBG_Btn"));
    EXPECT_TRUE(IsSeen("changeImgRedPoint"));
    Play("tap ChangeBG_Btn; until ChangeImagePanel; tap Close_Btn; gone ChangeImagePanel");
    EXPECT_FALSE(IsSeen("changeImgRedPoint"));
}

TEST_F(MapScreenTest, goes_on_when_somebody_leaves_while_the_number_changes)
{
    GoToMap(4);
    bool isOver = false;
    Map().LevelBtn().PlayLevelAnim([&] { isOver = true; });
    // Nothing is waited for in between: hiding the map has to finish the animation and call back
    // at once, or whoever waits for the number would wait for ever.
    Map().SetActive(false);
    EXPECT_TRUE(isOver);
}

TEST_F(MapScreenTest, a_lost_streak_leaves_with_its_number)
{
    GoToMap(12);
    LevelModelData& record = LevelModel::Instance().Data;
    // The number shown is the streak that was lost, here 5. With 0 there is nothing to take leave
    // of, so the text must stay hidden even though the animation is asked for.
    record.LastContinuousWinCount = 5;
    record.IsShowContinuousWinDisappearAnim = true;
    Map().LevelBtn().ShowRigformAnim(nullptr);
    EXPECT_EQ(Map().FindBelow("WinContinuousNum_Text")->Get<Text>()->GetText(), "5");

    record.LastContinuousWinCount = 0; // it ended when the level was tried again
    record.IsShowContinuousWinDisappearAnim = true;
    Map().LevelBtn().ShowRigformAnim(nullptr);
    EXPECT_FALSE(IsSeen("WinContinuousNum_Text"));
}

TEST_F(MapScreenTest, shows_the_themes_once_to_who_never_looked_at_them)
{
    GoToMap(60);
    // The guide comes on the return from a level, not on the first arrival.
    PlayLevel();
    ASSERT_TRUE(GameManager::UI().IsShown("CommonGuideMenu"));
    Play("tap ChangeBG_Btn; until ChangeImagePanel");
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGuideMenu"));
    EXPECT_EQ(GameManager::Process().Count(), 1) << "the step lasts as long as the themes are open";
    Play("tap Close_Btn; gone ChangeImagePanel; wait 3");
    EXPECT_EQ(GameManager::Process().Count(), 0);
    // The themes have been looked at by now, so another arrival must not bring the guide again.
    PlayLevel();
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGuideMenu"));
}

TEST_F(MapScreenTest, points_at_the_level_button_when_a_new_player_waits)
{
    GoToMap(2);
    // Together with the wait in GoToMap() the player has now been idle for some six seconds, and
    // the finger must have come.
    Wait(3);
    EXPECT_TRUE(IsSeen("SimpleGuideFinger"));
    Play("tap Setting_Btn; until MapSettingMenuPanel");
    EXPECT_FALSE(IsSeen("SimpleGuideFinger"));
}

TEST_F(MapScreenTest, points_at_the_next_story_once_the_place_is_complete)
{
    DecorationModel& home = DecorationModel::Instance();
    // The place counts as complete only with all its decorations set and its reward taken, so both
    // are done before the map opens.
    for (int i = 0; i < home.GetTargetAreaMaxDecorationCount(1); ++i)
        home.SetDecorationType(1, i, 1);
    home.SetTargetAreaGetReward(1, true);
    GoToMap(2);
    Wait(3);
    ASSERT_TRUE(IsSeen("SimpleGuideFinger"));
    // Left of the level button means that the finger points at something else than playing on.
    EXPECT_LT(Map().FindBelow("SimpleGuideFinger")->WorldBounds().Center().x, Map().LevelBtn().WorldBounds().x);
}

TEST_F(MapScreenTest, the_themes_hold_up_nobody_when_they_do_not_open)
{
    // A form of an unknown kind cannot be built, so the panel never opens and never closes either.
    // The guide's step must end nevertheless.
    AddLayout("ChangeImagePanel", "<NoSuchForm/>");
    GoToMap(60);
    PlayLevel();
    Play("tap ChangeBG_Btn; wait 3");
    EXPECT_EQ(GameManager::Process().Count(), 0);
    log.Said();
}

TEST_F(MapScreenTest, the_list_of_chapters_opens_at_the_players)
{
    GoToMap(130);
    Play("open MapChapterPanel; until MapChapterPanel; wait 0.5");
    const UIForm& chapters = *GameManager::UI().GetUIForm("MapChapterPanel");
    EXPECT_EQ(chapters.FindBelow("Chapter_Text")->Get<Text>()->GetText(), "Chapter 15");
}

TEST_F(MapScreenTest, stars_won_over_it_can_be_spent_at_home)
{
    // All stars are spent first, so that the red point cannot be there because of what a player
    // starts with.
    GameManager::PlayerData().UseItem(TotalItemData::Star,
                                      GameManager::PlayerData().GetCurItemNum(TotalItemData::Star));
    GoToMap(30);
    EXPECT_FALSE(IsSeen("redPointRoot"));
    Play("prize 7 5; wait 2; tap DefaultRewardPanel; wait 3");
    EXPECT_TRUE(IsSeen("redPointRoot"));
}

TEST_F(MapScreenTest, has_room_for_many_events)
{
    GoToMap(1);
    SceneObject& column = *Map().FindBelow("Left_Root");
    // Up to six buttons keep their full size in a column of 1750; beyond that all shrink to fit.
    // With room at 1, seven give 6 / 7, about 0.857, and ten give 0.6.
    const float room = column.Size().y / 1750;
    for (const auto& [count, scale] : {std::pair{6, 1.0f}, {7, std::min(1.0f, 6 * room / 7)}, {10, 6 * room / 10}}) {
        // Only active children take up room, and the map may have brought some of its own, so the
        // column is filled up to the count and not by it.
        while (std::ranges::count_if(column.Children(), &SceneObject::IsActive) < count)
            column.AddChild("Event").SetSize({164, 176});
        Wait(1.1f);
        EXPECT_FLOAT_EQ(column.Scale().x, scale) << count;
        // Only the left column was filled, but the right one has to take the same scale, or the
        // buttons would differ in size from side to side.
        EXPECT_FLOAT_EQ(Map().FindBelow("Right_Root")->Scale().x, scale) << count;
    }
    // With and without the space for a banner, the lowest event has to end above the help button.
    for (const float banner : {0, 171}) {
        Map().FindBelow("AboveBanner")->SetPosition({0, banner});
        Wait(0.1f); // later they would move under the finger
        EXPECT_GT(column.Children().back()->WorldBounds().Bottom(), Map().FindBelow("Help_Btn")->WorldBounds().Top());
    }
}

TEST_F(MapScreenTest, buttons_come_in_at_the_size_that_they_keep)
{
    GameManager::PlayerData().SetNowLevel(70); // with offers of all seasons, which hide themselves
    game.Start();
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MapTopPanelManager"); }));
    // The scale is read just after the arrival and must be exactly the same two seconds later.
    // Offers that hide themselves must therefore not count for the room at first and drop out
    // afterwards.
    Wait(0.15f);
    const float scale = Map().FindBelow("Right_Root")->Scale().x;
    Wait(2);
    EXPECT_EQ(Map().FindBelow("Right_Root")->Scale().x, scale);
}

// Looked at once more, they say the same.
TEST_F(MapScreenTest, all_buttons_are_up_to_date_after_an_arrival)
{
    // The clock is set by hand, so what is on does not depend on the day on which the test runs.
    engine.clock.RunByHand({2026, 5, 4, 9});
    Play("cheat Level 55; cheat MergeEvent 0; cheat PassBegins; cheat CardStars 1");
    // Writes down the entrances with their parts and words, a minus behind each part that is not
    // seen, so that two looks can be compared as text and a failure names the part that differs.
    const auto whatIsSeen = [] {
        std::string all;
        for (MapEntrance* entrance : Map().Entrances()) {
            all += "\n" + entrance->Name() + (entrance->IsActive() ? ":" : ", hidden:");
            for (const Component* part : entrance->GetAllBelow<Component>(true))
                all += " " + part->Name() + (part->IsActiveInTree() ? "" : "-");
            for (const Text* words : entrance->GetAllBelow<Text>())
                if (words->Name() != "timeText") // it runs on
                    all += " " + words->GetText();
        }
        return all;
    };
    GoToMap(55);
    for (const char* arrival : {"from the start", "from a level"}) {
        ASSERT_TRUE(WaitUntil([] { return ProcedureMap::HasArrived(); }))
            << arrival << " " << GameManager::Process().CurrentProcessName();
        EXPECT_GT(Map().Entrances().size(), 8u);
        const std::string seen = whatIsSeen();
        // Resuming makes the map look at everything again. If the text changes by that, something
        // was out of date when the player arrived.
        Map().OnResume();
        EXPECT_EQ(whatIsSeen(), seen) << arrival;
        PlayLevel();
    }
}

TEST_F(MapScreenTest, the_important_flies_first)
{
    GoToMap(1);
    auto& flights = *EntranceFlyObjectManager::Instance();
    SceneObject& target = Map().FindBelow("Left_Root")->AddChild("Event");
    std::string begun;
    // The landing has to report its end, because the next flight waits for it.
    const auto fly = [&](int priority, const std::string& name) {
        flights.RegisterEntranceFlyEvent({.spriteKey = "Star",
                                          .priority = priority,
                                          .targetEntance = target,
                                          .startAction = [&begun, name] { begun += name; },
                                          .endAction = [&flights] { flights.EndEntranceFlyEvent(); },
                                          .isDouble = name == "d"});
    };
    fly(21, "a");
    fly(24, "b");
    fly(21, "c");
    fly(22, "d");
    flights.Init();
    flights.ShowEntranceFlyObjectsAnim();
    Wait(0.1f);
    // The highest priority, 24, goes first. After it come 22 and then the two of 21 in the order
    // in which they were registered.
    EXPECT_EQ(begun, "b");
    fly(30, "late");
    // Four had been registered and b has left the list, so three and the late one make four. Its
    // 30 does not let it overtake, as it joined after the flights had begun.
    EXPECT_EQ(flights.Count(), 4);
    Wait(2);
    EXPECT_EQ(begun, "bdaclate");
    EXPECT_EQ(flights.Count(), 0);
}

TEST_F(MapScreenTest, pays_for_its_own_films_only)
{
    GoToMap(1);
    GameManager::UI().ShowUIForm("WatchDaliyCoinAdsPanel");
    Play("until WatchDaliyCoinAdsPanel");
    const int before = GameManager::PlayerData().CoinNum();
    // Returns the gain since the panel opened, not that of one film: two films at 100 each
    // therefore give 100 and then 200. A film that belongs to another panel adds nothing.
    const auto earn = [&](const char* film) {
        GameManager::Event().Fire(nullptr, RewardAdEarnedRewardEventArgs::Create(true, Value(film)));
        Wait(0.5f);
        return GameManager::PlayerData().CoinNum() - before;
    };
    EXPECT_EQ(earn("AnotherPanel"), 0);
    EXPECT_EQ(earn("WatchDaliyCoinAdsPanel"), 100);
    EXPECT_EQ(earn("DaliyWatchAds_Btn"), 200);
}

TEST_F(MapScreenTest, offers_no_more_films_than_there_are_today)
{
    GoToMap(1);
    // Leaves exactly one film for today. Of the two taps below only one may count, so the number
    // ends at 0 and not under it.
    while (GameManager::PlayerData().DaliyWatchAdsCountByToday() > 1)
        GameManager::PlayerData().RecordDaliyWatchAdsByToday();
    GameManager::UI().ShowUIForm("WatchDaliyCoinAdsPanel");
    Play("until WatchDaliyCoinAdsPanel; offline; tap Ads_Btn; wait 0.5; tap Ads_Btn; wait 0.5");
    EXPECT_EQ(GameManager::PlayerData().DaliyWatchAdsCountByToday(), 0);
}

} // namespace
