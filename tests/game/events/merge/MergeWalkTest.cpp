#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/flow/ArrivalStep.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/MergeTest.h"

// Two fins become a mask, and in the end the board turns into coins.
TEST_F(MergeTest, player_goes_through_an_event)
{
    GameManager::PlayerData().SetNowLevel(MergeSchedule::UnlockLevel());
    const ArrivalStep& begins = *ArrivalStep::Find(ProcessType::ShowMergeStartProcess);
    EXPECT_TRUE(begins.isDue({}));
    Start(MergeTheme::Ocean);
    EXPECT_FALSE(begins.isDue({}));
    GameManager::UI().ShowUIForm("MergeMainMenu");
    Play("until MergeMainMenu; tap m_SupplyButton; wait 1; drag Square_7 Square_8; wait 2; tap m_NewPropMergedBoard; "
         "tap m_CloseButton; gone MergeMainMenu");
    EXPECT_EQ(MergeModel::EnergyBoxes(), 9);
    EXPECT_EQ(MergeModel::Instance().Data.currentMaxMergeStage, 1);
    EXPECT_TRUE(Saved()->GetProp(10102));

    MergeModel::Instance().StoreProp(20104);
    const int coins = GameManager::PlayerData().CoinNum();
    engine.clock.Advance(TimeSpan::Days(3));
    MergeEnding::Settle();
    EXPECT_GT(GameManager::PlayerData().CoinNum(), coins);
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
    log.Said();
}
