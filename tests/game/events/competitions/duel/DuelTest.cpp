#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkPairing.h"
#include "game/events/competitions/duel/PkStage.h"
#include "tests/GameUnderTest.h"

namespace {

const DateTime Tuesday{2026, 5, 5, 18};

class DuelTest : public GameUnderTest {
protected:
    DuelTest()
    {
        engine.clock.RunByHand(Tuesday);
        GameManager::PlayerData().SetNowLevel(41);
        GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 9000);
        PkGameModel::SetForceOpenPkGame(true);
    }
    static PkGameModel& Duel() { return PkGameModel::Instance(); }
    static int Coins() { return GameManager::PlayerData().GetItemNum(TotalItemData::Coin); }
    // A whole duel with that many gloves against those of a rival; answers what it brought.
    int Play(int gloves, int rival)
    {
        const int before = Coins();
        EXPECT_TRUE(Duel().PayStake());
        Duel().Open();
        Duel().Data.SelfPlayerPkData.ItemNum = gloves;
        Duel().MeetRival({"Marigold", 7, rival});
        Duel().Data.EndDateTime = DateTime::UtcNow();
        Duel().BalanceActivity();
        Duel().BalanceActivity();
        return Coins() - before;
    }
};

TEST_F(DuelTest, the_stakes_rise_with_each_win_and_the_fourth_ends_the_day)
{
    EXPECT_EQ(Play(10, 5), 100);
    EXPECT_EQ(Play(10, 10), 0) << "a draw gives the stake back";
    EXPECT_EQ(Play(10, 5), 200);
    EXPECT_EQ(Play(3, 5), -500);
    for (const int won : {100, 200, 500, 1000}) {
        EXPECT_TRUE(Duel().IsCanOpen());
        EXPECT_EQ(Play(10, 5), won);
    }
    EXPECT_FALSE(Duel().IsCanOpen());
    engine.clock.RunByHand(Tuesday.AddDays(2));
    EXPECT_TRUE(Duel().IsCanOpen());
    Duel().StartNewDay();
    EXPECT_EQ(Duel().NeedCoinStartPkGame(), 100);
}

TEST_F(DuelTest, a_stake_without_a_duel_comes_back_once)
{
    const int before = Coins();
    Duel().PayStake();
    Duel().PayStake();
    EXPECT_EQ(Coins(), before - 100);
    Duel().ReturnStake();
    Duel().ReturnStake();
    EXPECT_EQ(Coins(), before);
}

// Whoever seeks finds somebody, who plays until the time is up and never loses gloves.
TEST_F(DuelTest, a_rival_comes_and_plays_whatever_the_player_does)
{
    std::vector<int> scores;
    for (int duel = 0; duel < 4; ++duel) {
        Duel().PayStake();
        bool isFound = false;
        PkPairing::Find(12, [&](bool is) { isFound = is; });
        for (int i = 0; i < 12 && !isFound; ++i) {
            engine.clock.RunByHand(DateTime::Now().AddSeconds(1));
            Wait(1.1f);
            PkPairing::RemoveListen(); // looks again
            PkPairing::AddListen();
        }
        EXPECT_TRUE(isFound) << "duel " << duel;
        EXPECT_FALSE(Duel().IsNoNetwork());
        Duel().Open();
        int last = 0;
        for (int i = 0; i < 4; ++i) {
            engine.clock.RunByHand(DateTime::Now().AddMinutes(5));
            PkPairing::RemoveListen();
            PkPairing::AddListen();
            Wait(0.1f);
            EXPECT_GE(Duel().Data.TargetPlayerPkData.ItemNum, last);
            last = Duel().Data.TargetPlayerPkData.ItemNum;
        }
        scores.push_back(last);
        Duel().BalanceActivity();
    }
    EXPECT_GT(std::ranges::max(scores), 0);
}

TEST_F(DuelTest, gloves_depend_on_the_tries_and_the_rival_comments_on_the_lead)
{
    Duel().PayStake();
    Duel().Open();
    Duel().MeetRival({"Marigold", 7, 12});
    int gloves = 0;
    const auto winAfter = [&](int losses) {
        for (int i = 0; i < losses; ++i)
            Duel().Lose();
        Duel().Win(gloves);
        return gloves;
    };
    EXPECT_EQ(winAfter(1), 5);
    EXPECT_EQ(Duel().IsShowGameOverGuideText(gloves), 5) << "still behind";
    EXPECT_EQ(winAfter(3), 2);
    EXPECT_EQ(Duel().IsShowGameOverGuideText(gloves), 0) << "not the same twice";
    EXPECT_EQ(winAfter(0), 10);
    EXPECT_EQ(Duel().IsShowGameOverGuideText(gloves), 4) << "overtaken";
}

} // namespace
