#include "game/meta/map/WinningStreakTipMenu.h"

#include "game/flow/ProcessComponent.h"

FORM(WinningStreakTipMenu)

void WinningStreakTipMenu::OnInit(const Value& userData)
{
    playButton->OnInit([this] { OnClose(); });
    clockBar->SetActive(false); // streaks have no end in time
}

void WinningStreakTipMenu::OnHide()
{
    GameManager::Process().EndProcess("AutoShowWinningStreakStartMenu");
}
