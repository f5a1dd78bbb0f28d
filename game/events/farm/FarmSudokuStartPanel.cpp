#include "game/data/PlayerDataComponent.h"
#include "game/events/common/EventPopup.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/Analytics.h"

// The invitation to the farm, with which the player's weekend begins.
class FarmSudokuStartPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;

private:
    void Begin();

    Ref<DelayButton> okButton;

    FIELDS(FarmSudokuStartPanel, EventPopup, okButton)
};
FORM(FarmSudokuStartPanel)

void FarmSudokuStartPanel::OnInit(const Value& userData)
{
    EventPopup::OnInit(FarmSudokuTaskManager::EndTime());
    okButton->OnInit([this] { Begin(); });
}

// For those who say no: it would come after each level, and no other event would get its turn.
void FarmSudokuStartPanel::OnShowInit()
{
    FarmSudokuTaskManager::NoteSpokenUp();
}

void FarmSudokuStartPanel::Begin()
{
    FarmSudokuTaskManager::Join();
    Analytics::Record("Viravova_Event_Start", {{"main_level", GameManager::PlayerData().NowLevel()}});
    GoOnTo("FarmSudokuMenu");
}
