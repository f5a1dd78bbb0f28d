/*
 * Joins the merge board to the partner above it. A finished trade comes in through OnTraded and
 * goes to TradeBoard, which plays it and borrows the gift window through Gift. While a gift is
 * being given, closing the screen takes the gift instead.
 */
#pragma once

#include "game/events/merge/book/BookButton.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/trade/TradeBoard.h"
#include "game/events/merge/trade/TradeGift.h"

// The screen of a trade: a board, and over it the partner who wants the best of what is made there.
class TradeMainMenu : public MergeMainMenuBase {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnRelease() override;
    void OnClose() override;
    void OnPropTapped(Prop& prop, bool wasSelected) override;
    void OnGuideOver(int guideId) override;
    // Also covers the partner's greeting, not just a running trade.
    bool IsBusy() const override { return MergeMainMenuBase::IsBusy() || m_TradeBoard->IsBusy(); }

    TradeBoard& Partner() const { return *m_TradeBoard; }
    TradeGift& Gift() const { return *m_NewGiftBoard; }

    void OnTraded(const TradeDeal& deal) override { m_TradeBoard->Play(deal); }
    void OnPropFound(Prop& prop) override;
    void OnGreatPrize(Prop& prop, const std::vector<ItemData>& items) override;

private:
    Ref<TradeBoard> m_TradeBoard;
    Ref<TradeGift> m_NewGiftBoard;
    // A layout may do without it; finds are then simply not shown.
    OptionalRef<BookButton> bookButton;

    FIELDS(TradeMainMenu, MergeMainMenuBase, m_TradeBoard, m_NewGiftBoard, bookButton)
};
