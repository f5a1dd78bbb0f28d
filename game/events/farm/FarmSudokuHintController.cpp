/*
 * Runs a hint from the tap on the button to the lit bed. The offer on the button decides how it is
 * paid: from the player's stock, with an ad or with coins. Once paid, ApplyHint starts a ritual
 * that finds a target, flies a bulb there, and leaves the bed lit under a mask until it is tapped.
 * Init is called once the board exists; Wake and Rest then frame each time on screen, and Rest
 * gives back a hint that was paid but not used.
 */
#include "game/events/farm/FarmSudokuHintController.h"

#include "engine/core/Clock.h"
#include "engine/scene/LayoutLook.h"
#include "game/ads/RewardedAd.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/farm/puzzle/FarmSudokuHintSolver.h"
#include "game/framework/Analytics.h"
#include "game/meta/shop/CoinShop.h"
#include "game/ui/UIExtension.h"

COMPONENT(FarmSudokuHintController)

using HintPrice = FarmSudokuTaskManager::HintPrice;

void FarmSudokuHintController::Init(FarmSudokuBoardController& newBoard, SceneObject& newGuideRoot,
                                    Button& newBlackRoot)
{
    board = newBoard;
    guideRoot = newGuideRoot;
    blackRoot = newBlackRoot;
    blackRoot->SetActive(false);
    blackRoot->OnClick([this] {
        // The mask can be tapped before the hint is locked or after it is gone; then there is
        // nothing to reveal.
        if (!board->HasHint())
            return;
        board->RevealHintTarget();
        tipButton->WaitUntilSeen(); // it lay below the finger
    });
    tipButton->OnInit([this] { OnHintClick(); });
    needCoinNum->SetNumber(FarmSudokuTaskManager::HintCoinCost);
}

void FarmSudokuHintController::Wake()
{
    waitingAd = false;
    SubscribeEvent(&FarmSudokuHintController::OnCommonAdEvent);
    RewardedAd::Watch({this, &FarmSudokuHintController::OnAdInventoryChanged});
}

void FarmSudokuHintController::RefreshBadge()
{
    const int props = FarmSudokuTaskManager::HintProps();
    // After a failed ad none is offered until noAdsUntil, even if one is ready.
    const bool hasAd = RewardedAd::IsReady() && Clock::Get().RealTime() >= noAdsUntil;
    // The cheapest way for the player wins: own hints, then an ad, then coins.
    const Offer before = std::exchange(offer, props > 0 ? Offer::Owned : hasAd ? Offer::Ad : Offer::Sold);
    // The button changes from free to paid under the finger. Without the wait, a tap meant for the
    // ad would spend coins.
    if (before == Offer::Ad && offer == Offer::Sold)
        tipButton->WaitUntilSeen(); // whoever waits for an ad taps again
    ApplyLook(tipButton->ThisObject(), "FarmHintButton",
              offer == Offer::Owned ? "owned"
              : offer == Offer::Ad  ? "ad"
                                    : "sold");
    redPointNum->SetNumber(props);
}

// --- Paying

void FarmSudokuHintController::OnHintClick()
{
    if (!board->HasBoard()) // it is still being made
        return UIExtension::ShowWeakHint("FarmSudoku.No hint now");
    // One hint at a time: neither a running ad nor a running ritual may be joined by a second
    // payment.
    if (waitingAd || IsUnderWay() || board->InputLocked()) // marks may still be on their way
        return;
    Report("Viravova_Hint_Click");
    // Goes by the offer that RefreshBadge last put on the button, so the player pays what was
    // shown.
    switch (offer) {
    case Offer::Owned:
        return Pay(HintPrice::Prop);
    case Offer::Ad:
        return AskForAd();
    case Offer::Sold:
        return Pay(HintPrice::Coins);
    }
}

void FarmSudokuHintController::Pay(HintPrice price)
{
    if (FarmSudokuTaskManager::TryPayHint(price)) {
        if (price == HintPrice::Coins)
            Analytics::Record("Viravova_Hint_Coin_Buy", {{"activity_level", FarmSudokuTaskManager::ActivityLevel()},
                                                         {"cost_coins", FarmSudokuTaskManager::HintCoinCost}});
        return ApplyHint();
    }
    // Too few coins lead to the shop, and the numbers are refreshed afterwards. A missing prop
    // means that the badge was out of date.
    if (price == HintPrice::Coins)
        CoinShop::Open(CoinShop::FromMap, WhileAlive(this, [this] { onHudRefresh(); }));
    else
        RefreshBadge();
}

// It is owed as soon as the ad was seen, even if the farm has closed meanwhile.
void FarmSudokuHintController::AskForAd()
{
    waitingAd = true;
    // Only the showing is tied to this object. The payment below stays outside, so it is booked
    // even if the controller has gone by the time the ad ends.
    const Action show = WhileAlive(this, [this] {
        waitingAd = false;
        // The farm is no longer on screen, so the hint goes back to the player's stock instead of
        // being played unseen.
        if (!IsActiveInTree())
            return FarmSudokuTaskManager::GiveHintBack();
        ApplyHint();
    });
    RewardedAd::Ask("FarmSudokuHint",
                    [show] {
                        FarmSudokuTaskManager::TryPayHint(HintPrice::Ad);
                        show();
                    },
                    {this, &FarmSudokuHintController::OfferForCoins});
}

void FarmSudokuHintController::OnCommonAdEvent(const CommonEventArgs& e)
{
    if (waitingAd && e.Type == CommonEventType::RewardAdsShownEvent) // it begins
        Report("Viravova_Hint_Ad");
}

void FarmSudokuHintController::OfferForCoins()
{
    constexpr float Seconds = 8;
    waitingAd = false;
    // An ad that fails at 100 seconds keeps the offer on coins until 108; the timer below then
    // refreshes the badge, and ads count again from that very moment.
    noAdsUntil = Clock::Get().RealTime() + Seconds;
    RefreshBadge();
    tipButton->WaitUntilSeen(); // whoever waits for an ad taps again
    After(Seconds, [this] { RefreshBadge(); });
}

void FarmSudokuHintController::Report(const std::string& event) const
{
    Analytics::Record(event, {{"activity_level", FarmSudokuTaskManager::ActivityLevel()}});
}

// --- Showing

void FarmSudokuHintController::ApplyHint()
{
    onHudRefresh();
    // Kept so that Rest can stop it half way.
    ritual = Start(CoHintRitual());
}

Routine FarmSudokuHintController::CoHintRitual()
{
    // Whoever finds the last animal while an ad is still to come needs no hint any more.
    co_await Until([this] { return !board->InputLocked() || board->Board().IsSolved(); });
    const auto hint = FarmSudokuHintSolver::Find(board->Board());
    // A solved board, for one, has no target left, so the player gets the hint back.
    if (!hint) {
        FarmSudokuTaskManager::GiveHintBack();
        co_return RefreshBadge();
    }
    // From here on the target is fixed, and a tap that changed the board could make it wrong. The
    // lock goes just before the mask takes over.
    board->SetRitualInputLock(true);
    co_await CoFlyBulbToTarget(board->View().Cell(hint->target));
    co_await board->CoWaveHintSpotlightGrayX(hint->target);
    board->SetRitualInputLock(false);
    ShowMaskAndLock(hint->target);
    onHintLocked(hint->target);
}

Routine FarmSudokuHintController::CoFlyBulbToTarget(FarmSudokuCellView& target)
{
    constexpr float HintCastFlySeconds = 0.42f;
    // Not awaited: the button bounces for 0.26 seconds while the bulb is already on its way.
    Sequence()
        .Append(Body->ScaleTo(0.82f, 0.07f).Ease(Ease::InQuad))
        .Append(Body->ScaleTo(1.1f, 0.11f).Ease(Ease::OutBack))
        .Append(Body->ScaleTo(1, 0.08f).Ease(Ease::OutSine))
        .OwnedBy(&Body->ThisObject());
    bulb = Body->Clone(guideRoot.Get());
    // The copy has another parent, so its place is taken over in world terms, and its scale is
    // reset in case the body was moving.
    bulb->SetWorldPosition(Body->WorldPosition());
    bulb->SetScale(1);
    co_await bulb->WorldMoveTo(target, HintCastFlySeconds).Ease(Ease::InOutQuad);
    target.PlayHintIgniteFlash();
    co_await bulb->ScaleTo(1.08f, 0.12f);
    // Shrinks beside the fade; both take 0.21 seconds, so waiting for the fade is enough.
    bulb->ScaleTo(0.92f, 0.21f).Ease(Ease::InQuad);
    co_await bulb->FadeTo(0, 0.21f);
    bulb->Destroy();
}

// Light falls on the target, and on all beds that it shares a line or a colour with.
void FarmSudokuHintController::ShowMaskAndLock(FarmSudokuCellPos target)
{
    constexpr float UntilSeen = 0.6f; // a finger in haste still means the button below
    blackRoot->SetActive(true);
    blackRoot->SetInteractable(false);
    After(UntilSeen, [this] { blackRoot->SetInteractable(true); });
    const FarmSudokuLevelData& level = board->Board().Level();
    // The target is left out here and lifted last, on its own.
    for (size_t i = 0; i < level.regions.size(); ++i)
        if (const FarmSudokuCellPos cell = level.CellAt(i); cell != target && board->Board().Exclude(cell, target))
            liftedCells.emplace_back(board->View().Cell(cell), *guideRoot);
    FarmSudokuCellView& bed = board->View().Cell(target);
    liftedCells.emplace_back(bed, *guideRoot);
    // It must follow the lift, because the pulse takes the scale that the bed has now as its rest
    // size.
    bed.PlayHintLockThenPulse();
    board->SetHintLock(target);
}

void FarmSudokuHintController::CloseMask()
{
    // Beds go back before the board settles, as Settle gives them scale 1, which is right only on
    // the board. It also ends the pulse and hides the border.
    for (LiftedControl& cell : liftedCells)
        cell.PutBack();
    // Settling kills every tween of the board, so without lifted beds its animations are left
    // alone.
    if (!liftedCells.empty())
        board->View().Settle();
    liftedCells.clear();
    blackRoot->SetActive(false);
}

void FarmSudokuHintController::Rest()
{
    // The ritual stops first, or it would go on with a bulb that is destroyed on the next lines.
    ritual.Stop();
    if (bulb)
        bulb->Destroy();
    Body->KillTweens();
    Body->SetScale(1);
    CloseMask();
    FarmSudokuTaskManager::GiveHintBack();
    // The same pair of object and method as in Wake, so that this watcher is the one removed.
    RewardedAd::Unwatch({this, &FarmSudokuHintController::OnAdInventoryChanged});
    GiveBack();
}
