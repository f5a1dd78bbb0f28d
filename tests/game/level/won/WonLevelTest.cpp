/*
 * Wins levels by calling the ending directly and checks what is paid, shown and counted
 * afterwards. Win() opens the level, notes coins and stars, listens for the way to the map and
 * then starts the ending; Won() gives the difference since that note. The tests then tap through
 * the panels that follow, often at awkward moments, to see that neither payment nor panel depends
 * on the player's patience. Whatever changes the rewards, such as a recorded failure or another
 * reward table, has to be set before Win(), because the payment is made at once.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/data/overrides/WinpanelChestIncreaseRewardsRvDebugOverride.h"
#include "game/data/tables/DTLevelReward.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/screen/LevelEnding.h"
#include "game/level/won/GameWellDonePanel.h"
#include "game/progression/ObjectiveStore.h"
#include "game/resources/ResourceManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class WonLevel : public GameUnderTest {
protected:
    // No tile is tapped: the ending is started by hand as soon as the level is playing. The note
    // in before is taken just ahead of it, so Won() holds nothing that came from opening the
    // level.
    void Win(int level)
    {
        GameManager::PlayerData().SetNowLevel(level);
        GameManager::UI().ShowUIForm("PlinketPanel");
        ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        before = {Coins(), GameManager::PlayerData().StarNum()};
        GameManager::Event().Subscribe(CommonEventArgs::EventId, [this](Object*, GameEventArgs& e) {
            // Once set it stays set, since later events of other types are only or-ed in.
            hasLeft |= static_cast<CommonEventArgs&>(e).Type == CommonEventType::GameToMap;
        });
        PlinketPanel::Current()->GetPart<LevelEnding>().GameWinProcess(true);
    }
    static int Coins() { return GameManager::PlayerData().CoinNum(); }
    std::pair<int, int> Won() const
    {
        return {Coins() - before.first, GameManager::PlayerData().StarNum() - before.second};
    }

    std::pair<int, int> before;
    bool hasLeft = false; // for the map
};

} // namespace

TEST_F(WonLevel, pays_before_anything_is_shown)
{
    Win(12);
    EXPECT_EQ(Won(), std::pair(20, 1)) << "twice as much at the first try";
    // Ten seconds let the panels come up; the sum must not grow while they show what was already
    // paid.
    Wait(10);
    EXPECT_EQ(Won(), std::pair(20, 1));

    Play("until AdsFreeCoin_Btn; tap AdsFreeCoin_Btn; wait 5; tap AdScreen/Close_Btn; until Home_Btn; wait 0.2");
    // The 20 coins of the win and 100 for the advertisement make 120.
    EXPECT_EQ(Won().first, 120);
    // A refresh must not bring the button back once its advertisement has been paid for.
    GameManager::UI().GetUIForm<GameWellDonePanel>()->RefreshAdsBtn();
    EXPECT_FALSE(GameManager::UI().GetUIForm("GameWellDonePanel")->FindBelow("AdsFreeCoin_Btn")->IsActive());
}

TEST_F(WonLevel, shows_its_panel_although_what_comes_before_it_fails)
{
    const Registration broken =
        LevelEnding::BeforeWinPanel.Answer([](const Action&) { throw std::runtime_error("no tasks today"); });
    Win(12);
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("GameWellDonePanel"); }));
    EXPECT_NE(log.Said().find("no tasks today"), std::string::npos);
}

TEST_F(WonLevel, of_the_hard_kind_pays_more_and_the_back_key_leads_on)
{
    // With a failure on record this is no first try, so the 20 coins here are not the doubled ones
    // of level 12. The second star comes from the hard kind.
    LevelFirstWinUtil::RecordFail(10);
    Win(10);
    EXPECT_EQ(Won(), std::pair(20, 2));
    Play("until GameWellDonePanel; back; wait 0.2");
    EXPECT_FALSE(hasLeft) << "not before everything was seen";
    Play(
        "until GetBGPanel; wait 2; back; gone GetBGPanel; wait 2; back; wait 0.2"); // the new scene goes into the album
    EXPECT_TRUE(hasLeft);
}

TEST_F(WonLevel, shows_a_new_scene_also_to_those_who_tap_on_in_haste)
{
    const int scene = GameManager::PlayerData().BGImageIndex();
    Win(10);
    Play("until GameWellDonePanel");
    ResourceManager::Lateness = 0.5f; // a slow phone
    ASSERT_TRUE(WaitUntil([] { return Finger::FindButton("HomeSmall_Btn"); }));
    // The place is noted once and tapped blindly from then on, as a hasty finger does, whatever
    // lies there by that time.
    const Vec2 goOn = Finger::MiddleOf(*Finger::FindButton("HomeSmall_Btn"));
    // The taps begin while the resources are still held back, so some of them ask to go on before
    // the new scene can be shown.
    for (int i = 0; i < 5; ++i) {
        Finger::Tap(goOn);
        Wait(0.15f);
    }
    ResourceManager::Lateness = 0;
    Wait(2);
    EXPECT_TRUE(GameManager::UI().IsShown("GetBGPanel"));
    EXPECT_FALSE(hasLeft);
    // The scene is only presented; the one in use stays until the player chooses.
    EXPECT_EQ(GameManager::PlayerData().BGImageIndex(), scene);
}

TEST_F(WonLevel, counts_for_the_goals_and_fills_the_bank)
{
    using enum ObjectiveType;
    constexpr int Hard = 30;
    GameManager::PlayerData().SetIsRemoveAds(true); // else that is on offer in place of the bank
    Win(Hard);
    for (ObjectiveType goal : {Pass_Levels, Daily_First_Mainline_Win, Daily_Hard_Level_Win, Daily_Continuous_Win})
        EXPECT_EQ(ObjectiveStore::GetProgress(goal, false), 1) << ToText(goal);
    EXPECT_EQ(PiggyBankModel::Instance().Data.AddCoinByCurLevel, 200);
}

TEST_F(WonLevel, brings_the_next_surprise_nearer)
{
    // A milestone spans the levels from From to Level, and Done() runs from 0 to Length() between
    // them. Next() counts the level it is given, so at scene->Level it still finds the same scene,
    // and one level later it finds a span that starts where this one ended.
    const std::optional<WinMilestone> scene = WinMilestone::Next(12);
    ASSERT_TRUE(scene && scene->BGID);
    EXPECT_FALSE(scene->Basket);
    EXPECT_EQ(scene->Done(scene->From), 0);
    EXPECT_EQ(scene->Done(scene->Level), scene->Length());
    EXPECT_EQ(WinMilestone::Next(scene->Level)->Level, scene->Level) << "whoever has come to it gets it";
    EXPECT_EQ(WinMilestone::Next(scene->Level + 1)->From, scene->Level);

    // From here on baskets count as well, which is why Next(12) is asked a second time.
    WinpanelChestIncreaseRewardsRvDebugOverride::SetLocalForceOn(true);
    const LevelRewardData* basket = DTLevelReward::Get().GetNextUnlockLevelReward(12);
    const std::optional<WinMilestone> next = WinMilestone::Next(12);
    // The nearer of the two is next: a basket at 13 and a scene at 20 would give 13. If both fall
    // on one level, the milestone must still carry the basket.
    EXPECT_EQ(next->Level, std::min(basket->RewardGetLevel, scene->Level));
    EXPECT_EQ(next->Basket, basket->RewardGetLevel == next->Level ? basket : nullptr);
}

TEST_F(WonLevel, gives_a_scene_out_of_a_basket_like_any_other)
{
    constexpr int Parade = 2001;
    WinpanelChestIncreaseRewardsRvDebugOverride::SetLocalForceOn(true);
    // The table is cut down to one row before the win. Winning level 12 leads to level 13, which
    // is where this basket is due.
    DTLevelReward::Get().LevelRewardDatas = {
        {.ID = 1, .RewardGetLevel = 13, .RewardIDs = std::to_string(Parade), .RewardNums = "1"}};
    Win(12);
    EXPECT_TRUE(GameManager::PlayerData().IsOwnBGID(Parade));
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("GetBGPanel"); }));
}

TEST_F(WonLevel, pays_what_lies_in_a_basket)
{
    WinpanelChestIncreaseRewardsRvDebugOverride::SetLocalForceOn(true);
    DTLevelReward::Get().LevelRewardDatas = {{.ID = 1, .RewardGetLevel = 13, .RewardIDs = "1", .RewardNums = "50"}};
    Win(12);
    // The basket's 50 are paid along with the win, before any button is tapped. The advertisement
    // below adds the same 50 again, so 70 becomes 120.
    EXPECT_EQ(Won().first, 20 + 50);
    // This tap comes as soon as the button can be hit and must not count; the next one, 0.7
    // seconds later, does.
    Play("tap doubleRewardBtn; wait 0.3");
    EXPECT_FALSE(GameManager::UI().HasUIForm("AdsCanvasPanel")) << "for a finger that only goes on";
    Play("wait 0.4; tap doubleRewardBtn; wait 5; tap AdScreen/Close_Btn; until HomeSmall_Btn; wait 0.2");
    EXPECT_EQ(Won().first, 20 + 100) << "once more for an advertisement";
}

TEST_F(WonLevel, starts_no_ad_for_a_finger_that_hurries_its_stars)
{
    Win(12);
    Play("until GameWellDonePanel");
    // The button's place is read from the form, where it can be found before a finger can reach
    // it. Tapping there hurries the show along until the button itself lies under the finger.
    const Vec2 ad = Finger::MiddleOf(*GameManager::UI().GetUIForm("GameWellDonePanel")->FindBelow("AdsFreeCoin_Btn"));
    while (!Finger::FindButton("AdsFreeCoin_Btn")) {
        Finger::Tap(ad);
        Wait(0.2f);
    }
    // This is the tap too many of somebody still hurrying. Only the one 0.7 seconds later is taken
    // as meant for the advertisement.
    Finger::Tap(ad);
    Wait(0.5f);
    EXPECT_FALSE(GameManager::UI().HasUIForm("AdsCanvasPanel"));
    Wait(0.2f);
    Finger::Tap(ad);
    Wait(0.5f);
    EXPECT_TRUE(GameManager::UI().HasUIForm("AdsCanvasPanel"));
}
