/*
 * Plays level 30 as a duel and checks how its start, its win and its scores fit into the level.
 * The duel itself is played by answers given to LevelDuel, and a change of scores by a
 * PkListenData event. Wins are brought about by calling GameWinProcess directly, so no board has
 * to be cleared. What follows runs through the process queue and needs time, and sometimes a tap
 * on the reward panel.
 */
#include "game/level/modes/LevelDuel.h"
#include "engine/render/Camera.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/screen/LevelEnding.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class LevelDuelTest : public GameUnderTest {
protected:
    void Open()
    {
        GameManager::PlayerData().SetNowLevel(30);
        GameManager::UI().ShowUIForm("PlinketPanel");
        ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    }
    // Being a member, the answer is in place before a test opens the panel and lasts until the
    // test is over.
    Registration running = LevelDuel::IsPlaying.Answer([] { return true; });
};

TEST_F(LevelDuelTest, A_win_counts_once_and_shows_its_flags)
{
    int wins = 0;
    // The comma counts the call and then returns 10 as the result.
    Registration win = LevelDuel::Win.Answer([&] { return ++wins, 10; });
    Open();
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().HasUIForm("PkStartGameRewardPanel"); }));
    PlinketPanel::Current()->GetPart<LevelEnding>().GameWinProcess(true);
    // No time has passed since the call above, so the win must have been counted inside it and not
    // by a later step of the queue.
    EXPECT_EQ(wins, 1) << "before anything is shown";
    // Each time it is asked, the condition also moves a reward panel on, since the duel's process
    // would otherwise wait for the player.
    EXPECT_TRUE(WaitUntil([] {
        if (RewardPanel* stage = RewardManager::Instance().GetRewardPanel())
            stage->Advance();
        return !GameManager::Process().IsContainProcess(ProcessType::GameWin_PkGameWin);
    }));
    EXPECT_TRUE(GameManager::UI().HasUIForm("PkGameShowPkSorcePanel"));
    EXPECT_EQ(wins, 1);
}

TEST_F(LevelDuelTest, A_duel_that_fails_does_not_keep_the_win_panel_away)
{
    const Registration broken =
        LevelDuel::IsShowGameOverGuideText.Answer([](int) -> int { throw std::runtime_error("bad duel"); });
    Open();
    PlinketPanel::Current()->GetPart<LevelEnding>().GameWinProcess(true);
    // The error has to end up in the log while the remaining steps of the win still run.
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("GameWellDonePanel"); }));
    EXPECT_NE(log.Said().find("bad duel"), std::string::npos);
}

TEST_F(LevelDuelTest, The_scores_come_down_for_a_moment_when_they_change)
{
    Open();
    const SceneObject& root = *PlinketPanel::Current()->PkShowRoot;
    auto change = [] { GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::PkListenData)); };
    change();
    Wait(1);
    EXPECT_EQ(root.Position().y, -100);
    change();
    // This is 1 + 2.8 = 3.8 seconds after the first change but 2.8 after the second. Scores that
    // are still down show that the time was started again.
    Wait(2.8f);
    EXPECT_EQ(root.Position().y, -100) << "the second change begins anew";
    Wait(1);
    engine.device.facts.safeArea = {.top = 45};
    Wait(0.1f);
    // With y growing upwards, a lower edge above the top of the view means that the name is wholly
    // out of sight.
    EXPECT_GT(root.FindBelow("SelfName_Text")->WorldBounds().Bottom(), Camera::Main().View().Top())
        << "nor does a name hang beside the camera";
}

TEST_F(LevelDuelTest, A_rival_who_scores_as_the_gloves_arrive_does_not_catch_them)
{
    const Registration win = LevelDuel::Win.Answer([] { return 10; });
    Open();
    PlinketPanel::Current()->GetPart<LevelEnding>().GameWinProcess(true);
    GameUnderTest::Play("until PkGameRewardPanel; wait 1; tap PkGameRewardPanel; until PkGameShowPkSorcePanel");
    // A change of scores now would bring the level's own display down. The gloves must still fly
    // to the result panel, so the receiver is looked up after the event.
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::PkListenData));
    Wait(0.5f);
    const IItemFlyReceiver* receiver = FlyReceivers::GetReceiverByItemType(TotalItemData::Pk);
    ASSERT_TRUE(receiver);
    EXPECT_TRUE(receiver->GetReceiverGameObject()->IsBelow(*GameManager::UI().GetUIForm("PkGameShowPkSorcePanel")));
}

TEST_F(LevelDuelTest, Boosters_that_are_bought_reach_their_buttons_also_when_the_scores_have_come_down)
{
    constexpr auto& Shuffle = TotalItemData::Prop_ChangePos;
    Open();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::PkListenData));
    Wait(1);
    // Worked out before the reward is given: what the player has, plus the two that are bought.
    const std::string more = std::to_string(GameManager::PlayerData().GetItemNum(Shuffle) + 2);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::None, {{Shuffle, 2}}, {.autoGetReward = true});
    const SkillItem& button = *PlinketPanel::Current()->GetPart<BoosterBar>().Find(Shuffle);
    EXPECT_TRUE(WaitUntil([&] { return button.FindBelow("ItemNum_Text")->Get<Text>()->GetText() == more; }));
}

} // namespace
