/*
 * Ties one button to joining: the tap joins the party in the model first, then records it and goes
 * on to the main menu, which therefore opens on a party already joined.
 */
#include "game/events/common/EventPopup.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/framework/Analytics.h"

// Invites the player, who joins or comes back later.
class PinataStartPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    void Join();

    Ref<DelayButton> startButton;

    FIELDS(PinataStartPanel, EventPopup, startButton)
};
FORM(PinataStartPanel)

void PinataStartPanel::OnInit(const Value& userData)
{
    startButton->OnInit([this] { Join(); });
}

void PinataStartPanel::Join()
{
    PinataModel::Now().Join();
    Analytics::Record("Pinata_Task_Unlock", {{"Stage", 0}});
    GoOnTo("PinataMainMenu");
}
