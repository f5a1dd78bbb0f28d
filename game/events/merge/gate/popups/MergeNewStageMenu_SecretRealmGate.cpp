#include "game/events/merge/gate/screen/MergeMainMenu_SecretRealmGate.h"
#include "game/ui/PopupMenuForm.h"

// The gate is open. Whoever goes through takes everything along.
class MergeNewStageMenu_SecretRealmGate : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_OKButton;

    FIELDS(MergeNewStageMenu_SecretRealmGate, PopupMenuForm, m_OKButton)
};
FORM(MergeNewStageMenu_SecretRealmGate)

void MergeNewStageMenu_SecretRealmGate::OnInit(const Value&)
{
    m_OKButton->OnInit([this] {
        OnClose();
        if (auto* menu = dynamic_cast<MergeMainMenu_SecretRealmGate*>(MergeMainMenuBase::Current()))
            menu->GoThroughGate();
    });
}
