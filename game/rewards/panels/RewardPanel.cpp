/*
 * Carries the state and the common moves that stages share between shows. Begin clears what the
 * last show left and then calls OnInit; OnShow brings background, title, prizes and tip, and
 * OnHide takes them away. Waiting for a tap works through a flag that the button's action or
 * Advance sets and a polled condition reads.
 */
#include "game/rewards/panels/RewardPanel.h"

#include "game/framework/AnviloUtility.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/DelayButton.h"

COMPONENT(RewardPanel)

void RewardPanel::Begin(RewardArea& newArea, const RewardShow& show)
{
    area = newArea;
    autoGetReward = show.autoGetReward;
    isTapped = false;
    // A wait that was cut short in the last show must not let Advance answer for it now.
    awaited = nullptr;
    for (SceneObject* board : {titleText.Get(), Tip()})
        if (board) {
            board->KillTweens();
            board->SetActive(false);
            board->SetScale(1);
            if (auto* group = board->Get<::Group>())
                group->SetAlpha(1);
        }
    if (Companion && !show.companion.empty())
        Companion->SetSprite(show.companion);
    // Comes last, so an override can change what was reset above, such as turning the title on
    // again.
    OnInit();
}

Wait RewardPanel::TapOn(Button& button)
{
    GameManager::UI().HideUIForm("GlobalMaskPanel"); // a step of the arrival may have held off taps
    // Taps made before this wait do not count.
    isTapped = false;
    awaited = button;
    const Action tap = [this] { isTapped = true; };
    if (auto* own = dynamic_cast<DelayButton*>(&button))
        own->OnInit(tap);
    else
        AnviloUtility::SetBtnEvent(button, tap);
    // The button is forgotten only when the condition is next checked, so IsAwaitingTap can stay
    // true briefly after the tap.
    return Until([this] {
        if (isTapped)
            awaited = nullptr;
        return isTapped;
    });
}

bool RewardPanel::Advance()
{
    if (!awaited || !awaited->IsActiveInTree() || !awaited->IsInteractable())
        return false;
    Collect();
    return true;
}

void RewardPanel::OpenBackground(float fadeTime)
{
    constexpr float Darkness = 0.9f;
    const bool isHidden = RewardManager::Instance().ForceHideRewardPanelBg();
    // Even a hidden background is shown, at zero darkness, because its button is what takes the
    // prizes by default.
    blackBg->OnShow(isHidden ? 0 : fadeTime, true, isHidden ? 0 : Darkness);
    for (::Group* group : {Garden.Get(), Beside.Get()}) {
        if (!group)
            continue;
        group->KillTweens();
        // With no fade time the groups stand at full alpha at once; when the background is hidden
        // they stay at zero.
        group->SetAlpha(fadeTime > 0 || isHidden ? 0 : 1);
        if (fadeTime > 0 && !isHidden)
            group->FadeTo(1, fadeTime);
    }
}

void RewardPanel::CloseBackground()
{
    constexpr float FadeTime = 0.2f;
    for (::Group* group : {Garden.Get(), Beside.Get()})
        if (group)
            group->FadeTo(0, FadeTime);
    blackBg->OnHide(FadeTime);
}

// Takes 0.4 seconds in all; callers that must not wait for it use Start.
Routine RewardPanel::Pop(Ref<SceneObject> board)
{
    if (!board)
        co_return;
    if (auto* group = board->Get<::Group>()) // it has faded at the end of the show before
        group->SetAlpha(1);
    board->SetScale(0);
    board->SetActive(true);
    co_await board->ScaleTo(1.1f, 0.2f);
    co_await board->ScaleTo(1, 0.2f);
}

Routine RewardPanel::ShrinkOut(Ref<SceneObject> board)
{
    if (!board || !board->IsActive())
        co_return;
    board->KillTweens();
    if (auto* group = board->Get<::Group>()) // fades with the garden: below it are buttons with words of their own
        group->FadeTo(0, 0.2f);
    co_await board->ScaleTo(1.05f, 0.2f);
    co_await board->ScaleTo(0, 0.2f);
    board->SetActive(false);
    board->SetScale(1);
}

void RewardPanel::ShowTip()
{
    if (autoGetReward || !Tip())
        return;
    // Tip() may be the board around the words, so the words need turning on separately.
    tipText->SetActive(true);
    Tip()->SetScale(0);
    Tip()->SetActive(true);
    Tip()->ScaleTo(1, 0.35f).Ease(Ease::OutBack);
}

Routine RewardPanel::OnShow()
{
    OpenBackground();
    Start(Pop(titleText));
    co_await Area().OnShow();
    ShowTip();
}

Routine RewardPanel::OnHide()
{
    CloseBackground();
    Start(ShrinkOut(titleText));
    Start(ShrinkOut(Tip()));
    // As long as the two steps of ShrinkOut, 0.2 and 0.2 seconds, which run beside this wait.
    co_await Seconds(0.4f);
}
