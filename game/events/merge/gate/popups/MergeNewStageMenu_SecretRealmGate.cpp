#include "game/events/merge/gate/popups/MergeNewStageMenu_SecretRealmGate.h"

#include "game/events/merge/gate/screen/MergeMainMenu_SecretRealmGate.h"

FORM(MergeNewStageMenu_SecretRealmGate)

void MergeNewStageMenu_SecretRealmGate::OnInit(const Value&)
{
    m_OKButton->OnInit([this] {
        OnClose();
        if (auto* menu = dynamic_cast<MergeMainMenu_SecretRealmGate*>(MergeMainMenuBase::Current()))
            menu->GoThroughGate();
    });
}
