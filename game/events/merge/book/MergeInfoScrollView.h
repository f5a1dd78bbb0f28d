#pragma once

#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/book/MergeInfoItemSlot.h"

#include <functional>

// A page of the book, with its finds and what all of them together pay.
class MergeInfoScrollView : public Component {
public:
    using Tapped = std::function<void(MergeInfoItemSlot& slot, int propId)>;
    void Init(const CollectionBook::Page& newPage, const Tapped& tapped);
    void ShowPrize(); // given, or still to be won
    const CollectionBook::Page& Page() const { return *page; }

private:
    std::vector<OptionalRef<MergeInfoItemSlot>> m_InfoSlots; // none in the pattern that pages are made from
    OptionalRef<SceneObject> m_RewardSlots;                  // some books pay for single finds only
    const CollectionBook::Page* page = nullptr;

    FIELDS(MergeInfoScrollView, Component, m_InfoSlots, m_RewardSlots)
};
