/*
 * Wires the popup's button in OnInit so that a tap quits the game through the device layer;
 * userData is not read.
 */
#include "engine/device/Device.h"
#include "game/ui/PopupMenuForm.h"

// Asks before the game closes.
class QuitGameManager : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> quitButton;

    FIELDS(QuitGameManager, PopupMenuForm, quitButton)
};
FORM(QuitGameManager)

void QuitGameManager::OnInit(const Value& userData)
{
    quitButton->OnInit([] { Device::Get().Quit(); });
}
