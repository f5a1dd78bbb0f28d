#include "game/events/merge/trade/TradeMainMenu.h"

#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/trade/TradeGemProp.h"
#include "game/rewards/RewardManager.h"

FORM(TradeMainMenu)

void TradeMainMenu::OnInit(const Value& userData)
{
    MergeMainMenuBase::OnInit(userData);
    m_NewGiftBoard->SetActive(false);
    m_TradeBoard->Begin(*this);
    if (bookButton)
        bookButton->Begin(*this);
}

void TradeMainMenu::OnShow()
{
    MergeMainMenuBase::OnShow();
    if (!m_TradeBoard->IsBusy() && DateTime::Now() < MergeManager::EndTime())
        m_TradeBoard->TellThatAllIsDone();
}

void TradeMainMenu::OnRelease()
{
    m_TradeBoard->End();
    MergeMainMenuBase::OnRelease();
}

// Nobody leaves a gift behind: whoever wants to go takes it first.
void TradeMainMenu::OnClose()
{
    if (m_TradeBoard->IsGiving())
        return m_NewGiftBoard->Take();
    MergeMainMenuBase::OnClose();
}

// As long as a gift is on its way, the partner has no hand free.
void TradeMainMenu::OnPropTapped(Prop& prop, bool wasSelected)
{
    if (!m_TradeBoard->IsGiving() || !dynamic_cast<TradeGemProp*>(&prop))
        MergeMainMenuBase::OnPropTapped(prop, wasSelected);
}

// That was the last thing that the partner had to explain about his trade.
void TradeMainMenu::OnGuideOver(int guideId)
{
    constexpr int OfMerchants = 18, OfRaccoon = 26;
    if (guideId == OfMerchants || guideId == OfRaccoon)
        m_TradeBoard->Wave();
}

// What he wants is in the player's hands all the time: that is no news.
void TradeMainMenu::OnPropFound(Prop& prop)
{
    if (!bookButton)
        return;
    if (dynamic_cast<TradeGemProp*>(&prop))
        bookButton->Refresh();
    else
        bookButton->Receive(prop);
}

// No chest: it lay below the tree.
void TradeMainMenu::OnGreatPrize(Prop&, const std::vector<ItemData>& items)
{
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, items, {.isGiven = true});
}
