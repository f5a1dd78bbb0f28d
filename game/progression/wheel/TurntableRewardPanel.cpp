/*
 * Presents the prizes of a spin and lets the player claim them or double them for an ad. OnShow
 * brings up the background, the title, the chest if there is one, the prizes and only then the
 * buttons, each step waiting for the one before. The claim button is handed out through
 * ClickButton, while the ad button leads through AskForAd to Double, which collects by itself.
 */
#include "engine/motion/Puppet.h"
#include "game/ads/RewardedAd.h"
#include "game/data/overrides/RemoteConfigDebugForceOn.h"
#include "game/framework/Analytics.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/panels/RewardPanel.h"
#include "game/ui/widgets/DelayButton.h"

// The stage for what the wheel has brought. The great prize comes out of a chest, and an ad doubles whatever it is.
class TurntableRewardPanel : public RewardPanel {
public:
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;
    Button& ClickButton() const override;

private:
    // Judged by the number of rewards alone: a field with two prizes gets the chest, one with a
    // single prize does not, wherever it stands on the wheel.
    bool IsJackpot() const { return Area().RewardCount() > 1; }
    Routine OpenChest();
    bool CanBeDoubled() const;
    void OfferButtons();
    void HideButtons();
    void AskForAd();
    void Double();
    void ShowEffect(); // flowers fly from behind what was won twice
    void SetInteractable(bool interactable);

    Ref<SceneObject> title;
    Ref<DelayButton> claimButton;
    Ref<DelayButton> adsButton;
    Ref<Puppet> rigform;
    Ref<Particles> chestOpenEffect;

    FIELDS(TurntableRewardPanel, RewardPanel, title, claimButton, adsButton, rigform, chestOpenEffect)
};
COMPONENT(TurntableRewardPanel)

Button& TurntableRewardPanel::ClickButton() const
{
    return *claimButton;
}

void TurntableRewardPanel::OnInit()
{
    // Everything starts hidden, since OnShow brings the parts in one after another.
    for (const Ref<SceneObject>& part :
         {title, Ref<SceneObject>(&claimButton->ThisObject()), Ref<SceneObject>(&adsButton->ThisObject()),
          Ref<SceneObject>(&rigform->ThisObject()), Ref<SceneObject>(&chestOpenEffect->ThisObject())})
        part->SetActive(false);
    adsButton->OnInit([this] { AskForAd(); });
    // HideButtons leaves both buttons disabled, so they are enabled again whenever the panel is
    // set up.
    SetInteractable(true);
}

Routine TurntableRewardPanel::OnShow()
{
    OpenBackground();
    co_await Pop(title);
    if (IsJackpot())
        co_await OpenChest();
    else
        SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
    co_await Area().OnShow();
    OfferButtons();
}

// Takes about 2.4 seconds in all: 1.5 until the burst, 0.5 until the sound of success, 0.3 more to
// look at it and 0.1 to shrink. OnShow waits for it, so the prizes appear when the chest has gone.
Routine TurntableRewardPanel::OpenChest()
{
    constexpr float Opens = 1.5f, UntilPraise = 0.5f, UntilSeen = 0.3f;
    // Set each time, because the end of this routine shrinks the chest to nothing.
    rigform->SetScale(2);
    rigform->SetActive(true);
    rigform->SetClip("wait");
    // Queued behind the waiting clip instead of replacing it; the pause below has to fit the
    // moment when the lid opens.
    rigform->SetClip("active", false, {.isQueued = true});
    co_await Seconds(Opens);
    chestOpenEffect->SetActive(true);
    SoundExtension::PlayAudio(SoundType::SFX_magic_pop_open_02);
    co_await Seconds(UntilPraise);
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
    co_await Seconds(UntilSeen);
    co_await rigform->ScaleTo(0, 0.1f);
    rigform->SetActive(false);
}

bool TurntableRewardPanel::CanBeDoubled() const
{
    return RewardedAd::IsReady() &&
           !(IsJackpot() && RemoteConfigDebugForceOn::GetBool("Spin_Jackpot_No_Double", false));
}

void TurntableRewardPanel::OfferButtons()
{
    constexpr float Apart = 250, Wide = 640, Usual = 460;
    // Asked once, so that size, place and the second button agree. An ad that gets ready later
    // does not bring the button any more.
    const bool isOffered = CanBeDoubled();
    // Counts the offer, not its use; Double records that.
    if (isOffered && IsJackpot())
        Analytics::Record("Spin_Double_Jackpot");
    // Alone, the claim button is 640 wide and in the middle; beside the ad button it is 460 wide
    // and 250 to the left. Height and vertical place stay as laid out.
    claimButton->SetSize({isOffered ? Usual : Wide, claimButton->Size().y});
    claimButton->SetPosition({isOffered ? -Apart : 0, claimButton->Position().y});
    // Started without waiting, so both buttons pop up together.
    Start(Pop(Ref<SceneObject>(&claimButton->ThisObject())));
    if (!isOffered)
        return;
    Start(Pop(Ref<SceneObject>(&adsButton->ThisObject())));
    adsButton->WaitUntilSeen(); // a finger that hurried the wheel wants no ad
}

void TurntableRewardPanel::AskForAd()
{
    // Both buttons rest while the ad is asked for, so the prizes cannot be claimed in the meantime
    // and then doubled. Only the failure path wakes them again.
    SetInteractable(false);
    RewardedAd::Ask("DoubleTurntableReward", {this, &TurntableRewardPanel::Double}, WhileAlive(this, [this] {
                        SetInteractable(true);
                        RewardedAd::SayNotYet();
                    }));
}

// The buttons rest from here on: it is collected once.
void TurntableRewardPanel::Double()
{
    constexpr float UntilCounted = 1.3f;
    Analytics::Record("Spin_Double");
    // Has to happen before Collect, which comes 1.3 seconds later and leaves time to see the new
    // numbers.
    RewardManager::Instance().DoubleShownRewards();
    ShowEffect();
    HideButtons();
    After(UntilCounted, [this] { Collect(); });
}

void TurntableRewardPanel::ShowEffect()
{
    Effects::Show("TileWellDone", 2.2f, WorldPosition(), Garden.Get(),
                  [](SceneObject& flowers) { flowers.Get<Puppet>()->SetClip("active"); });
}

// Nobody begins a film for prizes that fly already.
void TurntableRewardPanel::HideButtons()
{
    SetInteractable(false);
    Start(ShrinkOut(Ref<SceneObject>(&claimButton->ThisObject())));
    Start(ShrinkOut(Ref<SceneObject>(&adsButton->ThisObject())));
}

void TurntableRewardPanel::SetInteractable(bool interactable)
{
    claimButton->SetInteractable(interactable);
    adsButton->SetInteractable(interactable);
}

Routine TurntableRewardPanel::OnHide()
{
    CloseBackground();
    chestOpenEffect->SetActive(false);
    // After doubling, the buttons have been hidden once already; a plain claim comes here with
    // them still in view.
    HideButtons();
    co_await ShrinkOut(title);
}
