#include "game/ui/screens/TopSureQuitPanel.h"

#include "engine/device/Device.h"

FORM(TopSureQuitPanel)

void TopSureQuitPanel::OnInit(const Value& userData)
{
    Quit_Btn->OnInit([] { Device::Get().Quit(); });
}

void TopSureQuitPanel::OnShow()
{
    Root_Parent->KillTweens();
    Root_Parent->SetScale(1);
    Sequence()
        .Append(Root_Parent->ScaleTo(1.03f, 0.12f))
        .Append(Root_Parent->ScaleTo(0.99f, 0.1f))
        .Append(Root_Parent->ScaleTo(1, 0.1f))
        .LinkTo(&*Root_Parent);
}
