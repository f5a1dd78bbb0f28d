/*
 * Checks the prize wheel first by its rules and then on the screen. The rule tests call
 * Turntable::Spin() directly, with coins, the free spin or an ad as payment; it returns the field
 * won, or null when the payment is refused. The others open the form and tap at awkward moments,
 * using the coin price or the free spin as the sign of whether a tap was accepted. The fixture
 * supplies the level and enough coins for long series of spins.
 */
#include "game/progression/wheel/Turntable.h"
#include "engine/motion/Particles.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/progression/wheel/DTNormalTurntable.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <array>

namespace {

class TurntableTest : public GameUnderTest {
protected:
    TurntableTest()
    {
        Wait(0.1f);
        GameManager::PlayerData().SetNowLevel(8);
        // Covers the longest series: 400 spins at the prices tested below cost at most 317,800
        // coins, even if nothing were won back.
        GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 1'000'000);
    }
    static int Coins() { return GameManager::PlayerData().GetItemNum(TotalItemData::Coin); }
    // What a field pays in coins, 0 if it holds other prizes only, so that the price and the
    // winnings can be told apart.
    static int CoinsOf(const TurntableReward& field)
    {
        int coins = 0;
        for (const ItemData& prize : Turntable::PrizesOf(field))
            coins += prize.type == TotalItemData::Coin ? prize.num : 0;
        return coins;
    }
};

} // namespace

TEST_F(TurntableTest, the_first_spin_wins_the_jackpot_and_later_ones_after_a_while_at_the_latest)
{
    // The most spins a jackpot may take at guarantee levels 1, 2, 3 and from 4 on.
    constexpr std::array Longest{1, 5, 10, 30};
    // A reference, so it shows the level as the spins raise it.
    const int& level = PlayerBehaviorModel::Instance().Data.TurntableData.TurntableCoinSpinGuaranteeLevel;
    int since = 0;
    for (int i = 0; i < 400; ++i) {
        // Taken before the spin, which may change the level. Level 2 gives index 1, and 4 or more
        // give 3. The level has to be at least 1, as 0 would wrap round and make at() throw.
        const size_t stage = std::min<size_t>(static_cast<size_t>(level), Longest.size()) - 1;
        const TurntableReward* won = Turntable::Spin(Turntable::Payment::Coins);
        ASSERT_TRUE(won);
        ASSERT_LE(++since, Longest.at(stage));
        // Index 1 is the jackpot; the count starts again after it.
        if (won->Index == 1)
            since = 0;
    }
    // At the limits above, three jackpots take no more than 1 + 5 + 10 = 16 spins, so 400 are
    // plenty to get to the last stage.
    EXPECT_GE(level, 4);
}

TEST_F(TurntableTest, a_spin_costs_ever_more_coins_and_pays_at_once)
{
    for (int price : {100, 200, 300, 400, 800, 800}) {
        const int before = Coins();
        EXPECT_EQ(Turntable::CoinPrice(), price);
        const TurntableReward* won = Turntable::Spin(Turntable::Payment::Coins);
        ASSERT_TRUE(won);
        // No frame runs between the spin and this check: price and prize are both booked before
        // Spin() returns.
        EXPECT_EQ(Coins(), before - price + CoinsOf(*won));
    }
    GameManager::PlayerData().UseItem(TotalItemData::Coin, Coins(), false);
    EXPECT_FALSE(Turntable::Spin(Turntable::Payment::Coins));
}

TEST_F(TurntableTest, one_spin_a_day_is_free_and_ads_need_a_pause)
{
    EXPECT_TRUE(Turntable::Spin(Turntable::Payment::Free));
    EXPECT_FALSE(Turntable::Spin(Turntable::Payment::Free));
    EXPECT_TRUE(Turntable::Spin(Turntable::Payment::Ad));
    // There are ad spins left for today, but the next has to wait; five minutes are enough.
    EXPECT_TRUE(Turntable::HasAdSpins());
    EXPECT_FALSE(Turntable::IsAdSpinDue());
    engine.clock.Advance(TimeSpan::Minutes(5));
    EXPECT_TRUE(Turntable::IsAdSpinDue());
    engine.clock.Advance(TimeSpan::Days(1));
    // The new day takes effect for the free spin through this refresh.
    PlayerBehaviorModel::Instance().Refresh();
    EXPECT_TRUE(Turntable::IsFree());
}

// The back key does nothing meanwhile, and the buttons come back afterwards.
TEST_F(TurntableTest, the_wheel_turns_to_its_end_and_then_shows_the_prize)
{
    GameManager::UI().ShowUIForm("NormalTurntable");
    Play("until NormalTurntable; wait 2; tap FreeByDaliy_Btn; wait 1");
    EXPECT_FALSE(Turntable::IsFree());
    BackKeyHandler::HandleBack();
    Play("wait 1; tap coinSpinButton; wait 1");
    // Still the first price, so the tap on the coin button was ignored while the wheel was
    // turning.
    EXPECT_EQ(Turntable::CoinPrice(), 100);
    Play("until TurntableRewardPanel; wait 7; tap claimButton");
    EXPECT_TRUE(WaitUntil([] { return !RewardManager::HasStage(); }));
    Wait(4);
    // Now the same key closes the form that it could not close during the spin.
    BackKeyHandler::HandleBack();
    Play("gone NormalTurntable");
}

TEST_F(TurntableTest, sparks_fly_also_for_who_spins_while_the_wheel_still_swings_in)
{
    GameManager::UI().ShowUIForm("NormalTurntable");
    Play("until NormalTurntable; wait 0.5; tap FreeByDaliy_Btn; wait 1");
    // Shows that the early tap did start a spin, without which the sparks would have no reason to
    // fly.
    EXPECT_FALSE(Turntable::IsFree());
    const UIForm& wheel = *GameManager::UI().GetUIForm("NormalTurntable");
    EXPECT_TRUE(wheel.FindBelow("sparkEffect")->Get<Particles>()->IsPlaying());
}

// On a slow phone a tap on another button of the map may bring its screen as well.
TEST_F(TurntableTest, sparks_go_out_also_when_another_screen_covers_the_wheel_as_it_swings_in)
{
    GameManager::UI().ShowUIForm("NormalTurntable");
    // The other menu opens 0.3 seconds after the wheel appears, while it is still swinging in.
    // Interrupted there, the sparks must not go on by themselves after the return.
    Play("until NormalTurntable; wait 0.3; open CalendarChallengeMenu; until CalendarChallengeMenu; wait 1; back; "
         "until NormalTurntable; wait 1");
    const UIForm& wheel = *GameManager::UI().GetUIForm("NormalTurntable");
    EXPECT_FALSE(wheel.FindBelow("sparkEffect")->Get<Particles>()->IsPlaying());
}

TEST_F(TurntableTest, a_finger_that_hurried_the_wheel_starts_no_ad)
{
    Play("stage TurntableRewardPanel 1 100; tap adsButton; wait 0.3");
    EXPECT_FALSE(GameManager::UI().HasUIForm("AdsCanvasPanel"));
    // The same tap works about 0.7 seconds after the panel came, so the button is only deaf for a
    // moment.
    Play("wait 0.4; tap adsButton; until AdsCanvasPanel");
}

TEST_F(TurntableTest, a_tap_for_the_next_level_pays_for_no_spin_when_the_wheel_has_just_come_by_itself)
{
    // Plays the step that opens the wheel without a tap, the case in which a finger may already be
    // on its way to another button.
    ArrivalStep::Find(ProcessType::AutoShowTurntable)->play();
    Play("until NormalTurntable; tap coinSpinButton; wait 0.1");
    EXPECT_EQ(Turntable::CoinPrice(), 100);
    Play("wait 0.6; tap coinSpinButton; wait 0.1");
    // The price has gone up to that of the second spin, so this later tap was accepted.
    EXPECT_EQ(Turntable::CoinPrice(), 200);
}
