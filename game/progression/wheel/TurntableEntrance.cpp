#include "game/progression/wheel/TurntableEntrance.h"

#include "game/ads/RewardedAd.h"
#include "game/framework/Dice.h"
#include "game/progression/wheel/Turntable.h"
#include "game/ui/GameUIComponent.h"

FORM(TurntableEntrance)
MAP_ENTRANCE(TurntableEntrance, 40, .side = MapEntrance::Right, .isOpen = Turntable::IsOpen)

void TurntableEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&TurntableEntrance::OnSpin);
    warningSign->SetActive(false);
    EventEntrance::OnInit(userData);
    RewardedAd::Watch({this, &TurntableEntrance::AdIsReady});
}

void TurntableEntrance::OnRelease()
{
    RewardedAd::Unwatch({this, &TurntableEntrance::AdIsReady});
}

void TurntableEntrance::OnShow()
{
    constexpr float Turns = -3 * 360;
    if (idle.IsAlive())
        return;
    bodyImg->SetRotation(0);
    idle = Sequence().Wait(2).Append(bodyImg->RotateTo(Turns, 3).Ease(Ease::OutCubic)).Loops(-1).LinkTo(this);
}

void TurntableEntrance::Refresh()
{
    const bool isFree = Turntable::IsFree() || Turntable::CanWatchAd();
    const bool isWaiting = !isFree && Turntable::HasAdSpins() && !Turntable::IsAdSpinDue();
    greenBanner->SetActive(isFree);
    loadingBanner->SetActive(!isFree && Turntable::IsAdSpinDue());
    timer->SetActive(isWaiting);
    if (isWaiting)
        CountDownTo(Turntable::NextAdSpin());
    ShowSign(isFree);
}

// A moment later, so that not all signs of the map come at once.
void TurntableEntrance::ShowSign(bool isShown)
{
    if (!isShown) {
        sign.Kill();
        warningSign->SetActive(false);
    } else if (!warningSign->IsActive() && !sign.IsAlive()) {
        sign = After(Dice().Range(0.5f, 1.0f), [this] { warningSign->SetActive(true); });
    }
}

void TurntableEntrance::OnButtonClick()
{
    GameManager::UI().ShowUIForm("NormalTurntable");
}
