/*
 * Gives the quit button its task, closing the game through the device.
 */
#include "game/ui/screens/SureQuitPanel.h"

#include "engine/device/Device.h"

FORM(SureQuitPanel)

void SureQuitPanel::OnInit(const Value& userData)
{
    Quit_Btn->OnInit([] { Device::Get().Quit(); });
}
