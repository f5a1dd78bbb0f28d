/*
 * Runs a countdown beside a single offer and ends with play going on or the level starting again.
 * The clock, the back key, the coin purchase and the ad's reward compete for this, and the handled
 * flag lets the first of them win. The shop and the ad pause the clock, and a return without
 * success resumes it. Payment and the event that lets play go on are left to ContinueOffer.
 */
#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/EventComponent.h"
#include "game/level/lost/ContinueOffer.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/screen/LevelExit.h"
#include "game/meta/shop/CoinShop.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

// Five seconds to play on with a lost level, for an advertisement the first time and for coins later. Then it begins
// again.
class ContinueLevelPanel : public PopupMenuForm {
public:
    using Opening = ContinueOfferData;

    void OnInit(const Value& userData) override;
    void OnClose() override { RestartCurrentLevel(); } // the back key says no
    void OnHide() override;
    bool PropagateToChildrenLifecycle() const override { return false; }

private:
    void ShowOffer(bool isForAd);
    void StartCountDown();
    Sequence Tick(int number);
    void Buy();
    void CompleteCoinContinue();
    void BackFromShop();
    void WatchAd();
    void Earned();
    void NotShown();
    void RestartCurrentLevel();

    ContinueOffer offer;
    Ref<DelayButton> WatchAds_Btn;
    Ref<DelayButton> Buy_Btn;
    Ref<SceneObject> FreeShuffle;
    Ref<Image> CountDown_Slider;
    Ref<Text> CountDown_Text;
    Ref<Text> NeedCoinNum_Text;
    Ref<Particles> Effect;
    bool handled = false; // decided: nothing changes it any more
    Tween countDownSequence;

    FIELDS(ContinueLevelPanel, PopupMenuForm, WatchAds_Btn, Buy_Btn, FreeShuffle, CountDown_Slider, CountDown_Text,
           NeedCoinNum_Text, Effect)
};
FORM(ContinueLevelPanel)

void ContinueLevelPanel::OnInit(const Value& userData)
{
    offer.Take(userData);
    // A flag left set by an earlier opening would make the buttons and the end of the clock do
    // nothing.
    handled = false;
    FreeShuffle->SetActive(ContinueOffer::HasShuffle());
    Buy_Btn->OnInit([this] { Buy(); });
    WatchAds_Btn->OnInit([this] { WatchAd(); });
    for (DelayButton* button : {&*Buy_Btn, &*WatchAds_Btn})
        button->WaitUntilSeen(); // a tap in haste was meant for a tile
    // Stricter than NotShown: once isHaveAdsContinue is set, the panel opens with coins even if
    // the remote setting would allow another ad.
    ShowOffer(!offer.Data().isHaveAdsContinue && offer.IsAdOffered());
    StartCountDown();
    Analytics::Record("Level_Continue_CountDown", {{"Level", GameManager::PlayerData().NowLevel()}});
}

void ContinueLevelPanel::ShowOffer(bool isForAd)
{
    NeedCoinNum_Text->SetNumber(offer.Data().needCoin);
    WatchAds_Btn->SetActive(isForAd);
    Buy_Btn->SetActive(!isForAd);
}

void ContinueLevelPanel::OnHide()
{
    countDownSequence.Kill();
}

// --- The clock

void ContinueLevelPanel::StartCountDown()
{
    constexpr int Seconds = 5;
    constexpr float Pause = 0.08f; // so that the 0 is seen
    CountDown_Text->SetScale(1);
    CountDown_Text->SetNumber(Seconds);
    CountDown_Slider->SetFill(1);
    Effect->SetActive(false);

    Sequence clock;
    // Five ticks show 4 down to 0. Each lasts 0.18 + 0.12 + 0.16 + 0.14 + 0.4 = 1 second, so
    // together they match the slider's five; a change to one duration needs a change to the other.
    for (int number = Seconds - 1; number >= 0; --number)
        clock.Append(Tick(number));
    // Inserted at time 0, so that the slider empties alongside the ticks and not after them.
    clock.Insert(0, CountDown_Slider->FillTo(0, Seconds).Ease(Ease::Linear));
    // The restart comes after about 5.08 seconds. The link ties the clock to the panel, which its
    // callbacks use.
    clock.Wait(Pause).Then([this] { RestartCurrentLevel(); }).LinkTo(this);
    countDownSequence = clock;
}

Sequence ContinueLevelPanel::Tick(int number)
{
    Text& text = *CountDown_Text;
    Sequence tick;
    // The number changes 0.3 seconds into the tick, when the text is smallest. The 0 thus appears
    // at 4.3 seconds.
    tick.Append(text.ScaleTo(1.18f, 0.18f).Ease(Ease::OutSine))
        .Append(text.ScaleTo(0.52f, 0.12f).Ease(Ease::InCubic))
        .Then([this, number] {
            CountDown_Text->SetNumber(number);
            Effect->SetActive(true);
            Effect->Play();
        })
        .Append(text.ScaleTo(1.08f, 0.16f).Ease(Ease::OutBack))
        .Append(text.ScaleTo(1, 0.14f).Ease(Ease::OutSine))
        .Wait(0.4f);
    return tick;
}

void ContinueLevelPanel::RestartCurrentLevel()
{
    // Reads and sets the flag in one step, so a back key after the clock has run out does not
    // count the loss twice.
    if (std::exchange(handled, true))
        return;
    countDownSequence.Kill();
    // The streak and the loss are dealt with before the ad, so they do not depend on its callback.
    LevelModel::Instance().ClearWinStreakData();
    LevelLoss::Record();
    Analytics::Record("Level_Restart", {{"Level", GameManager::PlayerData().NowLevel()}});
    LevelExit::AfterAd(WhileAlive(this, [this] {
        GameManager::UI().HideUIForm(this);
        GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::GameToGame));
    }));
}

// --- Coins

void ContinueLevelPanel::Buy()
{
    if (handled)
        return;
    offer.RecordClick();
    Analytics::Record("Level_Buy_Continue_Click");
    // Pay has already taken the coins when it returns true. Otherwise the clock must wait while
    // the shop is open.
    if (offer.Pay())
        return CompleteCoinContinue();
    countDownSequence.Pause();
    CoinShop::Open(CoinShop::FromLostLevel, WhileAlive(this, [this] { BackFromShop(); }));
}

// Who has bought enough goes on without another tap.
void ContinueLevelPanel::BackFromShop()
{
    if (handled)
        return;
    // The balance is checked first because a failed Pay records a shortage, and Buy has already
    // recorded one for this visit.
    if (GameManager::PlayerData().CoinNum() >= offer.Data().needCoin && offer.Pay())
        CompleteCoinContinue();
    else
        countDownSequence.Resume();
}

void ContinueLevelPanel::CompleteCoinContinue()
{
    // Set before GoOn hides the form, so neither the clock nor the back key can still restart a
    // level that has been paid for.
    handled = true;
    ContinueOffer::RecordLavaDungeon();
    offer.GoOn(CommonEventType::UseCoinToAddThreeBack, *this);
}

// --- An advertisement

void ContinueLevelPanel::WatchAd()
{
    if (handled)
        return;
    countDownSequence.Pause();
    // Hidden while the ad is on its way, so it cannot be tapped twice; NotShown brings a button
    // back. The flag stays unset until the reward is earned.
    WatchAds_Btn->SetActive(false);
    offer.RecordClick();
    offer.RecordAdClick();
    ContinueOffer::RecordLavaDungeon();
    RewardedAd::Ask(this, "ContinueLevelPanel", &ContinueLevelPanel::Earned, &ContinueLevelPanel::NotShown);
}

void ContinueLevelPanel::Earned()
{
    // A reward that arrives after the level was given up is dropped.
    if (std::exchange(handled, true))
        return;
    offer.GoOn(CommonEventType::WatchAdsToAddThreeBack, *this);
}

void ContinueLevelPanel::NotShown()
{
    ShowOffer(offer.IsAdOffered()); // coins, when there are no more ads
    Buy_Btn->WaitUntilSeen();       // who taps again means the ad
    countDownSequence.Resume();
}
