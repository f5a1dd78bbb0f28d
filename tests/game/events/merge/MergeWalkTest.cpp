#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeEntrance.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/TextPromptBox.h"
#include "tests/game/events/merge/MergeTest.h"

// From the announcement onto the board, where guides lead to the first merges, and to the end, when the board turns
// into coins: they are the player's before the last popup has said so.
TEST_F(MergeTest, player_goes_through_an_event)
{
    GameManager::PlayerData().SetNowLevel(MergeSchedule::UnlockLevel());
    ArrivalStep::Find(ProcessType::ShowMergeStartProcess)->play();
    Play("until MergeStartMenu; tap m_OkButton; until MergeMainMenu; until m_GuideMenu; "
         "tap m_SupplyButton; wait 0.5; until m_GuideMenu; drag Square_7 Square_8; wait 2; tap m_NewPropMergedBoard; "
         "until m_GuideMenu; drag Square_8 Square_9; wait 2; tap m_NewPropMergedBoard; wait 0.5; tap m_CloseButton; "
         "gone MergeMainMenu");
    EXPECT_EQ(MergeModel::EnergyBoxes(), 9);
    EXPECT_EQ(MergeModel::Instance().Data.currentMaxMergeStage, 2);
    EXPECT_TRUE(Saved()->GetProp(10103));

    MergeModel::Instance().StoreProp(20104);
    const int coins = GameManager::PlayerData().CoinNum();
    engine.clock.Advance(TimeSpan::Days(3));
    MergeEnding::Begin();
    MergeEnding::Begin(); // tapped twice
    Play("until MergeLastChanceMenu; tap m_MergeButton; until MergeMainMenu; back; until MergeGiveUpMenu; "
         "tap m_GiveUpButton; until MergeEndMenu");
    EXPECT_GT(GameManager::PlayerData().CoinNum(), coins);
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
    log.Said();
}

// Another garden has come from the cloud, or the clock was wrong. The beach would dig for clods for ever where another
// theme has none.
TEST_F(MergeTest, a_board_makes_room_for_another_event)
{
    AddLayout("Other", R"(<CenterForm stretch="0"/>)");
    Start(MergeTheme::BeachAdventure);
    bool isRefused = false;
    GameManager::UI().ShowUIForm("MergeMainMenu_BeachAdventure", nullptr, [&isRefused] { isRefused = true; });
    Start(MergeTheme::Halloween, 10002);
    EXPECT_TRUE(WaitUntil([&isRefused] { return isRefused; }));
    EXPECT_FALSE(GameManager::UI().HasUIForm("MergeMainMenu_BeachAdventure"));

    Play("open MergeMainMenu_Halloween; until MergeMainMenu_Halloween; wait 1; open Other; until Other");
    Start(MergeTheme::Easter, 10003);
    Play("back; gone Other; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("MergeMainMenu_Halloween"));
    log.Said();
}

// The next merge is under way when the first find is shown.
TEST_F(MergeTest, who_merges_fast_sees_each_find)
{
    Start(MergeTheme::Ocean);
    Play("open MergeMainMenu; until m_GuideMenu; tap m_SkipButton; wait 0.5; tap m_SupplyButton; wait 0.5; "
         "drag Square_7 Square_8; drag Square_8 Square_9; wait 2");
    const MergeMainMenuBase& menu = *MergeMainMenuBase::Current();
    for (const int find : {10102, 10103}) {
        const auto& shown = *menu.FindBelow("m_NewPropMergedBoard")->FindBelow("m_PropImage")->Get<Image>();
        EXPECT_EQ(shown.GetSprite()->key, menu.Activity().PictureOf(find));
        Play("tap m_NewPropMergedBoard; wait 1");
    }
    EXPECT_FALSE(menu.IsBusy());
}

// It may be on the way to another screen.
TEST_F(MergeTest, guides_wait_until_the_finger_is_off)
{
    Start(MergeTheme::Ocean);
    Play("open MergeMainMenu; press m_CloseButton; wait 2; gone m_GuideMenu; release; gone MergeMainMenu; "
         "open MergeMainMenu; until m_GuideMenu");
}

TEST_F(MergeTest, a_guide_comes_again_to_who_has_left_it_by_the_back_key)
{
    Start(MergeTheme::Ocean);
    const auto words = [this] {
        Play("open MergeMainMenu; until m_GuideMenu; wait 1");
        return engine.scene.Find("m_GuideMenu")->GetBelow<TextPromptBox>()->GetBelow<Text>()->GetText();
    };
    const std::string first = words();
    Play("back; gone MergeMainMenu");
    EXPECT_EQ(words(), first);
}

TEST_F(MergeTest, guides_follow_what_they_show_when_the_screen_changes_its_shape)
{
    Start(MergeTheme::Ocean);
    Play("open MergeMainMenu; until m_GuideMenu; wait 1");
    engine.window.Resize(270, 600);
    Play("wait 1; tap m_SupplyButton; wait 0.5");
    EXPECT_EQ(MergeModel::EnergyBoxes(), 9);
}

// The box would only say that there is no room.
TEST_F(MergeTest, who_has_a_full_board_is_shown_what_can_be_taken)
{
    constexpr int Guides = 60, Alone[] = {20102, 20103, 20104, 40102, 40103, 40104, 60103};
    Start(MergeTheme::LoveGiftBattle);
    for (int guide = 0; guide < Guides; ++guide)
        SeenGuides.Note(guide);
    Play("open MergeMainMenu_LoveGiftBattle; wait 1");
    const MergeMainMenuBase& menu = *MergeMainMenuBase::Current();
    for (int propId : Alone)
        menu.Rules().GenerateProp(propId, *menu.Rules().GetEmptySquare());
    ASSERT_FALSE(menu.Rules().GetEmptySquare());
    Play("until m_Finger");
    const Square* shown = menu.Board().GetSquareAt(menu.FindBelow("m_Finger")->WorldPosition());
    ASSERT_TRUE(shown && shown->FilledProp);
    menu.Rules().Click(*shown->FilledProp);
    EXPECT_TRUE(menu.Rules().GetEmptySquare());
}

// A first tap shows what is inside, also when the chest was moved or something else was touched since the last one.
TEST_F(MergeTest, a_chest_is_taken_by_who_has_seen_what_is_inside)
{
    Start(MergeTheme::Ocean);
    MergeModel::Instance().SetStoredProps({30101});
    Play("open MergeMainMenu; until m_GuideMenu; tap m_SkipButton; wait 0.5; tap m_StorageButton; wait 1");
    for (const char* between :
         {"drag Square_7 Square_11; wait 0.5; tap Square_11", "tap Square_12; wait 0.5; tap Square_11"}) {
        Play("tap Square_7; tap Square_11; wait 0.5; " + std::string(between) + "; wait 0.5");
        EXPECT_TRUE(Saved()->GetProp(30101)) << between;
    }
    Play("tap Square_11; wait 0.5");
    EXPECT_FALSE(Saved()->GetProp(30101));
}

// Whoever is not ready to leave keeps the boxes, on the map as well as on the board, is not asked in a circle, and
// after the first time by one popup only.
TEST_F(MergeTest, last_boxes_are_lost_to_who_says_so_only)
{
    Start(MergeTheme::Ocean);
    const int boxes = MergeModel::EnergyBoxes();
    engine.clock.Advance(TimeSpan::Days(4));
    EXPECT_TRUE(MergeEnding::IsDue());
    MergeEnding::Begin();
    Play("until MergeLastChanceMenu; back; until MergeGiveUpMenu; back; gone MergeGiveUpMenu");
    EXPECT_FALSE(MergeEnding::IsDue());

    engine.clock.Advance(TimeSpan::Hours(1));
    EXPECT_TRUE(MergeEnding::IsDue());
    MergeEnding::Begin();
    Play("until MergeGiveUpMenu; tap m_MergeButton; until MergeMainMenu; back; until MergeGiveUpMenu; "
         "tap MergeGiveUpMenu/m_CloseButton; gone MergeGiveUpMenu");
    EXPECT_TRUE(GameManager::UI().IsShown("MergeMainMenu"));
    Play("back; gone MergeMainMenu");
    EXPECT_EQ(MergeModel::EnergyBoxes(), boxes);

    MergeEnding::Begin();
    Play("until MergeGiveUpMenu; tap m_GiveUpButton; until MergeEndMenu");
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
}

// The board may have opened by itself, as a step of what happens there.
TEST_F(MergeTest, news_of_the_map_wait_until_the_event_has_ended)
{
    Start(MergeTheme::Ocean);
    bool hasNews = false;
    ProcessComponent& queue = GameManager::Process();
    queue.Register(ProcessType::AutoShowMergeProcess, 2, ArrivalStep::Find(ProcessType::AutoShowMergeProcess)->play);
    queue.Register("News", 1, [&hasNews] { hasNews = true; });
    queue.ExecuteProcess();
    Play("until MergeMainMenu; wait 1");
    engine.clock.Advance(TimeSpan::Days(4));
    Play("back; until MergeLastChanceMenu; tap m_MergeButton; gone MergeLastChanceMenu; wait 1");
    EXPECT_FALSE(hasNews);
    Play("back; until MergeGiveUpMenu; tap m_GiveUpButton; until MergeEndMenu; wait 1");
    EXPECT_FALSE(hasNews);
    Play("back; gone MergeEndMenu; wait 1");
    EXPECT_TRUE(hasNews);
}

// A phone that woke up in another week may find its time while the player is asked.
TEST_F(MergeTest, an_event_goes_on_when_the_clock_was_wrong_about_its_end)
{
    Start(MergeTheme::Ocean);
    engine.clock.Advance(TimeSpan::Days(4));
    MergeEnding::Begin();
    Play("until MergeLastChanceMenu; back; until MergeGiveUpMenu");
    engine.clock.Advance(TimeSpan::Days(-4));
    Play("tap m_GiveUpButton; gone MergeGiveUpMenu; wait 1");
    EXPECT_TRUE(MergeManager::CheckMergeHasStarted());
}

// Who only ever closes the question would never see another event.
TEST_F(MergeTest, an_event_that_is_over_can_be_put_off_for_two_days)
{
    Start(MergeTheme::Ocean);
    engine.clock.Advance(TimeSpan::Days(6));
    MergeEnding::Begin();
    Play("until MergeLastChanceMenu; back; until MergeGiveUpMenu; back; until MergeEndMenu");
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
}

// Without boxes there is nothing to ask: the first tap settles the event, and the second finds none.
TEST_F(MergeTest, event_that_is_over_is_tapped_twice)
{
    Start(MergeTheme::Ocean);
    GameManager::PlayerData().UseItem(TotalItemData::MergeEnergyBox, MergeModel::EnergyBoxes());
    engine.clock.Advance(TimeSpan::Days(4));
    auto& entrance = engine.scene.Root().AddChild("Entrance").Add<MergeEntrance>();
    entrance.OnButtonClick();
    entrance.OnButtonClick();
    Play("until MergeEndMenu; wait 1");
    EXPECT_FALSE(GameManager::UI().HasUIForm("MergeMainMenu"));
}
