#include "game/events/merge/trade/TradeMainMenu.h"

#include "game/events/merge/trade/TradeGemProp.h"

FORM(TradeMainMenu)

void TradeMainMenu::OnInit(const Value& userData)
{
    MergeMainMenuBase::OnInit(userData);
    m_NewGiftBoard->SetActive(false);
    m_TradeBoard->Begin(*this);
    if (bookButton)
        bookButton->Begin(*this);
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

// Beside its like, where there is one.
Square* TradeMainMenu::GetSupplySquare()
{
    constexpr int First = 10101;
    const Prop* like = Rules().GetProp(First);
    Square* beside = like ? Rules().GetNearestEmptySquare(*like->GetSquare()) : nullptr;
    return beside ? beside : Rules().GetEmptySquare();
}

void TradeMainMenu::OnPropFound(Prop& prop)
{
    if (bookButton)
        bookButton->Receive(prop);
}
