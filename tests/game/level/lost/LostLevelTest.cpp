/*
 * Loses a level and follows the player from the offer to play on, through the cards and the last
 * question, to another try or the map. The fixture fills the purse to one coin above the price,
 * notes the common events and ends a level by calling its fail process directly. Scripts then do
 * the tapping, and a raised Lateness makes forms arrive slowly so that taps can fall into the gap.
 * Coins, noted events and Losses() show what was decided: a loss may count once, and not before
 * the player has left, started again or let the clock run out.
 */
#include "engine/render/Group.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/overrides/LevelFailCountDownDebugOverride.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/lost/BaseGameFailPanel.h"
#include "game/level/lost/GameFailPanel.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/screen/LevelEnding.h"
#include "game/level/screen/LevelExit.h"
#include "game/resources/ResourceManager.h"
#include "game/tools/Finger.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class LostLevel : public GameUnderTest {
protected:
    static constexpr int Level = 12, Price = 900;

    LostLevel()
    {
        GameManager::PlayerData().SetNowLevel(Level);
        // Brings the purse to 901 whatever it held before. One purchase leaves 1, so the tests can
        // tell a single payment from none, and a second one cannot be paid.
        GameManager::PlayerData().AddItemNum(TotalItemData::Coin, Price + 1 - GameManager::PlayerData().CoinNum());
        GameManager::Event().Subscribe(CommonEventArgs::EventId, [this](Object*, GameEventArgs& e) {
            // The cast holds because the subscription is for the id of CommonEventArgs.
            heard.push_back(static_cast<CommonEventArgs&>(e).Type);
        });
    }

    // Opens a level if none is there, so a second call loses the same level again. The list of
    // events is emptied just before the loss, so Hears() knows what came after it. The last second
    // gives the offer time to appear.
    void Lose()
    {
        if (!PlinketPanel::Current())
            GameManager::UI().ShowUIForm("PlinketPanel");
        ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        heard.clear();
        PlinketPanel::Current()->GetPart<LevelEnding>().GameFailProcess(true);
        Wait(1);
    }
    // The countdown runs, and only coins help.
    void LoseWithoutCoins()
    {
        // Leaves 1 coin of the 901. The switch for the countdown is a toggle, so calling this
        // twice in a test would turn it off again.
        GameManager::PlayerData().AddItemNum(TotalItemData::Coin, -Price);
        LevelFailCountDownDebugOverride::ToggleLocalForceOn();
        GameManager::UI().ShowUIForm("PlinketPanel");
        ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        // Has to be set on the level's data before the loss. Lose() then finds this panel open and
        // uses it.
        PlinketPanel::Current()->Data().SetIsHaveContinue(); // for an ad
        Lose();
    }
    // Asks for exactly one event, so one that was sent twice fails as well. The short wait lets
    // events arrive that are still on their way.
    bool Hears(CommonEventType type)
    {
        Wait(0.1f);
        return std::ranges::count(heard, type) == 1;
    }
    static int Losses() { return LevelFirstWinUtil::GetFailTime(Level); }

    std::vector<CommonEventType> heard;
};

} // namespace

// The first purchase leaves 1 of 901 coins. After the second loss the button therefore leads to
// the shop, and closing that without buying must bring the offer back with the purse unchanged.
TEST_F(LostLevel, goes_on_for_coins)
{
    Lose();
    Play("tap Buy_Btn; gone ShopBuyItemPanel");
    EXPECT_TRUE(Hears(CommonEventType::UseCoinToAddThreeBack));
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), 1);
    EXPECT_EQ(Losses(), 0);

    Lose(); // there is one advertisement a level, and no coins are left
    EXPECT_FALSE(GameManager::UI().GetUIForm("ShopBuyItemPanel")->FindBelow("WatchAds_Btn")->IsActive());
    Play("tap Buy_Btn; until ShopMenuManager; wait 1; tap ShopMenuManager/closeButton; until ShopBuyItemPanel");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), 1);
}

// When the connection is lost the advertisement goes, and a finger that taps again may hit the
// button for coins. A tap 0.2 seconds later is ignored; half a second after that one the purchase
// is taken as meant.
TEST_F(LostLevel, is_not_bought_back_by_who_taps_again_for_an_ad_that_did_not_come)
{
    Lose();
    Play("tap WatchAds_Btn; until AdsCanvasPanel; offline; gone AdsCanvasPanel; wait 0.2; tap Buy_Btn; wait 0.2");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), Price + 1);
    Play("wait 0.3; tap Buy_Btn; gone ShopBuyItemPanel");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), 1);
}

// "Play on" moves to where the upper part of the ad's button was.
TEST_F(LostLevel, is_not_bought_back_by_a_tap_for_the_ad_that_has_just_gone)
{
    constexpr Vec2 Above{0, 8}; // pixels
    Lose();
    Wait(0.5f);
    // Measured while the button is still there, because it goes with the connection. The tap then
    // lands on the same spot of the screen, whatever has moved there.
    const Vec2 ad = Finger::MiddleOf(*GameManager::UI().GetUIForm("ShopBuyItemPanel")->FindBelow("WatchAds_Btn"));
    Play("offline; wait 0.1");
    Finger::Tap(ad + Above);
    Wait(0.2f);
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), Price + 1);
}

// On a slow phone the next screen takes a moment, and the board is still there.
TEST_F(LostLevel, is_played_no_more_once_the_player_has_left)
{
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    // Kept as a reference so that the old panel can be tapped while the next screen loads. It must
    // not be used after the wait for Current() to become null.
    PlinketPanel& level = *PlinketPanel::Current();
    ResourceManager::Lateness = 1;
    // The player has decided to leave, but for about a second the board stays in sight. Neither
    // the back key nor a tap on any of its tiles may have an effect in that time.
    LevelExit::EndLavaDungeon();
    const int tiles = level.Run().SurplusNum();
    Play("back; wait 0.5");
    for (TileItem& tile : level.Run().Board())
        level.Tap(tile);
    EXPECT_EQ(level.Run().SurplusNum(), tiles);
    EXPECT_FALSE(GameManager::UI().HasUIForm("GameSettingPanel"));
    EXPECT_TRUE(WaitUntil([] { return !PlinketPanel::Current(); }));
    EXPECT_EQ(Losses(), 1);
}

// After Exit_Btn the level is still there until the map has come. It must not react to fingers,
// and the back key must not open the settings over it.
TEST_F(LostLevel, takes_no_taps_while_the_map_is_on_its_way)
{
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    GameFailPanel::Ask(GameFailPanel::FromSettings);
    Play("until GameFailPanel; wait 0.7; tap Exit_Btn; gone GameFailPanel; back; wait 0.2");
    EXPECT_FALSE(GameManager::UI().HasUIForm("GameSettingPanel"));
    EXPECT_FALSE(PlinketPanel::Current()->CanvasGroup->IsInteractable());
}

TEST_F(LostLevel, is_not_lost_before_the_question_whether_to_leave_is_seen)
{
    // The question needs five seconds to load and is asked for again after four. The second
    // request must neither count as a loss nor keep the question from coming.
    ResourceManager::Lateness = 5;
    GameFailPanel::Ask(GameFailPanel::FromSettings);
    Wait(4);
    GameFailPanel::Ask(GameFailPanel::FromSettings);
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("GameFailPanel"); }));
    EXPECT_EQ(Losses(), 0);
}

// Calls the fail process itself because Lose() would wait a second, and the moment before the
// offer is what matters here. The panel is closed to fingers from the start and has to open again
// once the offer stands.
TEST_F(LostLevel, opens_nothing_else_before_its_offer)
{
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    PlinketPanel& panel = *PlinketPanel::Current();
    panel.GetPart<LevelEnding>().GameFailProcess(true);
    BackKeyHandler::HandleBack();
    EXPECT_FALSE(panel.CanvasGroup->IsInteractable());
    Wait(2);
    EXPECT_TRUE(GameManager::UI().IsShown("ShopBuyItemPanel"));
    EXPECT_FALSE(GameManager::UI().HasUIForm("GameSettingPanel"));
    EXPECT_TRUE(panel.CanvasGroup->IsInteractable());
}

TEST_F(LostLevel, costs_no_coins_when_an_advertisement_is_on_its_way)
{
    Lose();
    ResourceManager::Lateness = 0.5f; // a slow phone
    Play("tap WatchAds_Btn; wait 0.1; tap Buy_Btn; until AdScreen");
    ResourceManager::Lateness = 0;
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), Price + 1);
}

// Without a connection the button is hidden and nothing is counted. After an advertisement the
// day's count stands at 1, and the level remembers that it has been continued, which
// LoseWithoutCoins() sets by hand.
TEST_F(LostLevel, goes_on_for_an_advertisement_that_was_shown)
{
    Lose();
    Play("offline; wait 0.2");
    EXPECT_FALSE(GameManager::UI().GetUIForm("ShopBuyItemPanel")->FindBelow("WatchAds_Btn")->IsActive());
    EXPECT_EQ(GameManager::PlayerData().TodayWatchContinueAdTime(), 0);
    Play("online; until WatchAds_Btn; wait 0.7");
    Play("tap WatchAds_Btn; wait 5; tap AdScreen/Close_Btn; gone ShopBuyItemPanel");
    EXPECT_TRUE(Hears(CommonEventType::WatchAdsToAddThreeBack));
    EXPECT_EQ(GameManager::PlayerData().TodayWatchContinueAdTime(), 1);
    EXPECT_TRUE(PlinketPanel::Current()->Data().IsHaveContinue);
}

TEST_F(LostLevel, is_given_up_after_the_last_card_and_counts_once)
{
    // Adds something to lose, which puts a second card behind the first. The registration is held
    // in a variable so that it lasts for the whole test.
    const Registration event = LoseReward::All.Add(0, "Test", [] {
        return LoseReward{"3", "Coin", "", "LoseReward.{0}flags{1}"};
    });
    const auto title = [] {
        return GameManager::UI().GetUIForm("ShopBuyItemPanel")->FindBelow("Title_Text")->Get<Text>()->GetText();
    };
    Lose();
    EXPECT_EQ(title(), "No more space!");
    // The back key comes while the new card has just appeared and must not count as an answer to
    // it.
    Play("tap ShopBuyItemPanel/Close_Btn; until desText; back; wait 0.3");
    EXPECT_EQ(title(), "Are you sure?");
    EXPECT_FALSE(GameManager::UI().HasUIForm("GameFailPanel")) << "a card that nobody has read";
    Play("tap ShopBuyItemPanel/Close_Btn; until GameFailPanel; wait 0.5");
    // Going back from the last question begins the offer anew at its first card, which is why the
    // script below closes two cards again.
    Play("back; gone GameFailPanel; until ShopBuyItemPanel"); // no decision: the offer stands
    EXPECT_EQ(Losses(), 0);
    Play("wait 0.5; tap ShopBuyItemPanel/Close_Btn; wait 0.5; tap ShopBuyItemPanel/Close_Btn; "
         "until GameFailPanel; wait 0.7; tap TryAgain_Btn");
    EXPECT_TRUE(Hears(CommonEventType::GameToGame));
    EXPECT_EQ(Losses(), 1);
}

// On a slow phone the question takes a moment, and the board below can be played no more.
TEST_F(LostLevel, keeps_its_offer_until_the_last_question_is_there)
{
    // The question takes a second, and half a second after the tap the offer must still cover the
    // board. Without it the player would see a lost level with nothing to choose.
    Lose();
    ResourceManager::Lateness = 1;
    Play("wait 0.6; tap ShopBuyItemPanel/Close_Btn; wait 0.5");
    EXPECT_FALSE(GameManager::UI().HasUIForm("GameFailPanel"));
    EXPECT_TRUE(GameManager::UI().IsShown("ShopBuyItemPanel"));
    Play("until GameFailPanel; wait 0.5; back; gone GameFailPanel; until ShopBuyItemPanel");
}

// A layout may be damaged, or its download missing.
TEST_F(LostLevel, leads_on_without_its_offer)
{
    // The tag is not closed, so the layout cannot be read and the offer cannot open. The loss then
    // goes straight to the question, and the back key must bring the question again, as there is
    // no offer to return to.
    AddLayout("ShopBuyItemPanel", "<ShopBuyItemPanel");
    Lose();
    Play("until GameFailPanel; wait 0.5; back; wait 1; until GameFailPanel");
    EXPECT_EQ(Losses(), 0);
    Play("wait 0.7; tap TryAgain_Btn");
    EXPECT_TRUE(Hears(CommonEventType::GameToGame));
    log.Said();
}

// Neither the offer nor the question can be built here. The player must not be stuck on a lost
// board, so the level ends on the map and the loss is counted.
TEST_F(LostLevel, leads_home_when_nothing_can_be_asked)
{
    for (const char* form : {"ShopBuyItemPanel", "GameFailPanel"})
        AddLayout(form, "<Object");
    Lose();
    EXPECT_TRUE(Hears(CommonEventType::GameToMap));
    EXPECT_EQ(Losses(), 1);
    log.Said();
}

TEST_F(LostLevel, costs_nothing_twice)
{
    const auto isDue = [] { return true; };
    // The card and the event are registered under the same name, so the loss must be shown on one
    // card. That is why a single further tap on Close_Btn has to lead to the question.
    const Registration card = BaseGameFailPanel::OfEvents.Add(0, "GoldCollectionLosePanel", {false, isDue});
    const Registration event = LoseReward::All.Add(0, "GoldCollectionLosePanel", [] {
        return LoseReward{"3", "gold", "", "LoseReward.{0}gold{1}"};
    });
    Lose();
    Play("wait 0.6; tap ShopBuyItemPanel/Close_Btn; until GoldCollectionLosePanel; wait 0.6");
    Play("tap ShopBuyItemPanel/Close_Btn; until GameFailPanel");
}

// Both events name the same picture, number and text. The list must hold this once, although there
// are two registrations.
TEST_F(LostLevel, names_once_what_two_events_take)
{
    const auto roses = [] { return LoseReward{"3", "Coin", "", "LoseReward.{0}flags{1}"}; };
    const Registration one = LoseReward::All.Add(0, "One", roses), other = LoseReward::All.Add(0, "Other", roses);
    EXPECT_EQ(LoseReward::WhatIsLost().size(), 1u);
}

// TapToViewBtn puts the offer aside to show the board. The back key then means a return to the
// offer and not a refusal of it.
TEST_F(LostLevel, is_not_given_up_by_the_way_back_from_the_board)
{
    Lose();
    Play("wait 0.5; tap TapToViewBtn; until TapToReturnBtn; back; until ShopBuyItemPanel/Close_Btn");
    EXPECT_EQ(Losses(), 0);
}

// The league's card counts its bonus down before it goes, and is not disturbed in that.
TEST_F(LostLevel, shows_no_board_while_a_card_leaves)
{
    Play("cheat League 5; wait 0.5");
    Lose();
    // Sends away up to four cards, as the number depends on what is due. Each time the view button
    // is tapped 0.1 seconds after the card was dismissed, which must not interrupt its leaving;
    // the question at the end shows that the way was not blocked.
    for (int card = 0; card < 4 && !GameManager::UI().HasUIForm("GameFailPanel"); ++card)
        Play("wait 0.6; tap ShopBuyItemPanel/Close_Btn; wait 0.1; tap TapToViewBtn; wait 3");
    EXPECT_TRUE(GameManager::UI().HasUIForm("GameFailPanel"));
}

// The shop is slow to come, and lies over a card that the player has sent away meanwhile.
TEST_F(LostLevel, can_be_given_up_after_a_shop_that_came_late)
{
    Play("cheat League 5; wait 0.5");
    // With an empty purse the button for coins opens the shop.
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, -GameManager::PlayerData().CoinNum());
    Lose();
    Play("wait 0.6; tap ShopBuyItemPanel/Close_Btn; until PersonRankLosePanel; wait 0.6");
    ResourceManager::Lateness = 0.5f;
    // The card is sent away 0.1 seconds after the shop was asked for, so the shop opens over what
    // comes next. Once it is closed, the offer must be back and its Close_Btn must work.
    Play("tap Buy_Btn; wait 0.1; tap ShopBuyItemPanel/Close_Btn; until ShopMenuManager");
    ResourceManager::Lateness = 0;
    Play("wait 1; tap ShopMenuManager/closeButton; until ShopBuyItemPanel; tap ShopBuyItemPanel/Close_Btn; "
         "until GameFailPanel");
}

TEST_F(LostLevel, begins_again_when_the_clock_runs_out)
{
    LevelFailCountDownDebugOverride::ToggleLocalForceOn();
    Lose();
    // Lose() has already waited one second, so the clock has run for about 4.8 seconds here
    // without a loss. One second later, at 5.8, it must have run out.
    Wait(3.8f);
    EXPECT_EQ(Losses(), 0);
    Wait(1);
    EXPECT_TRUE(Hears(CommonEventType::GameToGame));
    EXPECT_EQ(Losses(), 1);
}

TEST_F(LostLevel, goes_on_when_enough_coins_were_bought_though_the_button_was_pressed_once)
{
    int presses = 0;
    // Adds 1 for each click on the button that is reported and 0 for any other event.
    const Registration witness = Analytics::Recorder.Answer(
        [&](const std::string& name, const Analytics::Parameters&) { presses += name == "Level_Buy_Continue_Click"; });
    LoseWithoutCoins();
    Play("wait 0.5; tap ContinueLevelPanel/Buy_Btn; until ShopMenuManager; wait 1");
    // Brings the purse from 1 back to 901 while the shop is open. Closing the shop must then
    // complete the purchase that was begun, without a second press being reported.
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, Price);
    Play("tap ShopMenuManager/closeButton; gone ShopMenuManager; wait 0.5");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), 1);
    EXPECT_EQ(presses, 1);
}

TEST_F(LostLevel, is_not_bought_back_by_a_tap_that_was_meant_for_a_tile)
{
    LoseWithoutCoins();
    // The purse holds 901 again, so the first tap could be paid for. It comes when the offer has
    // just appeared and must be ignored; after another half second the same tap counts.
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, Price);
    Play("tap ContinueLevelPanel/Buy_Btn; wait 0.2");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), Price + 1);
    Play("wait 0.3; tap ContinueLevelPanel/Buy_Btn; gone ContinueLevelPanel");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), 1);
}

// Two panels and the last question lie between the settings and the map. The loss is counted when
// the question is answered with Exit_Btn.
TEST_F(LostLevel, leaving_half_way_asks_first)
{
    GameManager::UI().ShowUIForm("GameSettingPanel");
    Play("tap GameSettingPanel/Quit_Btn; tap TotalGamePausePanel/QuitBtn; "
         "until GameFailPanel; wait 0.7; tap Exit_Btn; wait 0.2");
    EXPECT_TRUE(Hears(CommonEventType::GameToMap));
    EXPECT_EQ(Losses(), 1);
}

TEST_F(LostLevel, is_not_begun_again_by_a_finger_that_goes_on_tapping_on_quit)
{
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    GameManager::UI().ShowUIForm("GameSettingPanel");
    Play("tap GameSettingPanel/Quit_Btn; until TotalGamePausePanel; wait 1");
    // The spot is measured once, before the first tap, since the button may go with its panel. The
    // later taps hit whatever stands there by then, and that must not answer the question which
    // has just opened.
    const Vec2 quit = Finger::MiddleOf(*GameManager::UI().GetUIForm("TotalGamePausePanel")->FindBelow("QuitBtn"));
    for (int taps = 0; taps < 3; ++taps) {
        Finger::Tap(quit);
        Wait(0.15f);
    }
    EXPECT_TRUE(GameManager::UI().IsShown("GameFailPanel"));
    EXPECT_EQ(Losses(), 0);
}

// On a slow phone the next question takes a moment. It would come over the level that is being played again.
TEST_F(LostLevel, is_left_once_the_player_has_said_so)
{
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    GameManager::UI().ShowUIForm("GameSettingPanel");
    Play("until GameSettingPanel; wait 1");
    ResourceManager::Lateness = 4;
    // The pause panel needs four seconds. Continue_Btn is tapped after one second and Quit_Btn
    // again at 3.5; neither may undo or repeat the decision, so the settings are still there at
    // 3.7.
    Play("tap GameSettingPanel/Quit_Btn; wait 1; tap GameSettingPanel/Continue_Btn; wait 2.5; "
         "tap GameSettingPanel/Quit_Btn; wait 0.2");
    EXPECT_TRUE(GameManager::UI().IsShown("GameSettingPanel"));
    ResourceManager::Lateness = 1;
    Play("until TotalGamePausePanel; gone GameSettingPanel; wait 1");
    UIForm& pause = *GameManager::UI().GetUIForm("TotalGamePausePanel");
    Play("tap TotalGamePausePanel/QuitBtn; wait 0.8");
    // Clicks the button itself in the 0.2 seconds before the question arrives. The pause panel
    // must stay, because the player has already chosen to quit.
    pause.FindBelow("ContinuBtn")->Get<DelayButton>()->Click();
    Wait(0.1f);
    EXPECT_TRUE(pause.IsActiveInTree());
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("GameFailPanel"); }));
}

// It can be left out from afar.
TEST_F(LostLevel, is_offered_a_shuffle_only_where_one_comes)
{
    int shuffles = 0;
    BoosterUse::OnSkillUsed->Add([&](TotalItemData) { ++shuffles; });
    // The purse now holds 3601 coins, enough for the four purchases at 900 each that the two loops
    // make.
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 3 * Price);
    // The first pass expects the shuffle to be shown and to happen. Before the second it is
    // switched off from afar, and then neither may be the case.
    for (const int expected : {1, 0}) {
        if (expected == 0)
            Play("remote Level_Continue_RV_Remove3Only");
        for (const char* offer : {"ShopBuyItemPanel", "ContinueLevelPanel"}) {
            SCOPED_TRACE(offer);
            shuffles = 0;
            Lose();
            EXPECT_EQ(GameManager::UI().GetUIForm(offer)->FindBelow("FreeShuffle")->IsActive(), expected);
            Play("wait 0.5; tap Buy_Btn; wait 4");
            EXPECT_EQ(shuffles, expected);
            // The toggle chooses which offer the next loss brings. It is flipped twice in each
            // pass, so the second pass starts with ShopBuyItemPanel again.
            LevelFailCountDownDebugOverride::ToggleLocalForceOn(); // the other offer
        }
    }
}

// The shop takes a moment to come on a slow phone, and some tap again.
TEST_F(LostLevel, waits_for_who_is_in_the_shop)
{
    LoseWithoutCoins();
    Wait(0.5f);
    // The second tap follows after 0.07 seconds, while the shop is still on its way.
    for (int taps = 0; taps < 2; ++taps)
        Play("tap ContinueLevelPanel/Buy_Btn; wait 0.07");
    // Longer than the clock would need to run out, so it must stand still while the shop is open.
    // After the shop has closed it runs on, and six more seconds are enough for one loss.
    Play("until ShopMenuManager; wait 7");
    EXPECT_EQ(Losses(), 0);
    Play("tap ShopMenuManager/closeButton; gone ShopMenuManager; wait 0.5");
    EXPECT_EQ(Losses(), 0);
    Wait(6);
    EXPECT_EQ(Losses(), 1);
}

TEST_F(LostLevel, begins_anew_for_an_ad)
{
    GameManager::UI().ShowUIForm("GameSettingPanel");
    Play("until GameSettingPanel; wait 0.5");
    // Reports a reward for "RestartGame" as if an advertisement had just been watched, so none has
    // to be played. The level must start again exactly once, and the settings that lay over it
    // must close.
    GameManager::Event().Fire(nullptr, RewardAdEarnedRewardEventArgs::Create(true, Value(std::string("RestartGame"))));
    EXPECT_TRUE(Hears(CommonEventType::GameToGame));
    Play("gone GameSettingPanel");
}
