/*
 * Shows the player's coins and lets the figure run after the real amount. Coins on their way are
 * kept in one static number; GetDisplayCoinNum takes them off what the player has, a change event
 * sets the target, and OnUpdate counts towards it. A number set from outside goes before all this.
 * Coins have to be reserved before they are booked and released as they land, or the figure jumps
 * ahead.
 */
#include "game/meta/map/CoinBarManager.h"

#include "engine/text/LocalNumber.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/framework/AnviloUtility.h"
#include "game/meta/map/PunchBar.h"
#include "game/rewards/FlyReceivers.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

FORM(CoinBarManager)

void CoinBarManager::ReserveInFlightCoin(int num)
{
    s_InFlightCoin = *s_InFlightCoin + std::max(num, 0);
}

void CoinBarManager::ReleaseInFlightCoin(int num)
{
    // Releasing more than was reserved stops at 0, so it can't add coins to the figure.
    s_InFlightCoin = std::max(*s_InFlightCoin - std::max(num, 0), 0);
}

void CoinBarManager::OnInit(const Value& userData)
{
    SubscribeEvent(&CoinBarManager::OnCoinNumChange);
    snap = GameToMapRewardInterrupt::RegisterSnap("Coins", WhileAlive(this, [this] { SnapAfterInterrupt(); }));
    receiver = FlyReceivers::RegisterCoinFlyReceiver(*this);
    RefreshCoinText();
    addButton->OnInit([this] { OnAddButtonClick(); });
}

void CoinBarManager::OnRelease()
{
    snap = {};
    receiver = {};
    KillTweens();
    SetScale(1);
    timer = 0;
    shownNum = 0;
}

// While coins fly, it never counts down.
int CoinBarManager::GetDisplayCoinNum() const
{
    if (shownNum != 0)
        return shownNum;
    // With 120 coins owned and 20 in the air this gives 100, and 105 once 5 are released.
    const int landed = std::max(0, GameManager::PlayerData().GetCurItemNum(TotalItemData::Coin) - *s_InFlightCoin);
    return *s_InFlightCoin > 0 ? std::max(landed, targetCoinNum) : landed;
}

void CoinBarManager::SetNumText(int num)
{
    constexpr int Shortened = 10000;
    if (num < Shortened)
        coinText->SetText(std::to_string(num));
    else
        coinText->SetText(LocalNumber(static_cast<float>(num) / 1000, "F1") + "k");
}

void CoinBarManager::RefreshCoinText()
{
    currentCoinNum = targetCoinNum = startCoinNum = GetDisplayCoinNum();
    SetNumText(currentCoinNum);
    timer = 0;
}

void CoinBarManager::SnapAfterInterrupt()
{
    ResetInFlightCoin();
    shownNum = 0;
    RefreshCoinText();
}

void CoinBarManager::OnCoinNumChange(const CoinNumChangeEventArgs&)
{
    if (!IsActiveInTree())
        return RefreshCoinText();
    const int num = GetDisplayCoinNum();
    if (num == targetCoinNum)
        return;
    startCoinNum = currentCoinNum; // on from what is seen
    targetCoinNum = num;
    timer = 0;
}

void CoinBarManager::OnUpdate(float elapseSeconds, float)
{
    constexpr float CountsASecond = 2;
    if (currentCoinNum != targetCoinNum) {
        timer += CountsASecond * elapseSeconds;
        const float way = std::clamp(timer, 0.0f, 1.0f) * static_cast<float>(targetCoinNum - startCoinNum);
        // From 100 to 120 the count takes half a second and stands at 110 midway. The timer is
        // held at 1, so it ends exactly on the target.
        currentCoinNum = startCoinNum + static_cast<int>(way);
        SetNumText(currentCoinNum);
        needRefresh = true;
    } else if (std::exchange(needRefresh, false)) {
        // One frame after the count has ended, the amount is read afresh.
        RefreshCoinText();
    }
}

void CoinBarManager::PunchCoinBar()
{
    PunchBar(*this, punchEffect);
}

void CoinBarManager::OnCoinFlyHit()
{
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
    PunchCoinBar();
}

void CoinBarManager::OnCoinFlyEnd()
{
    RefreshCoinText();
    PunchCoinBar();
}

void CoinBarManager::OnAddButtonClick()
{
    addButton->SetInteractable(false);
    // Either callback gives the button back, provided that the bar is still alive by then.
    const Action again = WhileAlive(this, [this] { addButton->SetInteractable(true); });
    GameManager::UI().ShowUIForm(
        "ShopMenuManager", [again](UIForm&) { again(); }, again);
}
