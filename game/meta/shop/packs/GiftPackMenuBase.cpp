#include "game/meta/shop/packs/GiftPackMenuBase.h"

#include "game/framework/Log.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

FORM(GiftPackMenuBase)

void GiftPackMenuBase::OnInit(const Value& userData)
{
    isClosed = false;
    StartClock(userData.Or(DateTime::Max));
    buySlots = GetAllBelow<GiftPackBuySlot>(true);
    BindLayout();
}

void GiftPackMenuBase::StartClock(DateTime end)
{
    if (!ClockBar)
        return;
    const bool isLimited = end > DateTime::Min && end < DateTime::Max;
    ClockBar->SetActive(isLimited);
    if (!isLimited)
        return;
    ClockBar->StartCountdown(end);
    ClockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { GameManager::UI().HideUIForm(this); }));
}

void GiftPackMenuBase::BindLayout()
{
    for (GiftPackBuySlot* slot : buySlots) {
        slot->Choose(PackCustomer::Now());
        slot->Bind(WhileAlive(this, [this] { OnBuySuccess(); }));
    }
}

void GiftPackMenuBase::OnBuySuccess()
{
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
}

void GiftPackMenuBase::ShowRewardsThenReshow(Action onReshown)
{
    SetActive(false);
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel,
        {.onGetRewardComplete = WhileAlive(this, [this, onReshown = std::move(onReshown)] {
             if (isClosed)
                 return;
             SetActive(true);
             onReshown();
         })});
}
