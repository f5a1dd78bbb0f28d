#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/ScrollView.h"

// Pages beside each other, turned one at a time: by a finger that drags far enough, or by code. All are as wide as the
// window. A page that turns is not held up.
//
//     <Object with="PageSwiper Image ClipArea" PageSwiper.isHorizontal="true" isVertical="false" elasticity="0" …>
class PageSwiper : public ScrollView {
public:
    void Begin(int pages, int page); // there, at once
    int CurrentPage() const { return currentPage; }
    int TotalPages() const { return totalPages; }
    bool IsSwiping() const { return turning.IsAlive(); }

    void PreviousPage() { SwipeToPage(currentPage - 1); }
    void NextPage() { SwipeToPage(currentPage + 1); }
    void SwipeToPage(int page);

    ActionOf<int> onLeave;  // that page
    ActionOf<int> onArrive; // at another

    void PointerDownWithin(const PointerEvent&) override {}
    bool WantsDrags(Vec2 direction) const override;
    void DragEnd(const PointerEvent& event) override;

private:
    bool HasPage(int page) const { return page >= 0 && page < totalPages; }
    Vec2 PositionOf(int page) const;
    float PagesAway() const; // from the current one, as it is dragged

    float swipeThreshold = 0.2f; // of a page
    float swipeDuration = 0.3f;
    int currentPage = 0;
    int totalPages = 1;
    Tween turning;

    FIELDS(PageSwiper, ScrollView, swipeThreshold, swipeDuration)
};
