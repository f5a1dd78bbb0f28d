#include "game/ui/screens/GlobalMaskPanel.h"

#include "engine/core/Clock.h"
#include "game/framework/AnviloUtility.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIGroup.h"

FORM(GlobalMaskPanel)

void GlobalMaskPanel::OnInit(const Value& userData)
{
    initTime = Clock::Get().RealTime();
    AnviloUtility::SetBtnEvent(*blackBG, [this] { CountTap(); });
}

void GlobalMaskPanel::CountTap()
{
    constexpr double AtWork = 3; // for so long it is surely not stuck
    constexpr int TapsToClose = 3;
    if (Clock::Get().RealTime() - initTime >= AtWork && ++recordClickCount >= TapsToClose)
        GameManager::UI().HideUIForm(this);
}

void GlobalMaskPanel::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    UIForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (Clock::Get().FrameCount() % 10 != 0)
        return;
    const double now = Clock::Get().RealTime();
    if (recordTime == 0) {
        recordTime = now;
    } else if (now - recordTime > 1) {
        recordClickCount = 0;
        recordTime = now;
    }
}

void GlobalMaskPanel::OnShow(UIFormAction showSuccessAction, const Value& userData)
{
    SetAsLastSibling();
    UIForm::OnShow(std::move(showSuccessAction), userData);
}

void GlobalMaskPanel::OnReset()
{
    StopRoutines();
    recordClickCount = 0;
    recordTime = 0;
    UIForm::OnReset();
}

void GlobalMaskPanel::OnHide(Action hideSuccessAction, const Value& userData)
{
    SetActive(false);
    UIForm::OnHide(std::move(hideSuccessAction), userData);
}

void GlobalMaskPanel::OnClose()
{
    GameManager::UI().HideUIForm(this);
    UIForm::OnClose();
}
