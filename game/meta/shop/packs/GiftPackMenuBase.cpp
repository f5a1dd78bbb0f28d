/*
 * Runs the life of an offer's menu: OnInit starts the clock, gathers the buy slots and has
 * BindLayout fill them, and a purchase comes back through WhenBought. While the menu is open this
 * leads to OnBuySuccess, which a derived menu may replace; once it is closed, the rewards are
 * shown without it. Delayed steps ask isClosed before they show anything of the menu.
 */
#include "game/meta/shop/packs/GiftPackMenuBase.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/packs/GiftPackPaidFreePersist.h"
#include "game/rewards/CloseWithPrizes.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

FORM(GiftPackMenuBase)

void GiftPackMenuBase::OnInit(const Value& userData)
{
    isClosed = false;
    StartClock(userData.Or(DateTime::Max));
    // The slots must be gathered before BindLayout, which reads them through BuySlots and would
    // get an exception from an empty list.
    buySlots = GetAllBelow<GiftPackBuySlot>(true);
    BindLayout();
    if (soundType != SoundType::None)
        SoundExtension::PlayMusic(ToText(soundType));
}

void GiftPackMenuBase::OnShow()
{
    constexpr float UntilBoardIsThere = 0.2f;
    After(UntilBoardIsThere, [this] { ShowFirework(!isClosed); });
}

void GiftPackMenuBase::OnHide()
{
    isClosed = true;
    ShowFirework(false);
    if (soundType != SoundType::None)
        SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}

void GiftPackMenuBase::ShowFirework(bool isShown)
{
    if (firework)
        firework->SetActive(isShown);
}

void GiftPackMenuBase::StartClock(DateTime end)
{
    if (!ClockBar)
        return;
    // Min and Max both stand for an offer without an end: the clock is hidden and the menu does
    // not close by itself.
    const bool isLimited = end > DateTime::Min && end < DateTime::Max;
    ClockBar->SetActive(isLimited);
    if (!isLimited)
        return;
    ClockBar->StartCountdown(end);
    ClockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { GameManager::UI().HideUIForm(this); }));
}

const std::vector<GiftPackBuySlot*>& GiftPackMenuBase::BuySlots() const
{
    if (buySlots.empty())
        throw IncompletePack();
    return buySlots;
}

void GiftPackMenuBase::BindLayout()
{
    for (GiftPackBuySlot* slot : BuySlots()) {
        slot->Choose(PackCustomer::Now());
        slot->Bind(WhenBought());
    }
}

void GiftPackMenuBase::OnBuySuccess()
{
    CloseWithPrizes(*this, RewardPanelType::DefaultRewardPanel, RewardShow());
}

Action GiftPackMenuBase::WhenBought()
{
    // The name is copied because the payment may arrive when the menu no longer exists and cannot
    // be asked for it.
    return [menu = Ref<GiftPackMenuBase>(this), pack = UIFormName()] {
        if (menu && !menu->isClosed)
            return menu->OnBuySuccess();
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
        GiftPackPaidFreePersist::HandOut(pack); // the offer is over, and its entrance did so before
        GameManager::Process().ExecuteProcess();
    };
}

void GiftPackMenuBase::ShowRewardsThenReshow(Action onReshown)
{
    ShowFirework(false); // the rewards have theirs
    SetActive(false);
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel,
        {.onGetRewardComplete = WhileAlive(this, [this, onReshown = std::move(onReshown)] {
             // The menu may have closed behind the rewards, for instance when its time ran out,
             // and must not come back then.
             if (isClosed)
                 return;
             SetActive(true);
             onReshown();
         })});
}
