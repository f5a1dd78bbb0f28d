/*
 * Keeps a looping finger on one control and, after a countdown, lets a tap on the background run
 * the recorded action once.
 */
#include "game/guides/FingerGuideMenu.h"

#include <utility>

FORM(FingerGuideMenu)

void FingerGuideMenu::OnInit(const Value& userData)
{
    GuideMenu::OnInit(userData);
    tipBox->SetOkButton(false);
}

void FingerGuideMenu::PointAt(Placed& control)
{
    finger->SetWorldPosition(control.WorldPosition());
    finger->SetAsLastSibling();
}

void FingerGuideMenu::Follow(Vec3 way)
{
    GuideMenu::Follow(way);
    finger->SetWorldPosition(finger->WorldPosition() + way);
}

void FingerGuideMenu::OnShow()
{
    GuideMenu::OnShow();
    finger->SetActive(true);
    finger->SetClip("02", true, {.speed = 0.9f});
}

void FingerGuideMenu::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    // The countdown stands still while no action is set; once it has passed zero this branch is
    // closed, so the button is wired a single time.
    if (!AutoHide && delayTime > 0 && recordAction) {
        delayTime -= elapseSeconds;
        if (delayTime <= 0)
            bgButton->OnInit([this] {
                // Emptied before the call, so a second tap finds nothing.
                if (const Action record = std::exchange(recordAction, nullptr))
                    record();
            });
    }
    // Last, because it may close the form.
    GuideMenu::OnUpdate(elapseSeconds, realElapseSeconds);
}

void FingerGuideMenu::OnReset()
{
    GuideMenu::OnReset();
    recordAction = nullptr;
    bgButton->OnReset();
    delayTime = DelayTime;
}
