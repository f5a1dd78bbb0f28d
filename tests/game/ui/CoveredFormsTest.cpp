/*
 * A real game at level 41 is brought into awkward moments and must still let the player leave. In
 * the first test a form is interrupted by another one that comes and goes, and then its way out is
 * played. In the second a form is hidden before the one it has asked for arrives. Both run their
 * cases one after another in the same game, so each case has to clear its forms away for the next.
 */
#include "game/framework/Cheats.h"
#include "game/resources/ResourceManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

class CoveredFormsTest : public GameUnderTest {
protected:
    CoveredFormsTest()
    {
        // Comes before the start, so the game already opens on the map that the script then waits
        // for.
        Cheats::Do("Level 41; Quiet; Coins");
        game.Start();
        Play("until MapTopPanelManager; wait 1");
    }
};

// What covers a form ends its routines, and its buttons may have been waiting for them.
TEST_F(CoveredFormsTest, that_were_in_the_midst_of_something_can_still_be_left)
{
    // A popup and a full screen are both used as covers, since each case names the one that lies
    // over it.
    constexpr const char *Popup = "DownloadFailPanel", *Screen = "ObjectivePanel";
    constexpr struct {
        // The midst script stops shortly after a tap or an opening, while the form is still busy.
        // The wayOut script then has to work on the form as the cover left it.
        const char* cover;
        const char* midst;
        const char* wayOut;
    } Cases[]{{Popup, "open FrogJumpMenu; until FrogJumpMenu; wait 1", "tap FrogJumpMenu/Close_Btn; gone FrogJumpMenu"},
              {Popup,
               "cheat League 3; wait 0.5; cheat LeagueEnd; open PersonRankFinishedMenu; wait 1; "
               "tap PersonRankFinishedMenu/okButton; wait 0.3",
               "until DefaultRewardPanel; wait 1; back; until PersonRankWelcomeMenu; back; gone PersonRankWelcomeMenu"},
              {Screen, "date 2026-05-05; open PkGameStartPanel; wait 5; tap PreeStartBtn; wait 1",
               "wait 15; tap PkGameStartPanel/CloseBtn; gone PkGameStartPanel"},
              {Popup,
               "date 2026-05-09; cheat Level 60; cheat FarmBoard 2; open FarmSudokuMenu; "
               "until FarmSudokuElementUnlockPanel; wait 1; tap FarmSudokuElementUnlockPanel/greenButton; wait 0.2",
               "gone FarmSudokuElementUnlockPanel"}};
    for (const auto& [cover, midst, wayOut] : Cases) {
        SCOPED_TRACE(midst);
        Play(midst);
        GameManager::UI().ShowUIForm(cover);
        // The cover must really have appeared before it is hidden, or nothing would have been
        // interrupted.
        Play("until " + std::string(cover));
        GameManager::UI().HideUIForm(cover);
        EXPECT_NO_THROW(Play(wayOut));
    }
}

// On a slow phone, what a form has opened comes when the form itself has long gone.
TEST_F(CoveredFormsTest, are_not_missed_by_what_they_have_opened)
{
    constexpr struct {
        const char* opener;
        const char* button;
        const char* opened;
    } Cases[]{{"DeleteAccountPanel", "Continue_Btn", "SureDeleteAccountPanel"},
              {"GameSureQuitPanel", "QuitBtn", "GameFailPanel"}};
    for (const auto& [opener, button, opened] : Cases) {
        SCOPED_TRACE(opener);
        GameManager::UI().ShowUIForm(opener);
        Play("until " + std::string(opener) + "; wait 1");
        // Set only once the opener stands, so that it delays the opened form alone.
        ResourceManager::Lateness = 4;
        Play("tap " + std::string(opener) + "/" + button + "; wait 0.5");
        GameManager::UI().HideUIForm(opener);
        // Half a second after the tap and three more here stay below the lateness of 4, so the
        // opener is gone before its successor comes.
        Wait(3);
        EXPECT_FALSE(GameManager::UI().HasUIForm(opener));
        Play("until " + std::string(opened));
        // This is shared by the whole program and would otherwise slow down the next opener.
        ResourceManager::Lateness = 0;
        GameManager::UI().HideUIForm(opened);
    }
}
