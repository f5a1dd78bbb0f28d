#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/easter/EasterPrizes.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/resources/ResourceManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/GreedyPlayer.h"
#include "tests/game/events/merge/MergeTest.h"

namespace {

constexpr MergeTheme SmallThemes[] = {MergeTheme::Thanksgiving, MergeTheme::Valentine, MergeTheme::Easter};

}

TEST_F(MergeTest, the_great_prize_of_each_small_theme_is_within_reach)
{
    int period = MergeSchedule::SubstitutePeriodBase;
    for (MergeTheme theme : SmallThemes) {
        SCOPED_TRACE(ToText(theme));
        Start(theme, ++period);
        const std::unique_ptr<Chessboard> board = Saved();
        GreedyPlayer player(*board);
        while (!board->GetProp(10111) && player.Boxes < 800 && player.Move()) {
        }
        EXPECT_FALSE(player.IsStuck) << Laid(*board);
        EXPECT_GT(player.Boxes, 100);
        EXPECT_LT(player.Boxes, 600);
    }
}

TEST_F(MergeTest, a_damaged_stage_keeps_nobody_from_the_board)
{
    Start(MergeTheme::Valentine);
    MergeModel::Instance().Data.currentMaxMergeStage = -3;
    GameManager::UI().ShowUIForm("MergeMainMenu_Valentine");
    Play("until MergeMainMenu_Valentine; wait 1");
}

// An egg may complete several presents. What is left over stays.
TEST_F(MergeTest, points_of_eggs_are_carried_on)
{
    AddContent("data/EasterRewardData_Easter.tsv", "#\tId\tTargetNum\tRewardPropIds\tRewardPropNums\tIsInfinity\n"
                                                   "\t1\t100\t1\t20\t0\n"
                                                   "\t2\t100\t1\t30\t1\n");
    Start(MergeTheme::Easter);
    const MergeTables tables(MergeTheme::Easter);
    EasterPrizes prizes(tables);
    Random chance(1);
    const int coins = GameManager::PlayerData().CoinNum();
    EXPECT_EQ(prizes.Add(250, chance).size(), 2u);
    EXPECT_EQ(prizes.Progress(), 50);
    EXPECT_EQ(prizes.Next().Id, 2) << "that one comes again and again";
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 50);
}

// Two quick taps fill the first present once. It is the player's before anything of it is to be seen, and what is left
// over counts for the next.
TEST_F(MergeTest, quick_taps_on_eggs_pay_each_present_once)
{
    Start(MergeTheme::Easter);
    MergeModel::Instance().Data.currentMaxMergeStage = 5; // beyond the first guides
    Lay(*Board(6, 6), "50103 50103");
    GameManager::UI().ShowUIForm("MergeMainMenu_Easter");
    Play("until MergeMainMenu_Easter; wait 1");
    const int coins = GameManager::PlayerData().CoinNum();
    Play("tap Square_0; tap Square_0; tap Square_1; tap Square_1");
    const EasterPrizes prizes(MergeTables::Of(MergeTheme::Easter));
    const auto owns = [&] {
        return std::tuple(GameManager::PlayerData().CoinNum(), prizes.Next().Id, prizes.Progress(),
                          Saved()->GetProps().size());
    };
    const auto owned = owns();
    EXPECT_EQ(owned, std::tuple(coins + 20, 2, 4, 0u));
    Play("until MergeEasterRewardPanel; until m_GuideMenu; tap m_SkipButton; wait 1; tap m_CloseButton; gone "
         "MergeMainMenu_Easter");
    EXPECT_EQ(owns(), owned);
}

// Who leaves before the big egg breaks sees all the same what was in it.
TEST_F(MergeTest, eggs_break_for_who_is_in_a_hurry)
{
    Start(MergeTheme::Easter);
    MergeModel::Instance().Data.currentMaxMergeStage = 5; // beyond the first guides
    Lay(*Board(6, 6), "50104");
    GameManager::UI().ShowUIForm("MergeMainMenu_Easter");
    Play("until MergeMainMenu_Easter; wait 1; tap Square_0; tap Square_0; back; until DefaultRewardPanel; wait 3; "
         "tap DefaultRewardPanel/blackBg; gone MergeMainMenu_Easter");
}

// On a slow phone the chest opens when its board has long been closed.
TEST_F(MergeTest, a_chest_opens_also_when_its_board_has_gone)
{
    Start(MergeTheme::Valentine);
    MergeModel::Instance().Data.currentMaxMergeStage = 9;
    Lay(*Board(5, 5), "10110 10110");
    GameManager::UI().ShowUIForm("MergeMainMenu_Valentine");
    Play("until MergeMainMenu_Valentine; wait 1; drag Square_0 Square_1; until m_NewPropMergedBoard; wait 1");
    ResourceManager::Lateness = 4;
    Play("tap m_BgButton; wait 0.8; tap m_CloseButton; gone MergeMainMenu_Valentine; wait 3");
    EXPECT_FALSE(GameManager::UI().HasUIForm("MergeMainMenu_Valentine"));
    EXPECT_NO_THROW(Play("until FinalChestRewardPanel_Valentine"));
}

// Who has no time to tap them loses nothing: what they would have filled is paid at the end.
TEST_F(MergeTest, eggs_that_are_left_over_count_as_well)
{
    Start(MergeTheme::Easter);
    Lay(*Board(6, 6), "50105 50105"); // 20 coins, boxes that nobody can use any more, 30 coins
    const int coins = GameManager::PlayerData().CoinNum();
    EXPECT_EQ(MergeManager::EndActivity(), (std::vector<ItemData>{{TotalItemData::Coin, 50}}));
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 50);
}

// What is in the chest is the player's with the merge. Watching brings nothing more.
TEST_F(MergeTest, letters_end_with_a_chest_whoever_watches_it)
{
    Start(MergeTheme::Valentine);
    MergeModel::Instance().Data.currentMaxMergeStage = 9;
    Lay(*Board(5, 5), "10110 10110");
    GameManager::UI().ShowUIForm("MergeMainMenu_Valentine");
    Play("until MergeMainMenu_Valentine; wait 1");
    const int coins = GameManager::PlayerData().CoinNum();
    Play("drag Square_0 Square_1; wait 0.2");
    const int paid = GameManager::PlayerData().CoinNum();
    EXPECT_EQ(paid, coins + 600);
    Play("until m_NewPropMergedBoard; wait 1; tap m_BgButton; until FinalChestRewardPanel_Valentine; wait 4; "
         "tap FinalChestRewardPanel_Valentine/blackBg; until m_GuideMenu; tap m_SkipButton; wait 1; tap m_CloseButton; "
         "gone "
         "MergeMainMenu_Valentine");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), paid);
    EXPECT_TRUE(Saved()->GetProp(10111));
}

// The guests take their leave whether boxes are left or not.
TEST_F(MergeTest, the_long_table_is_cleared)
{
    for (const bool hasBoxes : {true, false}) {
        Start(MergeTheme::Thanksgiving, hasBoxes ? 10001 : 10002);
        if (!hasBoxes)
            while (MergeModel::UseEnergyBox()) {
            }
        engine.clock.Advance(TimeSpan::Days(3));
        MergeEnding::Begin();
        Play("until MergeLastChanceEndMenu_Thanksgiving");
        Play(hasBoxes
                 ? "tap m_OkButton; until MergeMainMenu_Thanksgiving; back; until MergeLastChanceMenu_Thanksgiving; "
                   "back; until MergeGiveUpMenu_Thanksgiving; tap m_GiveUpButton"
                 : "tap m_cuButton");
        Play("until MergeEndMenu_Thanksgiving; back; gone MergeEndMenu_Thanksgiving");
        EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
    }
}
