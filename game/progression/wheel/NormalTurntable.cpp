/*
 * Runs the screen of the wheel from its entry to the collecting of a prize. The ways to pay all
 * lead to Spin, which asks Turntable for the result and starts ShowSpin; that routine turns the
 * wheel, lights the field, opens the reward panel and waits for it. IsBusy holds for that whole
 * time and while an ad is asked for, and keeps out further spins and closing. OnUpdate follows the
 * body, so that the side bar and the pointer move with it. OnHide stops everything halfway and
 * puts the wheel back to 0.
 */
#include "engine/core/Clock.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"
#include "engine/scene/LayoutLook.h"
#include "engine/text/Text.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/Rattle.h"
#include "game/framework/Analytics.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/CoinShop.h"
#include "game/progression/wheel/DTNormalTurntable.h"
#include "game/progression/wheel/Turntable.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/TapToHurry.h"
#include "game/ui/UIEntryAnimator.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/ItemSlot.h"

#include <algorithm>
#include <cmath>
#include <vector>

// The wheel of luck: it swings in, its lamps blink, and it turns for nothing once a day, for ads and for coins. What it
// stops at was decided, and given, before it began to turn: whoever leaves in the middle has it all the same.
class NormalTurntable : public CenterForm, public IItemFlyReceiver {
public:
    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override; // its prizes are to be seen
    void OnShowInit() override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;
    void OnRelease() override;
    void OnClose() override;

    // Prizes fly to the button that has paid for them.
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

private:
    // --- Buttons
    void Refresh(); // what a spin costs now
    void RefreshAdButton();
    void Rest(bool rests);
    void AdIsReady(bool) { Refresh(); }
    DelayButton& Payer() const;

    // --- A spin
    bool IsBusy() const { return spinning.IsRunning() || isAskingForAd; }
    void SpinForCoins();
    void AskForAd();
    void AdIsSeen();
    void NoAdCame();
    void Spin(Turntable::Payment payment);
    // The prizes are taken by value: the routine goes on after Spin has returned, and a reference
    // to the temporary list would dangle.
    Routine ShowSpin(int index, std::vector<ItemData> prizes);
    Routine Turn(int index);

    // --- The wheel
    void SwingIn();
    void SetWheelAngle(float angle);
    void KickPointer();
    Routine Blink();
    void LightUp(size_t first, size_t end);

    Ref<SceneObject> turntable;
    Ref<SceneObject> body; // turns, with the prizes
    Ref<SceneObject> sideBar;
    Ref<SceneObject> pointer;
    Ref<SceneObject> Center;
    Ref<SceneObject> targetGlow;
    Ref<Puppet> glowRigform;
    Ref<Particles> sparkEffect;
    Ref<Particles> LevelBtn_Effect;
    std::vector<Ref<ItemSlot>> rewardAreas;
    std::vector<Ref<Puppet>> lights;

    Ref<SceneObject> Title;
    Ref<::Group> Buttons;
    Ref<::Group> coinBar;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> coinSpinButton;
    Ref<Text> coinCostText;
    Ref<DelayButton> adsSpinButton;
    Ref<CountdownTimer> countdownTimer;
    Ref<DelayButton> FreeByDaliy_Btn;

    Registration receiver;
    double iconDeadline = 0;
    bool isNew = false; // it has not swung in yet
    bool hasSpun = false;
    bool isForCoins = false; // the last spin was
    bool isAskingForAd = false;
    bool isTurning = false; // up to the moment when its prize is shown
    TapToHurry hurry;
    // Set by the reward panel's callback; ShowSpin ends, and with it IsBusy, only after that.
    bool isCollected = false;
    // The multiple of 45 degrees nearest to the wheel's angle. When it changes, a pin has passed.
    int pinAtPointer = 0;
    // Up to this time passing pins do not kick the pointer, which is still dropping in.
    double pointerLandsAt = 0;
    RunningRoutine spinning;

    FIELDS(NormalTurntable, CenterForm, turntable, body, sideBar, pointer, Center, targetGlow, glowRigform, sparkEffect,
           LevelBtn_Effect, rewardAreas, lights, Title, Buttons, coinBar, closeButton, coinSpinButton, coinCostText,
           adsSpinButton, countdownTimer, FreeByDaliy_Btn)
};
FORM(NormalTurntable)

namespace {

constexpr float FieldAngle = 45; // there are eight of them

}

// --- Coming and going

void NormalTurntable::OnInit(const Value& userData)
{
    constexpr double LongestWait = 1; // for pictures
    // The form waits for its pictures up to this moment, then it is shown without them.
    iconDeadline = Clock::Get().RealTime() + LongestWait;
    isNew = true;
    hasSpun = isForCoins = isAskingForAd = false;
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    const std::vector<TurntableReward>& fields = DTNormalTurntable::Get().turntableRewardData;
    // The shorter list decides: spare rows are not shown, and spare slots are not filled.
    for (size_t i = 0; i < std::min(fields.size(), rewardAreas.size()); ++i)
        rewardAreas[i]->OnInit(fields[i].RewardTypeList(), fields[i].RewardNumList());

    FreeByDaliy_Btn->OnInit([this] { Spin(Turntable::Payment::Free); });
    coinSpinButton->OnInit([this] { SpinForCoins(); });
    adsSpinButton->OnInit([this] { AskForAd(); });
    if (userData.Or(false)) // it comes by itself, while the finger may mean the next level
        for (const Ref<DelayButton>& costs : {coinSpinButton, adsSpinButton})
            costs->WaitUntilSeen(1); // they pop in last
    closeButton->OnInit([this] {
        if (!hasSpun && !IsBusy())
            Analytics::Record("Spin_Enter_NoAction_Quit");
        OnClose();
    });
    RewardedAd::Watch({this, &NormalTurntable::AdIsReady});
}

bool NormalTurntable::CheckInitComplete()
{
    return Clock::Get().RealTime() >= iconDeadline ||
           std::ranges::all_of(rewardAreas, [](const Ref<ItemSlot>& slot) { return slot->CheckInitComplete(); });
}

void NormalTurntable::OnShowInit()
{
    UIEntryAnimator& entry = EnsureEntryAnimator();
    entry.Clear()
        .Add(turntable.Get(), UIEntryType::Pop, 0, 0.55f, 0.3f)
        .Add(Title.Get(), UIEntryType::DropFromTop, 0.1f, 0.5f)
        .Add(pointer.Get(), UIEntryType::DropFromTop, 0.15f, 0.4f, 0, Ease::OutBounce)
        .AddChildren(rewardAreas.front()->Parent(), UIEntryType::Pop, 0.3f, 0.06f, 0.32f)
        .Add(&Buttons->ThisObject(), UIEntryType::Pop, 0.4f, 0.4f)
        .Add(&coinBar->ThisObject(), UIEntryType::DropFromTop, 0.45f, 0.4f)
        .Add(&closeButton->ThisObject(), UIEntryType::Pop, 0.6f, 0.3f);
}

void NormalTurntable::OnShow()
{
    SoundExtension::PlayMusic("SFX_Wheel_Bgm");
    targetGlow->SetActive(false);
    // OnHide may have stopped ShowSpin before it woke the buttons again, so they are woken here.
    Rest(false);
    Refresh();
    Start(Blink());
    // Only the first show after OnInit swings the wheel in; coming back from another screen does
    // not.
    if (std::exchange(isNew, false))
        SwingIn();
}

// Also when another screen of the map covers it.
void NormalTurntable::OnHide()
{
    // This ends Blink, and ShowSpin wherever it stands. What ShowSpin would have tidied up at its
    // end, isTurning and hurry, is therefore done here.
    StopRoutines();
    isTurning = false;
    hurry.End();
    body->KillTweens();
    turntable->KillTweens();
    pointer->KillTweens();
    sparkEffect->Stop();
    rewardAreas.front()->KillTweens(true); // it would keep the size of that moment
    Center->KillTweens(true);
    turntable->SetRotation(0);
    pointer->SetRotation(0);
    // Body, side bar and pinAtPointer go back together, so the next OnUpdate sees no movement and
    // does not kick the pointer.
    SetWheelAngle(0);
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}

void NormalTurntable::OnRelease()
{
    receiver = {};
    RewardedAd::Unwatch({this, &NormalTurntable::AdIsReady});
}

void NormalTurntable::OnClose()
{
    // While a spin is shown or an ad is awaited, the close button does nothing.
    if (!IsBusy())
        CenterForm::OnClose();
}

// --- Buttons

void NormalTurntable::Refresh()
{
    // While a free spin is there, the ad button is hidden and the coin button, if shown, takes its
    // second look.
    const bool isFree = Turntable::IsFree();
    FreeByDaliy_Btn->SetActive(isFree);
    coinSpinButton->SetActive(Turntable::IsForCoins());
    ApplyLook(coinSpinButton->ThisObject(), "TurntableCoinButton", isFree ? "second" : "first");
    coinCostText->SetNumber(Turntable::CoinPrice());
    adsSpinButton->SetActive(!isFree && Turntable::HasAdSpins());
    RefreshAdButton();
}

void NormalTurntable::RefreshAdButton()
{
    // Waiting for the next ad spin goes before all else; after that it depends on whether an ad
    // can be watched.
    const bool isWaiting = !Turntable::IsAdSpinDue();
    const char* ready = Turntable::IsForCoins() ? "ready" : "only";
    ApplyLook(adsSpinButton->ThisObject(), "TurntableAdButton",
              isWaiting                 ? "waiting"
              : Turntable::CanWatchAd() ? ready
                                        : "loading");
    // Refresh may come in the middle of a countdown, so the old one is cleared before a new one
    // starts.
    countdownTimer->OnReset();
    if (!isWaiting)
        return;
    countdownTimer->StartCountdown(Turntable::NextAdSpin());
    // At zero the button leaves its waiting look by the same way as after a spin.
    countdownTimer->AddCountdownOver([this](CountdownTimer&) { Refresh(); });
}

// Everything that can be tapped, while the wheel turns.
void NormalTurntable::Rest(bool rests)
{
    constexpr float Dimmed = 0.5f;
    coinBar->SetInteractable(!rests);
    Buttons->SetInteractable(!rests);
    Buttons->FadeTo(rests ? Dimmed : 1, 0.2f);
    // The close button is only dimmed here; it is OnClose that refuses the tap.
    closeButton->FadeTo(rests ? Dimmed : 1, 0.2f);
}

DelayButton& NormalTurntable::Payer() const
{
    // After a free spin nothing has paid: prizes then go to the ad button if it is shown, else to
    // the coin button.
    return isForCoins || !adsSpinButton->IsActive() ? *coinSpinButton : *adsSpinButton;
}

Vec3 NormalTurntable::GetItemTargetPos(const TotalItemData&) const
{
    return Payer().WorldPosition();
}

void NormalTurntable::OnFlyHit(const TotalItemData&)
{
    // A hit may come during the punch of the one before; from full size, the button does not
    // shrink further with each.
    Payer().SetScale(1);
    Payer().PunchScale({-0.1f, -0.1f, 0}, 0.1f, 1, 1);
}

void NormalTurntable::OnFlyEnd(const TotalItemData& type)
{
    // The last arrival also counts as a hit, and adds the particles.
    OnFlyHit(type);
    LevelBtn_Effect->SetWorldPosition(Payer().WorldPosition());
    LevelBtn_Effect->Play();
}

// --- A spin

void NormalTurntable::SpinForCoins()
{
    constexpr int FromWheel = 5;
    if (IsBusy())
        return;
    // Coins that are just enough will do. With fewer, the lack is reported and the shop opens
    // instead.
    if (GameManager::PlayerData().GetItemNum(TotalItemData::Coin) >= Turntable::CoinPrice())
        return Spin(Turntable::Payment::Coins);
    Analytics::Record("Coin_Not_Enough", {{"EntranceID", FromWheel}, {"Level", GameManager::PlayerData().NowLevel()}});
    CoinShop::Open(CoinShop::FromMap);
}

void NormalTurntable::AskForAd()
{
    // The reasons against an ad are tried from the most lasting to the shortest: none left today,
    // not due yet, not loaded.
    if (IsBusy())
        return;
    if (!Turntable::HasAdSpins())
        return UIExtension::ShowWeakHint("Turntable.No more chances today", adsSpinButton->WorldPosition());
    if (!Turntable::IsAdSpinDue())
        return Rattle(*countdownTimer); // it says how long to wait
    if (!Turntable::CanWatchAd())
        return UIExtension::ShowWeakHint("Common.Ad is still loading...", adsSpinButton->WorldPosition());
    isAskingForAd = true; // nothing else turns the wheel until it has answered
    RewardedAd::Ask(this, "TurntableReward", &NormalTurntable::AdIsSeen, &NormalTurntable::NoAdCame);
}

void NormalTurntable::AdIsSeen()
{
    // This has to come before Spin, which returns at once while IsBusy is true; the ad would have
    // been watched for nothing.
    isAskingForAd = false;
    Spin(Turntable::Payment::Ad);
}

void NormalTurntable::NoAdCame()
{
    isAskingForAd = false;
    Refresh();
}

void NormalTurntable::Spin(Turntable::Payment payment)
{
    if (IsBusy())
        return;
    // The result is fixed here, before anything moves. Null means that there is no spin, and the
    // buttons are brought up to date.
    const TurntableReward* won = Turntable::Spin(payment);
    if (!won)
        return Refresh();
    hasSpun = true;
    // Payer reads this when the prizes fly, so it is set before the show starts.
    isForCoins = payment == Turntable::Payment::Coins;
    spinning = Start(ShowSpin(won->Index, Turntable::PrizesOf(*won)));
}

Routine NormalTurntable::ShowSpin(int index, std::vector<ItemData> prizes)
{
    // The entry and the swing of the turntable are brought to their end first, or they would go on
    // under the turn.
    CompleteEntry();
    turntable->KillTweens(true);
    Rest(true);
    isTurning = true;
    co_await Turn(index);
    SoundExtension::PlayAudio("SFX_wheelDing");
    // The opposite of the angle at which Turn leaves the body: for index 3 the body stands at 90
    // degrees past whole rounds, and the glow gets -90.
    targetGlow->SetRotation(FieldAngle * static_cast<float>(1 - index));
    targetGlow->SetActive(true);
    co_await Seconds(0.4f);
    glowRigform->SetClip("01");
    co_await Seconds(glowRigform->ClipLength("01"));
    isTurning = false;
    hurry.End();
    // The buttons show the new prices and chances before the panel opens, and Payer then chooses
    // among what is visible.
    Refresh();
    Rest(false);

    // It is still true from the spin before; without this the wait below would end at once.
    isCollected = false;
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::TurntableRewardPanel, prizes,
        {.isGiven = true,
         .onGetRewardComplete = WhileAlive(this, [this] { isCollected = true; }),
         .onStartGetReward = WhileAlive(this, [this] { targetGlow->SetActive(false); })});
    // The routine stays alive until the prizes are collected, so no new spin can begin under the
    // panel.
    co_await Until([this] { return isCollected; });
}

// Six times round, and the field stops below the pointer. It creeps at last: nobody waits for what cannot be seen.
Routine NormalTurntable::Turn(int index)
{
    // The tween lasts 7 seconds, but the routine goes on after 6.4. With OutCubic 0.6/7 cubed,
    // about 0.0006 of the way, is left then: some 1.4 degrees of six rounds.
    constexpr float Length = 7, UntilCalm = 5.5f, UntilStill = 6.4f;
    // Index counts from 1. Index 1 gives six full rounds, 2160 degrees; index 3 gives 2160 - 90 =
    // 2070, and index 8 gives 1845.
    const float turns = 6 * 360 - FieldAngle * static_cast<float>(index - 1);
    targetGlow->SetActive(false);
    body->KillTweens(true); // it may still swing in
    // Whole rounds of the last spin are dropped. From -2070 it becomes -270, so the same field
    // again still means 1800 degrees of turning; without this the wheel would not move.
    SetWheelAngle(std::fmod(body->Rotation().z, 360.0f));
    body->RotateTo(-turns, Length).Ease(Ease::OutCubic);
    sparkEffect->Play();
    co_await Seconds(UntilCalm);
    sparkEffect->Stop();
    co_await Seconds(UntilStill - UntilCalm);
}

// --- The wheel

void NormalTurntable::SwingIn()
{
    constexpr float Backwards = 420, Tilt = -35;
    pointerLandsAt = Clock::Get().Time() + 0.5;
    SoundExtension::PlayAudio(SoundType::SFX_magic_pop_open_02);
    // It starts more than one round away and turns back to 0, where the first field is below the
    // pointer.
    SetWheelAngle(Backwards);
    body->RotateTo(0, 1.1f).Delay(0.05f).Ease(Ease::OutCubic);
    turntable->SetRotation(Tilt);
    turntable->RotateTo(0, 0.6f).Ease(Ease::OutBack, 2);
    sparkEffect->Play();
    // The delays belong to the body, so that killing its tweens in OnHide ends them too.
    After(0.9f, [this] { sparkEffect->Stop(); }).OwnedBy(body.Get());
    // The body comes to rest at 0.05 + 1.1 = 1.15 seconds, and the punches follow right then.
    After(1.15f, [this] {
        rewardAreas.front()->PunchScale({0.15f, 0.15f, 0}, 0.4f, 6, 0.6f); // the best one
        Center->PunchScale({0.18f, 0.18f, 0}, 0.35f, 6, 0.6f);
        KickPointer();
    }).OwnedBy(body.Get());
}

void NormalTurntable::SetWheelAngle(float angle)
{
    body->SetRotation(angle);
    sideBar->SetRotation(angle);
    // The number changes halfway between two fields: 22 degrees gives 0, 23 gives 1, and -23 gives
    // -1. It takes floor because a plain cast rounds towards 0 and would miss the pins on both
    // sides of it.
    pinAtPointer = static_cast<int>(std::floor(angle / FieldAngle + 0.5f));
}

// A pin between two fields passes the pointer.
void NormalTurntable::OnUpdate(float, float)
{
    // The test for the hidden button keeps this from running on every frame once the free spin is
    // shown.
    if (!FreeByDaliy_Btn->IsActive() && !IsBusy() && Turntable::IsFree())
        Refresh(); // a new day has begun
    if (isTurning)
        hurry.Update();
    // Has to be read before SetWheelAngle overwrites it.
    const int before = pinAtPointer;
    const float angle = body->Rotation().z;
    // The side bar still has the angle of the last update, so equal angles mean that the wheel
    // stands still.
    if (angle == sideBar->Rotation().z)
        return;
    SetWheelAngle(angle);
    // However many pins pass within one frame, the pointer is kicked once.
    if (pinAtPointer != before && Clock::Get().Time() >= pointerLandsAt)
        KickPointer();
}

void NormalTurntable::KickPointer()
{
    constexpr float Softly = 0.6f;
    SoundExtension::PlayAudio("SFX_WheelDrum", {.volumeInSoundGroup = Softly});
    // Each kick starts from rest, so that quick ones do not add up.
    pointer->SetRotation(0);
    Sequence()
        .Append(pointer->RotateTo(22, 0.06f))
        .Append(pointer->RotateTo(0, 0.25f).Ease(Ease::OutBack))
        .OwnedBy(&pointer->ThisObject());
}

// Every other pair of lamps, in turns.
Routine NormalTurntable::Blink()
{
    constexpr float Length = 0.633f;
    // The order in the list decides which lamps go together; with an odd number the second half
    // has one more.
    const size_t half = lights.size() / 2;
    LightUp(0, lights.size());
    co_await Seconds(Length);
    // It has no end of its own: StopRoutines in OnHide stops it, and OnShow starts it anew.
    for (;;) {
        LightUp(0, half);
        co_await Seconds(Length);
        LightUp(half, lights.size());
        co_await Seconds(Length);
    }
}

// The lamp at end is not included, so the two halves do not overlap.
void NormalTurntable::LightUp(size_t first, size_t end)
{
    for (size_t i = first; i < end; ++i)
        lights[i]->SetClip("glow");
}
