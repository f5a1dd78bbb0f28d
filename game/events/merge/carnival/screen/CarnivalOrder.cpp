/*
 * Shows one order, looked up in the fair by its index, and hands it in through the menu by a
 * button, a tap on a wish, or a short routine once it is complete. While it is served, Refresh
 * leaves the picture alone; Leave shrinks it, and Come lifts that hold and shows whatever order
 * then has the index.
 */
#include "game/events/merge/carnival/screen/CarnivalOrder.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/merge/carnival/screen/MergeMainMenu_Carnival.h"

#include <algorithm>

COMPONENT(CarnivalOrder)

namespace {

constexpr float Small = 0.5f;

}

void CarnivalOrder::Begin(MergeMainMenu_Carnival& newMenu, size_t newIndex)
{
    // A widget that is used again must not keep the routine, the hold or the size of its last
    // order.
    End();
    menu = newMenu;
    index = newIndex;
    orderButton->OnInit([this] { menu->SubmitOrder(index); });
    Refresh();
}

void CarnivalOrder::End()
{
    submitting.Stop();
    isServed = false;
    // An empty list differs from any real order, so the next Refresh draws the wishes anew.
    shown.clear();
    KillTweens();
    SetScale(1);
}

void CarnivalOrder::Refresh()
{
    const CarnivalOrderData& order = menu->Fair().Orders().at(index);
    if (isServed || order.RequiredPropIds.empty())
        return;
    if (shown != order.RequiredPropIds)
        ShowWishes(order);
    const auto there = std::ranges::count(order.Fulfilled, true);
    orderButton->SetInteractable(order.IsComplete());
    ApplyLook(*this, order.IsComplete() ? "full" : there > 0 ? "half" : "none");
    for (size_t i = 0; i < order.Fulfilled.size(); ++i)
        wishes[i]->ShowTick(order.Fulfilled[i]);
    // Refresh may run again during the wait, so a routine that is still running is not started
    // twice.
    if (order.IsComplete() && IsActiveInTree() && !submitting.IsRunning())
        submitting = Start(SubmitSoon());
}

void CarnivalOrder::ShowWishes(const CarnivalOrderData& order)
{
    shown = order.RequiredPropIds;
    point->SetNumber(order.PointReward);
    for (size_t i = 0; i < wishes.size(); ++i)
        if (i < shown.size())
            wishes[i]->Show(menu->Activity().PictureOf(shown[i]), [this, i] { OnWishTapped(i); });
        else
            wishes[i]->SetActive(false);
}

void CarnivalOrder::OnWishTapped(size_t item)
{
    if (menu->Fair().Orders().at(index).IsComplete())
        menu->SubmitOrder(index);
    else
        menu->ShowOrderPropBox(shown[item], wishes[item]->WorldPosition());
}

// Not behind a popup: it may end the day.
Routine CarnivalOrder::SubmitSoon()
{
    constexpr float UntilSeen = 0.2f;
    co_await Seconds(UntilSeen);
    // The qualified name calls the base menu's own check, not an override of it.
    co_await Until([this] { return !menu->MergeMainMenuBase::IsBusy(); });
    menu->SubmitOrder(index);
}

Routine CarnivalOrder::Leave()
{
    constexpr float Rest = 0.3f, Time = 0.4f;
    co_await Seconds(Rest);
    co_await ScaleTo(Small, Time).Ease(Ease::InBack);
}

Routine CarnivalOrder::Come()
{
    constexpr float Time = 0.3f;
    // This comes first, or Refresh would return without showing the new order.
    isServed = false;
    Refresh();
    co_await ScaleTo(1, Time).Ease(Ease::OutBack);
}
