/*
 * Runs the screen of the coin bank, its opening by itself on the map, and the emptying of the bank
 * after a purchase. When shown, one tween drives bar, coin number, status and buttons, either from
 * the last recorded fill to the present one or downwards after a video. The grant is registered
 * apart from the menu and needs no open one; the menu's own callback just closes it and shows the
 * prizes. A video closes the menu, shows its coins and then opens the menu again.
 */
#include "game/meta/shop/PiggyBankMenu.h"

#include "game/ads/RewardedAd.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/data/tables/Cells.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/rewards/CloseWithPrizes.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <array>

FORM(PiggyBankMenu)

namespace {

constexpr auto Step = ProcessType::ShowPiggyBankMenuProcess;
constexpr int Full = 3;
constexpr const char* PopSound = "SFX_Bonus_Bank_Pop";

// The button on the map redraws itself from the model on this event, so the model has to be
// changed before it is fired.
void TellOthers()
{
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::RefreshPiggyBank));
}

// All that was saved, whoever waits for it. On another phone, whose bank knows nothing of it, what the buyer has seen.
void EmptyTheBank(const PurchaseExtra& order)
{
    PiggyBankModel& bank = PiggyBankModel::Instance();
    bank.RecordAddCoinToTotalCoin(); // those of the last win may not have flown in yet
    // The larger count wins: 1200 here and an order noted at 1000 give 1200, while an empty bank
    // on another phone gives 1000. Details that are no number count as 0.
    const int coins = std::max(bank.Data.PigTotalCoins, Cells::ToInt(order.details).value_or(0));
    // The coins are read before the upgrade. The Stage recorded below is read after it, whereas
    // Buy() records its Stage before the purchase.
    bank.UpgradePigLevelByBuySuccess();
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, coins);
    Analytics::Record("Bank_Buy_Success", {{"Stage", bank.Data.PigLevel}});
    TellOthers();
}

// Both products share one grant, because the amount comes from the bank and the order and not from
// the product.
REGISTER(PurchaseParts::Grants, 0, Coffer_Bank_1, EmptyTheBank)
REGISTER(PurchaseParts::Grants, 0, Coffer_Bank_2, EmptyTheBank)

// --- It opens by itself

bool IsDue(ProcedureSkipType arrival)
{
    // An arrival other than MenuToMap is judged as one from a game, and then the store has to be
    // ready too.
    const PiggyBankModel& bank = PiggyBankModel::Instance();
    return arrival == ProcedureSkipType::MenuToMap
               ? bank.IsShowAutoOpenPanelByMenuToMap()
               : bank.IsShowAutoOpenPanelByGameToMap() && GameManager::Purchase().IsInitialized();
}

void ShowByItself()
{
    // The callback is handed the form, so the model is marked as shown when there is one. Both
    // dates get the same moment and are saved together with the cleared flag.
    GameManager::Process().ShowUIForm(Step, "PiggyBankMenu", {}, [](UIForm&) {
        PiggyBankModel& bank = PiggyBankModel::Instance();
        bank.Data.IsMapShowPigPanel = false;
        bank.Data.DateTimeUTC = bank.Data.LastGameToMapShowDateUTC = DateTime::UtcNow();
        bank.SaveToLocal();
    });
}

ARRIVAL_STEP(ShowPiggyBankMenuProcess, .play = ShowByItself, .isDue = IsDue, .afterStart = 30, .canWait = true,
             .rank = 13, .group = "PiggyBank", .turn = 30)

} // namespace

PiggyBankModel& PiggyBankMenu::Bank()
{
    return PiggyBankModel::Instance();
}

void PiggyBankMenu::OnInit(const Value& userData)
{
    SubscribeEvent(&PiggyBankMenu::OnPaidLater);
    PiggyBankModel& bank = Bank();
    // This comes before anything is drawn, so that labels, bar and buttons all start from the
    // clamped total.
    bank.ClampPigTotalCoinsToCap();
    BackBtn->OnInit([this] { OnClose(); });
    BuyBtn->OnInit([this] { Buy(); });
    SmallBuyBtn->OnInit([this] { Buy(); });
    AdsBtn->OnInit([this] { WatchAd(); });
    GrayBtn->SetInteractable(false);
    // While a rollback is pending the sign stays on although coins have left already;
    // ShowRvRollbackAnim() settles it once the bar has run down.
    DiscountObj->SetActive(bank.IsPiggyBankFull() || bank.IsPendingRvRollback);
    Label();
    RefreshBuyAdsButtons(bank.IsCanBuy());
}

void PiggyBankMenu::Label()
{
    const PiggyBankModel::Thresholds marks = Bank().PiggyBankDataByCurLevel();
    const std::array coins{marks.first, marks.second, marks.cap};
    for (size_t i = 0; i < coins.size() && i < CoinTexts.size(); ++i)
        CoinTexts[i]->SetNumber(coins[i]);
    const float start = CoinTexts.front()->Parent()->Position().x;
    const float end = CoinTexts.back()->Parent()->Position().x;
    SceneObject& enough = *CoinTexts.at(1)->Parent();
    // The middle mark stands at its share of the way between the outer two: with ends at -200 and
    // 200 and a value of 0.25 it goes to -100. This needs at least two entries in CoinTexts.
    enough.SetPosition({start + (end - start) * Bank().ActiveBuyBtnSliderValue(), enough.Position().y});

    const std::string price = GameManager::Purchase().GetPrice(Bank().PiggyBankProductNameType());
    for (const Ref<LocalizedText>& label : {GrayText, GreenText, SmallText})
        label->SetTerm(price.empty() ? "Shop.Buy" : price);
}

void PiggyBankMenu::OnShowInit()
{
    constexpr float Above = 1100;
    const Vec2 place = Pig->Position();
    // Its own place is read first, as that is where it falls back to.
    Pig->SetPosition({place.x, place.y + Above});
    Pig->MoveTo(place, 0.6f).Delay(0.1f).Ease(Ease::OutBounce);
    SoundExtension::PlayAudio(PopSound);
    if (Bank().IsPendingRvRollback)
        ShowRvRollbackAnim();
    else
        ShowSliderAnim();
}

void PiggyBankMenu::OnHide()
{
    sliderTweener.Kill();
    // A hop starts the next one, so the pending call has to be killed to end the chain.
    nextHop.Kill();
    Pig->KillTweens(true);
    Float(false);
    SkeletonGraphic->ClearTracks();
}

// --- The pig

void PiggyBankMenu::SetBGImage(int status)
{
    // This is set first because Hop() picks its clip by it.
    lastStatus = status;
    TopCoinTrans1->SetActive(status < Full);
    TopCoinTrans2->SetActive(status == Full);
    Float(status > 1);
    Hop();
}

// It hops now and then, the fuller the prouder.
void PiggyBankMenu::Hop()
{
    constexpr float Pause = 2;
    // A change of status calls Hop() as well. Without this, a call still pending from the last
    // clip would start a second chain beside the new one.
    nextHop.Kill();
    const std::string clip = lastStatus == 1 ? "idle_Jump" : "idle_Jump" + std::to_string(lastStatus);
    SkeletonGraphic->SetClip(clip, false, {.onComplete = WhileAlive(this, [this] {
                                               nextHop = DelayedCall(this, Pause, [this] { Hop(); });
                                           })});
}

void PiggyBankMenu::Float(bool floats)
{
    constexpr float Low = 430, High = 480, Time = 2;
    // The height itself tells whether it floats: at exactly 430 it rests. Starting from 431 marks
    // it as floating before the tween has moved it.
    const bool isFloating = TopImage->Position().y != Low;
    if (floats == isFloating)
        return;
    TopImage->KillTweens();
    TopImage->SetPosition({TopImage->Position().x, floats ? Low + 1 : Low});
    if (floats)
        TopImage->MoveYTo(High, Time).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo);
}

// --- How full it is

void PiggyBankMenu::ShowFill(float fill, float coins)
{
    SliderImage->SetFill(fill);
    TopCoinText->SetNumber(coins);
    const int status = PiggyBankModel::GetBankStatusBySliderValue(fill);
    // SetBGImage() starts the hop anew, so it is called on a change of status and not on each step
    // of the tween.
    if (status != lastStatus)
        SetBGImage(status);
}

void PiggyBankMenu::ShowSliderAnim()
{
    PiggyBankModel& bank = Bank();
    // This is read before RecordLastSliderValue() below replaces it with the present fill; the
    // other way round there would be no way left for the bar to run.
    const float from = bank.Data.RecordLastBankSliderValue;
    const float enough = bank.ActiveBuyBtnSliderValue();
    const auto cap = static_cast<float>(bank.PiggyBankDataByCurLevel().cap);
    const auto total = static_cast<float>(bank.Data.PigTotalCoins);
    const bool fillsUp = from < 1 && bank.IsPiggyBankFull();
    bank.RecordLastSliderValue();
    SetBGImage(PiggyBankModel::GetBankStatusBySliderValue(from));
    RefreshBuyAdsButtons(from >= enough);
    sliderTweener = TweenNumber(from, bank.CurSliderNum(), 1, [=, this](float fill) {
        const int before = lastStatus;
        // The number follows the bar but stops at the total: with a cap of 4000 and 1500 saved, a
        // fill of 0.25 shows 1000 and one of 0.5 shows 1500.
        ShowFill(fill, std::min(cap * fill, total));
        if (lastStatus > before && before == 1)
            SoundExtension::PlayAudio(PopSound);
        // It is repeated on each step past the mark, which also changes the text once lastStatus
        // has become Full.
        if (fill >= enough)
            RefreshBuyAdsButtons(true);
    });
    sliderTweener.OnComplete([fillsUp] {
        if (fillsUp)
            SoundExtension::PlayAudio(PopSound);
    });
}

// Coins were taken out for a video: it empties by as many.
void PiggyBankMenu::ShowRvRollbackAnim()
{
    PiggyBankModel& bank = Bank();
    // The cap is a divisor here, so it is kept at 1 or more.
    const auto cap = static_cast<float>(std::max(1, bank.PiggyBankDataByCurLevel().cap));
    const auto before = static_cast<float>(bank.RvRollbackFromCoins);
    const auto now = static_cast<float>(bank.Data.PigTotalCoins);
    const float enough = bank.ActiveBuyBtnSliderValue();
    SetBGImage(PiggyBankModel::GetBankStatusBySliderValue(std::min(1.0f, before / cap)));
    RefreshBuyAdsButtons(now / cap >= enough);
    // This tween counts coins, not fill: from 4000 down to 3000 at a cap of 4000 the bar goes from
    // 1 to 0.75.
    sliderTweener =
        TweenNumber(before, now, 1, [this, cap](float coins) { ShowFill(std::min(1.0f, coins / cap), coins); });
    // The pending mark holds back the video offer while the bar moves. It is cleared before the
    // buttons are refreshed, or the offer would stay hidden in a bank that is still full.
    sliderTweener.OnEnd([this, enough](bool) {
        PiggyBankModel& emptier = Bank();
        emptier.ClearPendingRvRollback();
        emptier.RecordLastSliderValue();
        DiscountObj->SetActive(emptier.IsPiggyBankFull());
        RefreshBuyAdsButtons(emptier.CurSliderNum() >= enough);
        TellOthers();
    });
}

// --- Buttons

void PiggyBankMenu::RefreshBuyAdsButtons(bool isBtnActive)
{
    Describe(isBtnActive);
    // With an offer, the small button and the video button replace the large one. Without it,
    // exactly one of green and gray is there.
    const bool offersAd = Bank().IsPiggyBankFull() && RewardedAd::IsReady() && !Bank().IsPendingRvRollback;
    SmallBuyBtn->SetActive(offersAd);
    AdsBtn->SetActive(offersAd);
    GreenBtnObj->SetActive(!offersAd && isBtnActive);
    GrayBtnObj->SetActive(!offersAd && !isBtnActive);
}

// Nobody is told to buy what cannot be bought yet.
void PiggyBankMenu::Describe(bool canBuy)
{
    const char* enough = lastStatus == Full ? "PiggyBank.The Bonus Bank is full! Hurry and buy it at a great price!"
                                            : "PiggyBank.Buy the Bonus Bank now or save more coins!";
    PiggyBankText->SetTerm(
        canBuy ? enough : "PiggyBank.Play levels to save coins in the Bonus Bank and grab them at a great price!");
}

void PiggyBankMenu::Buy()
{
    Analytics::Record("Bank_Buy_Click", {{"Stage", Bank().Data.PigLevel}});
    // The amount travels in the note, and EmptyTheBank() reads it back as the order's details. If
    // the menu is gone when the purchase arrives, this callback falls away but the grant does not.
    GameManager::Purchase().BuyProduct(Bank().PiggyBankProductNameType(), WhileAlive(this, [this] { Bought(); }),
                                       nullptr, {"PiggyBank", std::to_string(Bank().Data.PigTotalCoins)});
}

void PiggyBankMenu::OnPaidLater(const PaidLaterEventArgs& e)
{
    // Both products count, whichever of them the bank offers now.
    if (e.Product == ProductNameType::Coffer_Bank_1 || e.Product == ProductNameType::Coffer_Bank_2)
        Bought();
}

void PiggyBankMenu::Bought()
{
    CloseWithPrizes(*this, RewardPanelType::RoyalChestRewardPanel, {.autoGetReward = true});
}

void PiggyBankMenu::WatchAd()
{
    Analytics::Record("BonusBank_RV_Click");
    RewardedAd::Ask("PiggyBankMenu", {this, &PiggyBankMenu::Earned});
}

void PiggyBankMenu::Earned()
{
    // The coins leave the bank before the same number is added as a reward.
    Bank().ReduceCoins(PiggyBankModel::RvWithdrawCoinNum);
    SetHideAction(nullptr); // when it has opened by itself, what comes next on the map waits until it closes for good
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, PiggyBankModel::RvWithdrawCoinNum);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::BankRewardPanel, {.onGetRewardComplete = [] {
                                                     TellOthers();
                                                     // It opens without the callback of ShowByItself(),
                                                     // so this second showing leaves the dates alone. A
                                                     // rollback still pending is then played by
                                                     // OnShowInit().
                                                     GameManager::Process().ShowUIForm(Step, "PiggyBankMenu");
                                                 }});
}
