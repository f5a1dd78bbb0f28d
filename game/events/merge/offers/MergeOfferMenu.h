#pragma once

#include "game/events/merge/offers/MergeOfferColumn.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The chain of offers: the next one, and two that come after it. When one is taken the others move up.
class MergeOfferMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void SlideIn();
    void Refresh();
    void Take(MergeOfferColumn& column);
    void Buy(const MergeOfferColumn& column);
    void ShowTaken(const MergeOfferColumn& column);
    void MoveUp();

    Ref<ClockBar> m_ClockBar;
    std::vector<Ref<MergeOfferColumn>> Columns; // in their order
    std::vector<Vec2> places;

    FIELDS(MergeOfferMenu, PopupMenuForm, m_ClockBar, Columns)
};
