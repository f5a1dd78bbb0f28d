/*
 * Ties the button, the timer and the warning sign to the life of the form. Taps go to
 * OnButtonClick, the form's updates drive the timer, and a covered form takes no taps until it is
 * revealed.
 */
#include "game/ui/widgets/MapButtonBase.h"

FORM(MapButtonBase)

void MapButtonBase::OnInit(const Value& userData)
{
    // OnButtonClick is virtual, so a derived class only overrides it and need not set up the
    // button.
    button->OnInit([this] { OnButtonClick(); });
}

void MapButtonBase::OnReset()
{
    button->OnReset();
    timer->OnReset();
    UIForm::OnReset();
}

void MapButtonBase::OnShow(UIFormAction showSuccessAction, const Value& userData)
{
    SetActive(true);
    UIForm::OnShow(std::move(showSuccessAction), userData);
}

void MapButtonBase::OnHide(Action hideSuccessAction, const Value& userData)
{
    SetActive(false);
    UIForm::OnHide(std::move(hideSuccessAction), userData);
}

void MapButtonBase::OnCover()
{
    UIForm::OnCover();
    button->SetInteractable(false);
}

void MapButtonBase::OnReveal()
{
    UIForm::OnReveal();
    button->SetInteractable(true);
}

void MapButtonBase::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    UIForm::OnUpdate(elapseSeconds, realElapseSeconds);
    timer->OnUpdate(elapseSeconds, realElapseSeconds);
}

void MapButtonBase::SetWarningSign(bool isShow)
{
    // Asking again for the same state does nothing, so a sign that is already shown is not started
    // anew.
    if (warningSign->IsActive() == isShow)
        return;
    warningSign->SetActive(isShow);
    if (isShow)
        warningSign->OnInit();
    else
        warningSign->OnReset();
}
