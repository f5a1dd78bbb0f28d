/*
 * Plays levels in which some tiles turn into keys shortly after the start, and clearing those keys
 * pays coins and opens a chest. Open shows a level and returns when it can be played, which is
 * before the keys are there. The tests then wait for the keys, tap or sweep them, and read the
 * purse, the process queue and the screens. Several go on to the win panel, because a chest that
 * hangs would hold up the win.
 */
#include "game/level/modes/CoinPattern.h"

#include "engine/scene/Layout.h"
#include "game/ads/AdsComponent.h"
#include "game/ads/HidesBanner.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"
#include "game/level/model/rules/search/WinnableDeal.h"
#include "game/level/modes/LevelDuel.h"
#include "game/level/tiles/TileItemView.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

class CoinPatternTest : public GameUnderTest {
protected:
    PlinketPanel& Open(int level)
    {
        Wait(0.1f);
        GameManager::PlayerData().SetNowLevel(level);
        GameManager::UI().ShowUIForm("PlinketPanel");
        EXPECT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        return *PlinketPanel::Current();
    }

    // Searches one whole winning order from the present state and taps it tile by tile. The order
    // is not searched again, so the keys must have come before the call: a tile that changed its
    // kind halfway would spoil it. isDue is asked before each tap, which lets a caller stop in the
    // middle or as soon as the level is won.
    void TapAsLongAs(PlinketPanel& panel, const std::function<bool()>& isDue)
    {
        const std::optional<std::vector<int>> taps = FindWinningTaps(panel.Run(), 1);
        ASSERT_TRUE(taps);
        for (const int number : *taps) {
            if (!isDue())
                return;
            // The winning order consists of indexes into Tiles(), which still holds tiles that
            // have left the board.
            panel.Tap(panel.Run().Tiles()[static_cast<size_t>(number)]);
            Wait(0.1f);
        }
    }
};

TEST_F(CoinPatternTest, the_last_key_opens_the_chest_once)
{
    Plinket_LevelData level;
    // Three tiles each of the kinds 2 to 10, in rows of seven. A step to the right adds 2 and a
    // new row 32, so tile 8 lies at 1 * 32 + 1 * 2 = 34.
    for (int i = 0; i < 27; ++i) // side by side: others are left when all keys are found, and no win pays as well
        level.AllLayerTileDict[1][i / 7 * 32 + i % 7 * 2] = {.TileID = 2 + i / 3};
    Plinket_LevelData::SaveLocal(10, level);
    PlinketPanel& panel = Open(10);
    const auto keysLeft = [&] {
        // A destroyed tile is projected to 0 and so no longer counts as a key, although it stays
        // in Tiles().
        return std::ranges::count(panel.Run().Tiles(), DdaConstants::KeyTileID,
                                  [](const TileItem& tile) { return tile.IsDestroyed ? 0 : tile.Data.TileID; });
    };
    EXPECT_EQ(keysLeft(), 0);
    EXPECT_TRUE(WaitUntil([&] { return keysLeft() == panel.Data().CoinPatternTileNum; }));
    const int coins = GameManager::PlayerData().CoinNum();
    for (TileItem& tile : panel.Run().Tiles())
        if (tile.Data.TileID == DdaConstants::KeyTileID) {
            panel.Tap(tile);
            Wait(0.1f);
        }
    EXPECT_EQ(keysLeft(), 0);
    // Every three keys are worth 50 coins, so six would bring 6 / 3 * 50 = 100. The purse has them
    // at once, while the flag for the opened chest follows later.
    EXPECT_GE(GameManager::PlayerData().CoinNum(), coins + panel.Data().CoinPatternTileNum / 3 * 50);
    EXPECT_FALSE(panel.Data().IsHaveOpenCoinPattern) << "they are still on their way";
    const int rich = GameManager::PlayerData().CoinNum();
    // Asking for outstanding rewards while the coins are still flying must not pay them a second
    // time, so the purse is compared again after the chest has opened.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::None); // as a purchase does that comes late
    EXPECT_TRUE(WaitUntil([&] { return panel.Data().IsHaveOpenCoinPattern; }));
    Wait(0.1f);
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), rich) << "they are given once";
}

// Two of a kind and a key would be taken, and what is left could be neither won nor lost.
TEST_F(CoinPatternTest, no_tile_turns_into_a_key_after_the_robot_has_chosen_it)
{
    PlinketPanel& panel = Open(20);
    const auto hasKeys = [&panel] {
        return std::ranges::any_of(panel.Run().Tiles(),
                                   [](const TileItem& tile) { return tile.Data.TileID == DdaConstants::KeyTileID; });
    };
    // Five seconds are enough for the keys in other tests, so their absence below is due to the
    // lock. They must still come once it is lifted.
    panel.LockInput(); // as he does until he has taken them
    Wait(5);
    EXPECT_FALSE(hasKeys());
    panel.UnlockInput();
    EXPECT_TRUE(WaitUntil(hasKeys));
}

TEST_F(CoinPatternTest, keys_that_are_swept_away_open_the_chest_as_well)
{
    PlinketPanel& panel = Open(10);
    Wait(5); // until the tiles have their keys
    TileList keys;
    for (TileItem& tile : panel.Run().Board())
        if (tile.Data.TileID == DdaConstants::KeyTileID)
            keys.push_back(&tile);
    const int coins = GameManager::PlayerData().CoinNum();
    // Steps of three meet end() exactly because the keys come in multiples of three. Six keys make
    // two sweeps, and no key is tapped.
    for (auto three = keys.begin(); three != keys.end(); three += 3)
        panel.Do(TotalItemData::None, panel.Run().Sweep({three, three + 3}));
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + panel.GetPart<CoinPattern>().RewardCoinNumByCoinPattern());
    TapAsLongAs(panel, [&] { return !panel.Run().CheckIsWin(); });
    // The condition also does work: whenever it is asked, it moves a reward panel on, as a
    // player's tap would, until the win panel is there.
    EXPECT_TRUE(WaitUntil([&] {
        if (RewardPanel* stage = RewardManager::Instance().GetRewardPanel())
            stage->Advance();
        return GameManager::UI().IsShown("GameWellDonePanel");
    }));
}

TEST_F(CoinPatternTest, new_tiles_and_what_is_at_stake_in_a_duel_are_told_before_the_keys_are_shown)
{
    const Registration mine = DTLevelUtil::IsGoldCollected.Answer([] { return true; });
    const Registration duel = LevelDuel::IsPlaying.Answer([] { return true; });
    // Gold, duel and chest must all be set up before Open, since the level's data is made when the
    // panel opens.
    DTLevelID::Get().SetAsSpecialGoldTile(50); // as when the mine opens there
    PlinketPanel& panel = Open(50);
    ASSERT_TRUE(panel.Data().IsCoinPattern);
    // At the end of this script the duel's panel has just come up, so no tile may be a key yet.
    // The keys' own layout follows afterwards.
    Play("until ElementUnlockPanel; wait 1; tap okButton; until PkStartGameRewardPanel");
    EXPECT_EQ(std::ranges::count(panel.Run().Tiles(), DdaConstants::KeyTileID,
                                 [](const TileItem& tile) { return tile.Data.TileID; }),
              0)
        << "later both would come over somebody who plays";
    EXPECT_TRUE(WaitUntil([] { return PlinketPanel::Current()->FindBelow("KeyRoot"); }));
}

TEST_F(CoinPatternTest, a_screen_that_comes_over_the_first_look_at_the_keys_changes_nothing)
{
    int level = 0;
    // The other screen arrives at four different moments after the start, on levels 10, 20, 30 and
    // 40. Whichever moment it hits, the start process has to wait underneath and then hand out the
    // full number of keys.
    for (const float seconds : {0.0f, 0.5f, 2.5f, 3.5f}) {
        PlinketPanel& panel = Open(level += 10); // in each the chest comes once
        Wait(seconds);
        GameManager::UI().ShowUIForm("ObjectivePanel");
        Wait(1);
        EXPECT_TRUE(GameManager::Process().IsContainProcess(ProcessType::GameStart_CoinPattern))
            << "nothing follows before the level is seen again";
        GameManager::UI().HideUIForm("ObjectivePanel");
        Wait(1);
        EXPECT_EQ(std::ranges::count(panel.Run().Tiles(), DdaConstants::KeyTileID,
                                     [](const TileItem& tile) { return tile.Data.TileID; }),
                  panel.Data().CoinPatternTileNum);
        TapAsLongAs(panel, [&] { return !panel.Run().CheckIsWin(); });
        EXPECT_TRUE(WaitUntil([&] {
            if (RewardPanel* stage = RewardManager::Instance().GetRewardPanel())
                stage->Advance();
            return GameManager::UI().IsShown("GameWellDonePanel");
        })) << seconds;
        GameManager::UI().HideUIForm("GameWellDonePanel");
        // The old panel has to be gone before the next round, so that Open waits for the new one.
        GameManager::UI().HideUIForm("PlinketPanel");
        Wait(1);
    }
}

TEST_F(CoinPatternTest, tiles_lie_in_their_order_again_when_some_were_taken_while_the_keys_came_to_rest)
{
    PlinketPanel& panel = Open(10);
    Wait(2.5f); // the keys are shown
    GameManager::UI().ShowUIForm("ObjectivePanel");
    Wait(1);
    GameManager::UI().HideUIForm("ObjectivePanel");
    Wait(0.5f);
    // Taking half of the tiles while the keys are still settling changes the board under the
    // running animation.
    TapAsLongAs(panel, [&] { return panel.Run().SurplusNum() > panel.Run().TotalNum() / 2; });
    Wait(2);
    // Starts below the first possible index. std::exchange returns the index of the tile before
    // and stores the present one, so the views must follow the board's order strictly.
    int before = -1;
    for (const TileItem& tile : panel.Run().Board())
        EXPECT_GT(tile.View->SiblingIndex(), std::exchange(before, tile.View->SiblingIndex()));
}

TEST_F(CoinPatternTest, a_win_does_not_wait_for_pictures_that_never_come)
{
    int level = 0;
    for (const char* missing : {"FlyCoinKeyPrefab", "CoinPatternTopPrefab", "CoinPattern_StartEnterGameAnim"}) {
        // A lone bracket is no layout that can be read. Nothing restores it within the loop, so
        // the second round runs with two broken layouts and the third with all three.
        AddLayout(missing, "<");
        ForgetLayouts();
        PlinketPanel& panel = Open(level += 10);
        Wait(5); // until the tiles have their keys
        TapAsLongAs(panel, [&] { return !panel.Run().CheckIsWin(); });
        EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("GameWellDonePanel"); })) << missing;
        GameManager::UI().HideUIForm("GameWellDonePanel");
        GameManager::UI().HideUIForm("PlinketPanel");
        Wait(1);
    }
    log.Said();
}

TEST_F(CoinPatternTest, the_banner_does_not_return_with_its_end_while_a_screen_keeps_it_away)
{
    Open(10);
    SceneObject& screen = engine.scene.Root().AddChild("Won");
    // This component outlives the level panel. Closing the panel must therefore leave the banner
    // hidden until the object itself is destroyed.
    screen.GetOrAdd<HidesBanner>();
    GameManager::UI().HideUIForm("PlinketPanel");
    Wait(0.5f);
    EXPECT_TRUE(GameManager::Ads().IsBannerAdInHideStatus());
    screen.Destroy();
    Wait(0.1f);
    EXPECT_FALSE(GameManager::Ads().IsBannerAdInHideStatus());
}
