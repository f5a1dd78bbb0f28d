#include "game/ui/screens/BoostDescriptionMenuManager.h"

#include "game/framework/PlayerSettings.h"
#include "game/ui/GameUIComponent.h"

FORM(BoostDescriptionMenuManager)

void BoostDescriptionMenuManager::OnInit(const Value& userData)
{
    Close_Btn->OnInit([this] { OnClose(); });
}

void BoostDescriptionMenuManager::OnReset()
{
    Close_Btn->OnReset();
    PopupMenuForm::OnReset();
}

void BoostDescriptionMenuManager::OnShow(UIFormAction showSuccessAction, const Value& userData)
{
    PopupMenuForm::OnShow(std::move(showSuccessAction), userData);
    Start(Describe());
}

Routine BoostDescriptionMenuManager::Describe()
{
    co_await EndOfFrame(); // the texts are laid out
    const int nowLevel = PlayerSettings::NowLevel();
    for (size_t i = 0; i < levels.size(); ++i) {
        describeObjects[i]->SetLockState(nowLevel < levels[i]);
        describeObjects[i]->SetTextPosition();
        describeObjects[i]->SetLevelText(levels[i]);
    }
}

void BoostDescriptionMenuManager::OnClose()
{
    GameManager::UI().HideUIForm(this);
}
