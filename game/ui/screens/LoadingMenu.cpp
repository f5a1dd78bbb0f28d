/*
 * Covers running work with a form that closes itself when its delay runs out, unless the work
 * hides it first. ShowUntilAnswer builds on ShowDuring: the work's answer and the time-out go
 * through one function, and only the first of them gets through.
 */
#include "game/ui/screens/LoadingMenu.h"

#include "game/framework/AnviloUtility.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

FORM(LoadingMenu)

void LoadingMenu::OnInit(const Value& userData)
{
    constexpr float Shortest = 3;
    delayTime = std::max(userData.Or(Shortest), Shortest);
    AnviloUtility::SetBtnEvent(*blackBG, [this] {
        if (canClose)
            OnClose();
    });
}

void LoadingMenu::ShowDuring(Action work, float seconds)
{
    // The work is passed for failure too, so it runs even when the form does not come.
    GameManager::UI().ShowUIForm<LoadingMenu>([work](UIForm&) { work(); }, work, seconds);
}

void LoadingMenu::ShowUntilAnswer(std::function<void(Answer)> work, Answer then, float longest)
{
    // The flag is shared because the function is copied, once for the time-out and once for the
    // work; a plain bool would be separate in each copy.
    auto answer = [then = std::move(then), isAnswered = std::make_shared<bool>(false)](bool isWell) {
        if (std::exchange(*isAnswered, true))
            return;
        GameManager::UI().HideUIForm<LoadingMenu>();
        then(isWell);
    };
    ShowDuring(
        [answer, work = std::move(work)] {
            // Set before the work begins, since the work may answer at once and hide the form.
            if (auto* loading = GameManager::UI().GetUIForm<LoadingMenu>())
                loading->SetTimeOutAction([answer] { answer(false); });
            work(answer);
        },
        longest);
}

void LoadingMenu::OnShow()
{
    loadingTip->RotateBy({0, 0, -360}, 2).Ease(Ease::Linear).Loops(-1);
    Start(TimeOut(delayTime));
}

Routine LoadingMenu::TimeOut(float seconds)
{
    co_await Seconds(seconds);
    canClose = true;
    AnviloUtility::InvokeSafely(std::exchange(timeOutAction, nullptr)); // it may hide us, which forgets it
    OnClose();
}

void LoadingMenu::OnHide()
{
    // Otherwise the time-out of this showing could close the next one early.
    StopRoutines();
    loadingTip->KillTweens();
    canClose = false;
    timeOutAction = nullptr;
}
