#include "game/events/common/EventPopup.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/language/LocalizedText.h"

// Evening on the farm. The player's weekend ends as soon as it is there, however it is left.
class FarmSudokuEndPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<LocalizedText> Text;

    FIELDS(FarmSudokuEndPanel, EventPopup, Text)
};
FORM(FarmSudokuEndPanel)

void FarmSudokuEndPanel::OnInit(const Value& userData)
{
    EventPopup::OnInit(userData);
    if (FarmSudokuTaskManager::HasClearedAll())
        Text->SetTerm("FarmSudoku.EndDesAllHome");
    FarmSudokuTaskManager::MarkActivityEnded();
}
