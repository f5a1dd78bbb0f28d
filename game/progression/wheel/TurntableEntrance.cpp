/*
 * Keeps the map's button for the wheel in step with the spin rules and opens the wheel on a click.
 * Refresh works out the whole look anew from Turntable; a finished spin and a change in the ads'
 * readiness both lead there. The small wheel's turning runs on its own and depends on none of
 * this.
 */
#include "game/ads/RewardedAd.h"
#include "game/framework/Dice.h"
#include "game/framework/events/GameEvents.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/progression/wheel/Turntable.h"
#include "game/ui/GameUIComponent.h"

// The way to the wheel: a small one that spins now and then. Below it stands that a spin is free, or when the next one
// will be.
class TurntableEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnRelease() override;
    void Refresh() override;
    void OnButtonClick() override;

private:
    void OnSpin(const TurntableAdsStateChangedEventArgs&) { Refresh(); }
    void AdIsReady(bool) { Refresh(); }
    void ShowSign(bool isShown);

    Ref<SceneObject> greenBanner;
    Ref<SceneObject> loadingBanner;
    Ref<SceneObject> bodyImg;
    Ref<SceneObject> warningSign;
    Tween sign;
    Tween idle;

    FIELDS(TurntableEntrance, EventEntrance, greenBanner, loadingBanner, bodyImg, warningSign)
};
FORM(TurntableEntrance)
MAP_ENTRANCE(TurntableEntrance, 40, .side = MapEntrance::Right, .isOpen = Turntable::IsOpen)

void TurntableEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&TurntableEntrance::OnSpin);
    // ShowSign takes an active sign as already shown, so it has to start hidden for the delay to
    // work.
    warningSign->SetActive(false);
    EventEntrance::OnInit(userData);
    RewardedAd::Watch({this, &TurntableEntrance::AdIsReady});
}

void TurntableEntrance::OnRelease()
{
    // Takes back the same pair of object and method that OnInit has registered, so that no call
    // reaches an entrance that is gone.
    RewardedAd::Unwatch({this, &TurntableEntrance::AdIsReady});
}

void TurntableEntrance::OnShow()
{
    // Three whole turns end where they began, so the endless loop of two seconds' rest and three
    // of turning has no visible jump.
    constexpr float Turns = -3 * 360;
    // Showing the entrance again must not set a second loop upon the same image.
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
    // An ad spin that is due but not free here can only lack the ad itself. The three signs
    // therefore exclude each other, and with the ad spins used up and no free one, none is shown.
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
        // A sign still on its way is stopped as well, or it would appear after the spin is gone.
        sign.Kill();
        warningSign->SetActive(false);
    } else if (!warningSign->IsActive() && !sign.IsAlive()) {
        // Refresh may come many times during the delay; the check above keeps one running delay
        // from being doubled or begun again.
        sign = After(Dice().Range(0.5f, 1.0f), [this] { warningSign->SetActive(true); });
    }
}

void TurntableEntrance::OnButtonClick()
{
    GameManager::UI().ShowUIForm("NormalTurntable");
}
