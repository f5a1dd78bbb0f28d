#include "game/ui/CenterForm.h"

#include "game/framework/GameManager.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIGroup.h"

void CenterForm::WhenCreated()
{
    UIType = UIFormType::CenterUI;
    UIForm::WhenCreated();
}

void CenterForm::OnHide(Action hideSuccessAction, const Value& userData)
{
    OnReset();
    SetActive(false);
    if (Group() && Group()->UIFormCount() == 0)
        SoundExtension::PlayUIOpenSound();
    UIForm::OnHide(std::move(hideSuccessAction), userData);
}

void CenterForm::OnCover()
{
    UIGroup* group = GameManager::UI().GetUIGroup(UIFormType::CenterUI);
    if (group && group->CurrentUIForm()) {
        SetActive(false);
        OnHide(nullptr, Value());
    }
    UIForm::OnCover();
}

void CenterForm::OnReveal()
{
    SetActive(true);
    ShowWithoutEntry([this] {
        OnShowInit(nullptr, Value());
        OnShow(nullptr, Value());
    });
    UIForm::OnReveal();
}
