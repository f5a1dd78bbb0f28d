#include "game/ui/screens/GameLoadingPanel.h"

#include "game/ui/GameUIComponent.h"
#include "game/ui/UIGroup.h"

FORM(GameLoadingPanel)

void GameLoadingPanel::OnShow(UIFormAction showSuccessAction, const Value& userData)
{
    SetAsLastSibling();
    SetActive(true);
    UIForm::OnShow(std::move(showSuccessAction), userData);
}

void GameLoadingPanel::OnHide(Action hideSuccessAction, const Value& userData)
{
    SetActive(false);
    UIForm::OnHide(std::move(hideSuccessAction), userData);
}

void GameLoadingPanel::OnClose()
{
    GameManager::UI().HideUIForm(this);
}
