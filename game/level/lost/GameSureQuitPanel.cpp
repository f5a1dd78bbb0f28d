#include "game/level/lost/GameFailPanel.h"
#include "game/ui/PopupMenuForm.h"

// Asks before a level is given up, and shows how far it is done.
class GameSureQuitPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> ContinueBtn;
    Ref<DelayButton> QuitBtn;

    FIELDS(GameSureQuitPanel, PopupMenuForm, ContinueBtn, QuitBtn)
};
FORM(GameSureQuitPanel)

void GameSureQuitPanel::OnInit(const Value&)
{
    ContinueBtn->OnInit([this] { OnClose(); });
    QuitBtn->OnInit([this] { GameFailPanel::Ask(0, {}, this); });
}
