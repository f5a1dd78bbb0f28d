#include "game/ui/PopupMenuForm.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/SoundExtension.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIEntryAnimator.h"
#include "game/ui/UIGroup.h"

void PopupMenuForm::WhenCreated()
{
    UIType = UIFormType::PopupUI;
    UIForm::WhenCreated();
}

void PopupMenuForm::Clear()
{
    cachedTransform = nullptr;
    UIForm::Clear();
}

void PopupMenuForm::StopPopping()
{
    popping.Kill(); // or a popup that was hidden in the middle of it would take input again at its end
    if (cachedTransform)
        cachedTransform->KillTweens();
}

void PopupMenuForm::RestBody()
{
    StopPopping();
    if (cachedTransform)
        cachedTransform->SetScale(1);
}

void PopupMenuForm::OnReset()
{
    CompleteEntry();
    StopPopping();
    UIForm::OnReset();
}

void PopupMenuForm::OnShowInit(UIFormAction showInitSuccessAction, const Value& userData)
{
    CompleteEntry();
    if (bgImage)
        bgImage->SetColor(Color());
    RestBody();
    UIForm::OnShowInit(std::move(showInitSuccessAction), userData);
}

void PopupMenuForm::OnShow(UIFormAction showSuccessAction, const Value& userData)
{
    popping.Kill();
    if (cachedTransform)
        popping = Sequence()
                      .Append(cachedTransform->ScaleTo(1.03f, 0.12f))
                      .Append(cachedTransform->ScaleTo(0.99f, 0.1f))
                      .Append(cachedTransform->ScaleTo(1, 0.1f))
                      .LinkTo(&cachedTransform->ThisObject())
                      .OnComplete(WhileAlive(this, [this] { isAvailable = true; }));
    SetActive(true);
    SoundExtension::PlayUIOpenSound();
    UIForm::OnShow(std::move(showSuccessAction), userData);
}

void PopupMenuForm::OnHide(Action hideSuccessAction, const Value& userData)
{
    OnReset();
    RestBody();
    SetActive(false);
    if (Group() && Group()->UIFormCount() == 0)
        SoundExtension::PlayUIOpenSound();
    UIForm::OnHide(std::move(hideSuccessAction), userData);
}

void PopupMenuForm::OnCover()
{
    UIGroup* group = GameManager::UI().GetUIGroup(UIFormType::PopupUI);
    UIForm* top = group ? group->CurrentUIForm() : nullptr;
    if (top && AnviloUtility::GetTypeName(top) != "LoadingMenu") // the popup stays in sight below the loading sign
        SetActive(false);
    UIForm::OnCover();
}

void PopupMenuForm::OnReveal()
{
    OnShow(nullptr, Value());
    UIForm::OnReveal();
}

bool PopupMenuForm::PlayEntry(Action onFinished)
{
    UIEntryAnimator* animator = EntryAnimator();
    return animator && animator->Play({}, std::move(onFinished), false);
}
