#include "game/ui/screens/LoadingMenu.h"

#include "game/framework/AnviloUtility.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIGroup.h"

#include <algorithm>

FORM(LoadingMenu)

void LoadingMenu::OnInit(const Value& userData)
{
    constexpr float Shortest = 3;
    delayTime = std::max(userData.Or(Shortest), Shortest);
    AnviloUtility::SetBtnEvent(*blackBG, [this] {
        if (canClose)
            GameManager::UI().HideUIForm(this);
    });
}

void LoadingMenu::OnShow(UIFormAction showSuccessAction, const Value& userData)
{
    SetAsLastSibling();
    loadingTip->RotateBy({0, 0, -360}, 2).Ease(Ease::Linear).Loops(-1);
    SetActive(true);
    Start(TimeOut(delayTime));
    UIForm::OnShow(std::move(showSuccessAction), userData);
}

Routine LoadingMenu::TimeOut(float seconds)
{
    co_await Seconds(seconds);
    canClose = true;
    AnviloUtility::InvokeSafely(std::exchange(timeOutAction, nullptr)); // it may hide us, which forgets it
    GameManager::UI().HideUIForm(this);
}

void LoadingMenu::OnReset()
{
    StopRoutines();
    blackBG->Clicked.Clear();
    canClose = false;
    timeOutAction = nullptr;
    UIForm::OnReset();
}

void LoadingMenu::OnHide(Action hideSuccessAction, const Value& userData)
{
    loadingTip->KillTweens();
    SetActive(false);
    UIForm::OnHide(std::move(hideSuccessAction), userData);
}

void LoadingMenu::OnClose()
{
    GameManager::UI().HideUIForm(this);
    UIForm::OnClose();
}
