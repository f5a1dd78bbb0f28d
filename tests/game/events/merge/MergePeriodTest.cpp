#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/Rows.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeThemeAssets.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/flow/ArrivalStep.h"
#include "game/framework/Cheats.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"
#include "tests/game/events/merge/MergeTest.h"

// The calendar's themes have their weeks; small events fill the time between them, never the same twice in a row.
TEST_F(MergeTest, events_follow_each_other)
{
    constexpr int Level = 21;
    DateTime now(2026, 12, 10, 12);
    EXPECT_FALSE(MergeSchedule::Startable(now, Level - 1));
    std::optional<MergeTheme> before;
    for (int i = 1; i <= 3; ++i) {
        const auto next = MergeSchedule::Startable(now, Level);
        ASSERT_TRUE(next);
        EXPECT_EQ(next->Id, MergeSchedule::SubstitutePeriodBase + i);
        EXPECT_NE(next->Theme, before);
        before = next->Theme;
        MergeManager::Start(*next);
        EXPECT_EQ(MergeModel::EnergyBoxes(), 10);
        now = next->EndTime;
        MergeManager::EndActivity();
    }
}

// The other themes are fetched, and the only one that is always there would never have come again.
TEST_F(MergeTest, who_plays_offline_finds_the_next_event)
{
    Start(MergeTheme::Ocean);
    MergeManager::EndActivity();
    Play("offline");
    const DateTime now = DateTime::Now(), themed = MergeSchedule::Coming(now)->StartTime;
    for (const DateTime day : {now, themed}) {
        const auto next = MergeSchedule::Startable(day, MergeSchedule::UnlockLevel());
        EXPECT_TRUE(next && MergeThemeAssets::IsThemeReady(next->Theme)) << day.Format("yyyy-MM-dd");
    }
}

// There is nearly always another one before it. On the day itself the phone may be offline.
TEST_F(MergeTest, pictures_of_a_themed_event_are_fetched_before_it_begins)
{
    const auto next = MergeSchedule::Coming(DateTime::Now());
    ASSERT_TRUE(next);
    Start(MergeTheme::Ocean);
    EXPECT_EQ(MergeSchedule::NeededTheme(next->StartTime.AddDays(-2), MergeSchedule::UnlockLevel()), next->Theme);
}

// Who turns the clock forth and back has the event that began there for three days, and not for years. Likewise with
// what takes minutes.
TEST_F(MergeTest, event_follows_a_clock_that_was_set_back)
{
    constexpr int InBubble = 10104;
    Start(MergeTheme::Ocean);
    Lay(*Board(1, 1), "10104/1");
    DateTime& nextAd = MergeModel::Instance().Data.getBoxNextAdsReadyTime;
    nextAd = DateTime::Now().AddMinutes(5);
    engine.clock.Advance(-TimeSpan::Days(400));
    EXPECT_EQ(MergeManager::EndTime().Date(), DateTime::Now().AddDays(3).Date());
    const DateTime soon = DateTime::Now().AddMinutes(6);
    EXPECT_LT(nextAd, soon);
    EXPECT_LT(Saved()->GetProp(InBubble, false)->BreakTime, soon);
}

TEST_F(MergeTest, what_is_left_on_the_board_is_given_once)
{
    Start(MergeTheme::Ocean);
    const PeriodMarks told{"Told"};
    told.Note(3);
    Lay(*Board(5, 5), "20103 20101 40102 40101 30102 10105 20105/2");
    MergeModel::Instance().StoreProp(20104);
    const int coins = GameManager::PlayerData().CoinNum();
    const std::vector<ItemData> expected{
        {TotalItemData::Coin, 5 + 40 + 15}, {TotalItemData::Star, 1}, {TotalItemData::Prop_Back, 1}};
    EXPECT_EQ(MergeManager::EndActivity(), expected);
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 60);
    EXPECT_TRUE(MergeManager::EndActivity().empty());
    EXPECT_EQ(MergeModel::EnergyBoxes(), 0);
    MergeManager::AddEnergyBoxes(30); // bought, and only now confirmed
    Start(MergeTheme::Lily, 10002);
    EXPECT_EQ(MergeModel::EnergyBoxes(), 40);
    EXPECT_FALSE(told.Has(3));
    EXPECT_TRUE(MergeModel::Instance().StoredProps().empty());
}

// Some events end before their time, when all is done.
TEST_F(MergeTest, boxes_that_were_bought_and_not_opened_outlive_the_event)
{
    constexpr int First = 10, Bought = 40, Opened = 15, Won = 20;
    const auto buy = [] {
        PurchaseParts().GiveBesides("", "MergeOffer 10001 5 3");
        GameManager::PlayerData().SyncAllItemData(); // they have been shown
    };
    for (const auto& [theme, allDone] : {std::pair(MergeTheme::Lily, ""),
                                         {MergeTheme::GemMerchant, "TradeStage 7"},
                                         {MergeTheme::Halloween, "GuestPieces 16"}})
        for (const bool isPaidLater : {false, true}) {
            SCOPED_TRACE(ToText(theme) + (isPaidLater ? ", paid for later" : ""));
            GameManager::PlayerData().UseItem(TotalItemData::MergeEnergyBox, MergeModel::EnergyBoxes());
            Start(theme);
            if (!isPaidLater)
                buy();
            for (int i = 0; i < Opened; ++i)
                MergeModel::UseEnergyBox();
            MergeManager::AddEnergyBoxes(Won);
            Cheats::Do(allDone);
            if (const auto board = Saved(); theme == MergeTheme::GemMerchant) // but for one trade
                board->Click(*board->GenerateProp(10104, *board->GetEmptySquare()));
            if (isPaidLater)
                buy();
            for (const int period : {10002, 10003}) { // nobody plays the next one
                MergeManager::EndActivity();
                EXPECT_EQ(MergeModel::EnergyBoxes(), isPaidLater ? Bought : First + Bought - Opened);
                Start(MergeTheme::Ocean, period);
            }
        }
}

// The next event may have begun by then, or may have been won as well.
TEST_F(MergeTest, boxes_that_were_bought_while_the_clock_was_ahead_outlive_the_event_that_goes_on)
{
    constexpr int First = 10, Bought = 40;
    const TimeSpan ahead = TimeSpan::Days(5);
    for (const bool isOver : {false, true}) {
        GameManager::PlayerData().UseItem(TotalItemData::MergeEnergyBox, MergeModel::AllBoxes());
        Start(MergeTheme::Ocean);
        engine.clock.Advance(ahead);
        MergeManager::EndActivity();
        Start(MergeTheme::Lily, 10002);
        PurchaseParts().GiveBesides("", "MergeOffer 10002 5 3");
        if (isOver)
            MergeManager::EndActivity();
        engine.clock.Advance(-ahead);
        EXPECT_EQ(MergeManager::Theme(), MergeTheme::Ocean);
        EXPECT_EQ(MergeModel::AllBoxes(), First + Bought) << isOver;
        MergeManager::EndActivity();
        EXPECT_EQ(MergeModel::AllBoxes(), Bought) << isOver;
    }
}

// The album of skins promises two as the prize of an event. The other one is the boathouse's.
TEST_F(MergeTest, lantern_tiles_are_won_once)
{
    constexpr int Lanterns = 1004, GreatPrize = 10111;
    const DRMergeSchedule* visit =
        FindRow(MergeTables::Common<DRMergeSchedule>().Rows, &DRMergeSchedule::TileId, Lanterns);
    ASSERT_TRUE(visit);
    engine.clock.Advance(visit->StartTime - DateTime::Now());
    MergeManager::Start(*visit);
    for (size_t prizes : {5, 3}) {
        const std::unique_ptr<Chessboard> board = Board(1, 1);
        Lay(*board, std::to_string(GreatPrize));
        EXPECT_EQ(MergeManager::CurActivity()->GreatPrize().size(), prizes);
        board->Click(*board->GetProp(GreatPrize));
        EXPECT_TRUE(GameManager::PlayerData().IsOwnTileID(Lanterns));
    }
}

// Then the event goes on as it was. What the player makes of the same things is paid as far as it is worth more.
TEST_F(MergeTest, what_a_clock_ahead_has_paid_does_not_come_again)
{
    const TimeSpan ahead = TimeSpan::Days(40);
    const int coins = GameManager::PlayerData().CoinNum();
    Start(MergeTheme::Ocean);
    Lay(*Board(5, 5), "20104 20104 20105 20104");
    engine.clock.Advance(ahead);
    MergeManager::EndActivity();
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 15 + 15 + 50 + 15);
    engine.clock.Advance(-ahead);

    const std::unique_ptr<Chessboard> board = Saved();
    board->Drop(*board->GetProp(20104), *board->GetSquare(0, 1));
    for (Prop* pile : board->GetProps(20105))
        board->Click(*pile);
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 50 + 50);
    EXPECT_EQ(MergeManager::EndActivity(), (std::vector<ItemData>{{TotalItemData::Coin, 15}}));
}

TEST_F(MergeTest, an_event_that_has_begun_some_hours_early_goes_on_if_the_one_before_it_is_over)
{
    Start(MergeTheme::Ocean);
    engine.clock.Advance(TimeSpan::Days(5));
    MergeManager::EndActivity();
    Start(MergeTheme::Lily, 10002);
    MergeModel::Instance().StoreProp(20104);
    engine.clock.Advance(-TimeSpan::Hours(3));
    EXPECT_EQ(MergeManager::Theme(), MergeTheme::Lily);
    EXPECT_EQ(MergeModel::Instance().StoredProps().size(), 1);
}

// Phones throw away what can be fetched again, and who comes back late may not get the pictures of its end.
TEST_F(MergeTest, an_end_that_cannot_be_shown_pays_all_the_same)
{
    Start(MergeTheme::Valentine);
    MergeModel::Instance().StoreProp(20104);
    const int coins = GameManager::PlayerData().CoinNum();
    engine.clock.Advance(TimeSpan::Days(10));
    ArrivalStep::Find(ProcessType::ShowMergeEndProcess)->settle();
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 15);
}

TEST_F(MergeTest, a_board_whose_end_cannot_be_shown_leads_back_to_the_map)
{
    const std::string board = "MergeMainMenu_BeachAdventure";
    Start(MergeTheme::BeachAdventure);
    Play("open " + board + "; wait 1");
    MergeModel::Instance().StoreProp(20104);
    engine.clock.Advance(TimeSpan::Days(10));
    GameManager::UI().GetUIForm(board)->OnClose();
    Wait(1);
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
    EXPECT_FALSE(GameManager::UI().IsShown(board)) << "its prizes can no longer be looked at";
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage)) << "what lay on it was paid without a word";
}

// Its worth is asked without a board, and nobody could ever leave an event that fails at it.
TEST_F(MergeTest, anything_may_be_left_behind)
{
    int period = 10000;
    for (const DRMergeTheme& theme : MergeTables::Common<DRMergeTheme>().Rows) {
        Start(theme.Theme, ++period);
        for (const DRProp& prop : MergeTables::Of(theme.Theme).Get<DRProp>().Rows)
            MergeModel::Instance().StoreProp(prop.Id);
        EXPECT_FALSE(MergeManager::EndActivity().empty()) << ToText(theme.Theme);
        EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
    }
}
