#include "game/data/PlayerDataComponent.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/AttachItem.h"
#include "game/level/tiles/TileItemView.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <set>

// What lies on tiles is seen for as long as the rules know of it, and levels with it are won through the screen.
TEST_F(GameUnderTest, SpecialTilesAreSeenUntilTheyBreak)
{
    for (int level : {15, 16, 18}) {
        GameManager::PlayerData().SetNowLevel(level);
        GameManager::UI().ShowUIForm("PlinketPanel");
        ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        PlinketPanel& panel = *PlinketPanel::Current();
        Random random(7);
        Player bot(panel.Run(), {.knowsAll = true}, random);
        std::set<int> seen;
        while (TileItem* tile = panel.Run().CheckIsWin() ? nullptr : bot.ChooseTap()) {
            for (const TileItem& each : panel.Run().Board()) {
                const AttachItem* item = each.View->Attachment();
                ASSERT_EQ(item ? item->AttachId() : Attach::None, each.Data.AttachID) << level;
                seen.insert(each.Data.AttachID);
            }
            panel.Tap(*tile);
            Wait(0.1f);
        }
        EXPECT_GT(seen.size(), 1u) << level;
        EXPECT_TRUE(WaitUntil([&] { return panel.isWin; })) << level;
        GameManager::UI().HideUIForm(&panel);
        Wait(1);
    }
}
