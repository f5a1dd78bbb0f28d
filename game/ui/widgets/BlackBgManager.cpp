/*
 * Fades a dark image in and out behind other forms and lets it take taps only while it is meant to
 * be seen. OnHide can reach FinishHiding by two ways, the end of the fade or a delayed task 0.2
 * seconds later, and whichever comes first disarms the other.
 */
#include "game/ui/widgets/BlackBgManager.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/GameManager.h"
#include "game/framework/tasks/TaskComponent.h"

COMPONENT(BlackBgManager)

Button& BlackBgManager::ClickButton() const
{
    return *Get<Button>();
}

void BlackBgManager::SetDarkness(float alpha)
{
    Get<Image>()->SetAlpha(alpha);
}

void BlackBgManager::OnShow(float fadeTime, bool interactable, float bgAlpha)
{
    if (isLocked)
        return;
    CancelHideFallback();
    ClickButton().SetInteractable(interactable);
    Get<Image>()->SetTakesTaps(true);
    // When already active, even halfway through hiding, it jumps to bgAlpha instead of starting
    // again from 0.7.
    if (IsActive() || fadeTime <= 0) {
        KillTweens();
        isShowing = isHiding = false;
        SetDarkness(bgAlpha);
        SetActive(true);
        return;
    }
    isShowing = true;
    SetDarkness(0.7f);
    SetActive(true);
    FadeTo(bgAlpha, fadeTime).OnComplete([this] { isShowing = false; });
}

void BlackBgManager::OnHide(float fadeTime)
{
    if (isLocked)
        return;
    // Taps stop at once, not when the fade is over.
    ClickButton().SetInteractable(false);
    Get<Image>()->SetTakesTaps(false);
    KillTweens();
    isShowing = false;
    CancelHideFallback();
    if (fadeTime <= 0) {
        isHiding = false;
        SetActive(false);
        return;
    }
    isHiding = true;
    FadeTo(0, fadeTime).OnComplete([this] { FinishHiding(); });
    // Whoever stops our motion must not leave the screen dark.
    hideFallbackTaskId = GameManager::Task().AddDelayTriggerTask(fadeTime + 0.2f, WhileAlive(this, [this] {
                                                                     // Zeroed first, so that FinishHiding does not try to
                                                                     // remove the task that is just running.
                                                                     hideFallbackTaskId = 0;
                                                                     if (IsActive() && isHiding)
                                                                         FinishHiding();
                                                                 }));
}

void BlackBgManager::FinishHiding()
{
    SetActive(false);
    SetDarkness(0.9f);
    isHiding = false;
    CancelHideFallback();
}

void BlackBgManager::CancelHideFallback()
{
    // The exchange leaves 0 behind, so a second call does nothing.
    if (int pending = std::exchange(hideFallbackTaskId, 0))
        GameManager::Task().RemoveDelayTriggerTask(pending);
}
