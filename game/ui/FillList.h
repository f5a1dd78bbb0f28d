#pragma once

#include "game/framework/AnviloUtility.h"
#include "game/ui/widgets/ScrollArea.h"

#include <iterator>
#include <stdexcept>

// What a function that fills a row takes first: that names the row's component.
template <class Fill> struct RowOf : RowOf<decltype(&Fill::operator())> {
};
template <class Fill, class Result, class Row, class... Rest> struct RowOf<Result (Fill::*)(Row&, Rest...) const> {
    using Type = Row;
};

template <class Row, class Fill, class Item> void FillRow(const Fill& fill, Row& row, const Item& item, int index)
{
    if constexpr (std::is_invocable_v<const Fill&, Row&, const Item&, int>)
        fill(row, item, index);
    else
        fill(row, item);
}

// Shows a row for each item. The row stands in the layout, as the first in its list; further ones there are examples.
//
//     <RowGroup name="Rewards"><ItemSlot/></RowGroup>
//     FillList(*Rewards, rewards, [](ItemSlot& slot, const Reward& reward) { slot.OnInit(reward.item, reward.num); });
//
// The function may take the item's number as well, from 0. In a ScrollArea only the rows near the window are made, and
// the function is called whenever one comes into sight.
template <class Items, class Fill> void FillList(Placed& list, const Items& items, const Fill& fill)
{
    using Row = typename RowOf<Fill>::Type;
    const ScrollView* view = list.Get<ScrollView>();
    auto item = std::begin(items);
    AnviloUtility::FillGameObjectWithFirstChild<Row>(view ? view->GetContent() : list,
                                                     static_cast<int>(std::size(items)),
                                                     [&](int index, Row& row) { FillRow(fill, row, *item++, index); });
}

template <class Items, class Fill> void FillList(ScrollArea& list, Items items, Fill fill)
{
    using Row = typename RowOf<Fill>::Type;
    if (!list.Content().GetBelow<Row>(true))
        throw std::logic_error(list.Path() + " has no " + ClassOf<Row>().name + " in its layout");
    const int count = static_cast<int>(std::size(items));
    list.Fill(count, [items = std::move(items), fill = std::move(fill)](SceneObject& row, int index) {
        FillRow(fill, *row.Get<Row>(), *std::next(std::begin(items), index), index);
    });
}
