/*
 * Makes a scroll view rest on one page at a time. A drag's end or a call picks the page, onLeave
 * tells of the old one, and a tween scrolls to the new one before onArrive tells of it. Drags and
 * further swipes are refused while a tween runs.
 */
#include "game/ui/widgets/PageSwiper.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>

COMPONENT(PageSwiper)

void PageSwiper::Begin(int pages, int page)
{
    // A tween still running would move the view away from the page set here.
    turning.Kill();
    totalPages = std::max(pages, 1);
    currentPage = std::clamp(page, 0, totalPages - 1);
    SetNormalizedPosition(PositionOf(currentPage));
}

Vec2 PageSwiper::PositionOf(int page) const
{
    // The pages spread over 0 to 1, so page 2 of 5 stands at 2 / 4 = 0.5. A single page would
    // divide by 0.
    return {totalPages > 1 ? static_cast<float>(page) / static_cast<float>(totalPages - 1) : 0, 1};
}

float PageSwiper::PagesAway() const
{
    return NormalizedPosition().x * static_cast<float>(totalPages - 1) - static_cast<float>(currentPage);
}

void PageSwiper::SwipeToPage(int page)
{
    if (!HasPage(page) || IsSwiping())
        return;
    if (onLeave)
        onLeave(currentPage);
    // Set before the tween starts, so CurrentPage already gives the target while the page turns.
    currentPage = page;
    turning = ScrollTo(PositionOf(page), swipeDuration).OnComplete([this] {
        if (onArrive)
            onArrive(currentPage);
    });
}

bool PageSwiper::WantsDrags(Vec2 direction) const
{
    return !IsSwiping() && ScrollView::WantsDrags(direction);
}

void PageSwiper::DragEnd(const PointerEvent& event)
{
    ScrollView::DragEnd(event);
    const float away = PagesAway();
    // Each comparison counts as 0 or 1, so a drag turns one page at most: with a threshold of 0.2,
    // 0.3 of a page turns it and 0.1 goes back.
    const int page = currentPage + (away > swipeThreshold) - (away < -swipeThreshold);
    if (page != currentPage && HasPage(page))
        SwipeToPage(page);
    else
        turning = ScrollTo(PositionOf(currentPage), swipeDuration / 2);
}
