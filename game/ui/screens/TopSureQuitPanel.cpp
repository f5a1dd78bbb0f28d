#include "engine/device/Device.h"
#include "game/ui/SimpleForm.h"
#include "game/ui/widgets/DelayButton.h"

// Asks before the back key closes the game. It lies over whatever is open and leaves it as it is.
class TopSureQuitPanel : public SimpleForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    Ref<DelayButton> Quit_Btn;
    Ref<SceneObject> Root_Parent;

    FIELDS(TopSureQuitPanel, SimpleForm, Quit_Btn, Root_Parent)
};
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
