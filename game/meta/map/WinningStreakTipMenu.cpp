#include "game/flow/ProcessComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// What a streak of wins is. It may be a step of the arrival on the map, which ends with it.
class WinningStreakTipMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnHide() override;

private:
    Ref<DelayButton> playButton;
    Ref<ClockBar> clockBar;

    FIELDS(WinningStreakTipMenu, PopupMenuForm, playButton, clockBar)
};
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
