/*
 * Plays real levels through PlinketPanel with a bot that picks its taps from the run of the rules;
 * the panel carries them out. One test compares the board of the rules with the views on it, turn
 * by turn, until the level is decided. The other shows the coin bar by hand while the bot plays on
 * until the fuel can turns up. Both wait until the panel is playing before they take references to
 * it or to its run.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Dice.h"
#include "game/level/counters/GameCoinBar.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/AttachItem.h"
#include "game/level/tiles/TileItemView.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <set>

class SpecialTilesTest : public GameUnderTest, public testing::WithParamInterface<std::pair<int, int>> {};

// What lies on tiles is seen for as long as the rules know of it, and a level with it is won through the screen.
TEST_P(SpecialTilesTest, AreSeenUntilTheyBreak)
{
    const auto [level, attachId] = GetParam();
    GameManager::PlayerData().SetNowLevel(level);
    Dice() = Random(7); // deals that the bot wins: it loses one in some hundred
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }))
        << log.Said();
    PlinketPanel& panel = *PlinketPanel::Current();
    Random random(7);
    Player bot(panel.Run(), {.knowsAll = true}, random);
    std::set<int> seen;
    // The rules are asked first, so the bot chooses only while the level is neither won nor lost.
    // A null from either side ends the loop.
    while (TileItem* tile = panel.Run().CheckIsWin() || panel.Run().CheckIsLose() ? nullptr : bot.ChooseTap()) {
        for (const TileItem& each : panel.Run().Board()) {
            const AttachItem* item = each.View->Attachment();
            ASSERT_EQ(item ? item->AttachId() : Attach::None, each.Data.AttachID);
            seen.insert(each.Data.AttachID);
        }
        panel.Tap(*tile);
        Wait(0.1f);
    }
    // Without this the comparison above would also pass on a level that never had such a tile.
    EXPECT_TRUE(seen.contains(attachId));
    EXPECT_TRUE(WaitUntil([&] { return panel.isWin; }));
}

INSTANTIATE_TEST_SUITE_P(Levels, SpecialTilesTest,
                         testing::Values(std::pair(26, Attach::Ice), std::pair(36, Attach::Glue),
                                         std::pair(16, Attach::Mystery)));

class LevelCounterTest : public GameUnderTest {};

// The first fuel can may be found just when coins have flown in, bought or from a chest.
TEST_F(LevelCounterTest, never_lies_over_the_coins)
{
    const Registration pass = PlinketPanelData::OilDrumNum.Answer([] { return 3; });
    GameManager::PlayerData().SetNowLevel(150);
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    PlinketPanel& panel = *PlinketPanel::Current();
    GameCoinBar& bar = *panel.GetBelow<GameCoinBar>(true);
    Random random(7);
    Player bot(panel.Run(), {.knowsAll = true}, random);
    bar.ShowForCoins();
    // The test does not know which tap finds the can, so it plays until the can's bar is there. A
    // bot without a tap left fails the test here, before the null is used.
    while (!bar.oilDrumBar->IsActive()) {
        TileItem* tile = bot.ChooseTap();
        ASSERT_TRUE(tile);
        panel.Tap(*tile);
        Wait(0.1f);
    }
    bar.OnCoinFlyEnd();
    Wait(1.1f);
    EXPECT_TRUE(bar.oilDrumBar->IsActive());
    EXPECT_FALSE(bar.body->IsActive());

    // Coins are asked for again while the can is still up, and then the form goes. A tenth of a
    // second later the bar must be back in its usual state, with the coins on and the can off.
    bar.ShowForCoins();
    GameManager::UI().HideUIForm(&panel);
    Wait(0.1f);
    EXPECT_FALSE(bar.oilDrumBar->IsActive());
    EXPECT_TRUE(bar.body->IsActive());
}
