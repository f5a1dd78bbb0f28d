#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/flow/ArrivalStep.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/MergeTest.h"

// From the map onto the board, where two fins become a mask, and to the end, when the board turns into coins. Nothing
// of it waits for a popup that the theme has not.
TEST_F(MergeTest, player_goes_through_an_event)
{
    GameManager::PlayerData().SetNowLevel(MergeSchedule::UnlockLevel());
    ArrivalStep::Find(ProcessType::ShowMergeStartProcess)->play();
    Play("until MergeMainMenu; tap m_SupplyButton; wait 1; drag Square_7 Square_8; wait 2; tap m_NewPropMergedBoard; "
         "tap m_CloseButton; gone MergeMainMenu");
    EXPECT_EQ(MergeModel::EnergyBoxes(), 9);
    EXPECT_EQ(MergeModel::Instance().Data.currentMaxMergeStage, 1);
    EXPECT_TRUE(Saved()->GetProp(10102));

    MergeModel::Instance().StoreProp(20104);
    const int coins = GameManager::PlayerData().CoinNum();
    engine.clock.Advance(TimeSpan::Days(3));
    MergeEnding::Begin();
    EXPECT_GT(GameManager::PlayerData().CoinNum(), coins);
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
    log.Said();
}
