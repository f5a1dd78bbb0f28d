#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The weekend is over, but there is wheat left: once the player may go back and use it. Who does not want to says
// goodbye.
class FarmSudokuLastChancePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> okButton;
    Ref<ClockBar> timer;

    FIELDS(FarmSudokuLastChancePanel, PopupMenuForm, okButton, timer)
};
FORM(FarmSudokuLastChancePanel)

void FarmSudokuLastChancePanel::OnInit(const Value& userData)
{
    FarmSudokuTaskManager::MarkLastChanceShown();
    okButton->OnInit([this] { GoOnTo("FarmSudokuMenu"); });
    timer->SetFinishState();
}

void FarmSudokuLastChancePanel::OnClose()
{
    GoOnTo(FarmSudokuForms::LastWord());
}
