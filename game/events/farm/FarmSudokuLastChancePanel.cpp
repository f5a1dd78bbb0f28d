#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The weekend is over, but there is wheat left: once the player is told. Who has no time now finds the way on the map.
class FarmSudokuLastChancePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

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
