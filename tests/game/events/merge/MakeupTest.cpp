#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/makeup/Makeover.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/MergeTest.h"

// From the board to the mirror and back: the wrong thing costs nothing, the right one is on for good, and so is what
// was in a chest, also when the player leaves before it is seen.
TEST_F(MergeTest, posy_gets_ready_for_the_ball)
{
    Start(MergeTheme::Makeup);
    MergeModel::Instance().Data.currentMaxMergeStage = 3;
    PeriodNumber{"CurrentMakeupStage"}.Set(1);
    GameManager::UI().ShowUIForm("MergeMainMenu_Makeup");
    Play("until MergeMainMenu_Makeup; wait 0.5; tap makeupButton; until rightButton; wait 0.3; tap wrongButton; wait "
         "0.3");
    EXPECT_EQ(Makeover::Stage(), 1);
    Play("tap rightButton; wait 0.3; back; gone makeupBoard; wait 0.6; tap makeupButton; until rightButton; wait 0.3");
    EXPECT_EQ(Makeover::Stage(), 2);
    EXPECT_TRUE(Makeover::HasNext());
    Play("tap skipButton; until MakeupChestRewardPanel");
    EXPECT_EQ(Makeover::Stage(), 3);
    EXPECT_EQ(Makeover::LastChest(), 1);
    EXPECT_FALSE(Makeover::HasNext());
}
