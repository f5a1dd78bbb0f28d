/*
 * Plays the opening of a borrowed chest, then offers its coins as they are or doubled for an
 * advertisement. OnInit clears lent, so Lend has to come after it, and before the first wait in
 * OnShow is over, or the chest does not play its clip. OnShow ends in ShowButtons; from there
 * WatchAd leads through Double to Collect.
 */
#include "game/level/modes/WellDoneChestRewardPanel.h"

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/ads/RewardedAd.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/widgets/DelayButton.h"

COMPONENT(WellDoneChestRewardPanel)

void WellDoneChestRewardPanel::Lend(Puppet& chest, int coins)
{
    auto* panel = RewardManager::Instance().GetRewardPanel<WellDoneChestRewardPanel>();
    if (!panel)
        return;
    panel->lent = chest;
    panel->CoinNum = coins;
    chest.SetParent(panel->rigformRoot.Get());
    chest.LocalMoveTo({}, 0.3f);
    chest.ScaleTo(1, 0.3f);
}

void WellDoneChestRewardPanel::WhenCreated()
{
    // ShowButtons may move this button into the place of the other, so its own place is noted
    // before that.
    belowAd = ClaimBtn->Position();
}

void WellDoneChestRewardPanel::OnInit()
{
    lent = nullptr;
    isDoubled = false;
    AdsBtn->SetActive(false);
    ClaimBtn->SetActive(false);
    AdsBtn->OnInit([this] { WatchAd(); });
}

Button& WellDoneChestRewardPanel::ClickButton() const
{
    return *ClaimBtn;
}

Routine WellDoneChestRewardPanel::OnShow()
{
    OpenBackground(0.3f);
    co_await Seconds(0.7f);
    if (lent)
        lent->SetClip("active02");
    co_await Seconds(0.45f); // until its lid is up
    AnviloUtility::PlayerVibrator(EVibatorType::Medium);
    SoundExtension::PlayAudio(SoundType::SFX_magic_pop_open_02);
    Start(Pop(titleText));
    co_await Area().OnShow();
    ShowButtons();
}

// Also handed to RewardedAd::Ask as the second handler, so that it can bring back the buttons
// which WatchAd has hidden. With an ad ready, the claim button stands at belowAd and comes 0.8 s
// later; without one it takes the place of the ad button at once. For 50 coins the offer reads
// 100.
void WellDoneChestRewardPanel::ShowButtons()
{
    constexpr float AfterAd = 0.8f;
    const bool hasAd = RewardedAd::IsReady();
    doubleCoinText->SetNumber(2 * CoinNum);
    AdsBtn->SetActive(hasAd);
    AdsBtn->WaitUntilSeen(); // it comes up first, below a finger that waits for the other
    AdsBtn->SetScale(0);
    AdsBtn->ScaleTo(1, 0.4f).Ease(Ease::OutBack);
    ClaimBtn->SetPosition(hasAd ? belowAd : AdsBtn->Position());
    ClaimBtn->SetActive(true);
    ClaimBtn->SetScale(0);
    ClaimBtn->ScaleTo(1, 0.2f).Ease(Ease::OutBack).Delay(hasAd ? AfterAd : 0);
}

void WellDoneChestRewardPanel::WatchAd()
{
    Analytics::Record("Coin_Box_RV");
    AdsBtn->SetActive(false);
    ClaimBtn->SetActive(false);
    RewardedAd::Ask(this, "WellDoneChestRewardPanel", &WellDoneChestRewardPanel::Double,
                    &WellDoneChestRewardPanel::ShowButtons);
}

void WellDoneChestRewardPanel::Double()
{
    constexpr float Counting = 1; // seconds that the player sees them grow
    isDoubled = true;
    RewardManager::Instance().DoubleShownRewards();
    After(Counting, [this] { Collect(); });
}

Routine WellDoneChestRewardPanel::OnHide()
{
    // WatchAd has already recorded the other way out, so a doubled chest is not counted as a plain
    // claim too.
    if (!isDoubled)
        Analytics::Record("Coin_Box_Claim");
    AdsBtn->SetActive(false);
    ClaimBtn->SetActive(false);
    if (lent)
        lent->FadeTo(0, 0.2f);
    co_await RewardPanel::OnHide();
}
