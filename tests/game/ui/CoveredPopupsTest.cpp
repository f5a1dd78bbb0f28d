/*
 * Popups of a running game are caught in the middle of their work, covered by a download message
 * and uncovered again, and then have to be left by their usual buttons or the back key.
 */
#include "game/tools/cheats/Cheats.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

class CoveredPopupsTest : public GameUnderTest {
protected:
    CoveredPopupsTest()
    {
        Cheats::Do("Level 41; Quiet");
        game.Start();
        Play("until MapTopPanelManager; wait 1");
    }
};

// What covers a popup ends its routines, and its buttons may have been waiting for them.
TEST_F(CoveredPopupsTest, that_were_in_the_midst_of_something_can_still_be_left)
{
    // Each wayOut ends by waiting until its popup is gone, because the next case goes on in the
    // same game.
    constexpr struct {
        const char* midst;
        const char* wayOut;
    } Cases[]{{"open FrogJumpMenu; until FrogJumpMenu; wait 1", "tap FrogJumpMenu/Close_Btn; gone FrogJumpMenu"},
              {"cheat League 3; wait 0.5; cheat LeagueEnd; open PersonRankFinishedMenu; wait 1; "
               "tap PersonRankFinishedMenu/okButton; wait 0.3",
               "until DefaultRewardPanel; wait 1; back; until PersonRankWelcomeMenu; back; gone PersonRankWelcomeMenu"},
              {"date 2026-05-09; cheat Level 60; cheat FarmBoard 2; open FarmSudokuMenu; "
               "until FarmSudokuElementUnlockPanel; wait 1; tap FarmSudokuElementUnlockPanel/greenButton; wait 0.2",
               "gone FarmSudokuElementUnlockPanel"}};
    for (const auto& [midst, wayOut] : Cases) {
        SCOPED_TRACE(midst);
        Play(midst);
        Play("open DownloadFailPanel; until DownloadFailPanel");
        // Hidden directly and not through a button of its own, so that only the covering and
        // uncovering acts on the popup below.
        GameManager::UI().HideUIForm("DownloadFailPanel");
        EXPECT_NO_THROW(Play(wayOut));
    }
}
