/*
 * Shows one row of photos or all of them, and sizes the page to match. Show settles the state, has
 * the derived class fill the photos and binds the button, whose tap flips the state and runs Show
 * again.
 */
#include "game/meta/looks/ExpandableBGItem.h"

#include "engine/ui/ScrollView.h"

#include <algorithm>

void ExpandableBGItem::Show(int all, bool opens)
{
    // An opened page stays open when it is filled again, unless five or fewer photos are left.
    isMore = (isMore || opens) && all > InRow;
    Fill(isMore ? all : std::min(all, InRow));
    SetMore(isMore, all);
    More_Btn->OnInit([this, all] {
        isMore = !isMore;
        Show(all);
        if (auto* album = GetAbove<ScrollView>(); album && !isMore)
            album->ShowChild(*this); // what follows has moved up, past the button
    });
}

void ExpandableBGItem::SetMore(bool expanded, int all)
{
    constexpr float Width = 1054, GridWidth = 1000, Row = 300;
    constexpr float AroundClosed = 250, AroundShort = 210; // heading, margins, and the button where there is one
    const bool hasMore = all > InRow;
    // Rounds up: 12 photos give (12 + 4) / 5 = 3 rows, so the grid is 900 high and the page 1150.
    const int rows = expanded ? (all + InRow - 1) / InRow : 1;
    const float grid = static_cast<float>(rows) * Row;
    const Vec2 size{Width, grid + (hasMore ? AroundClosed : AroundShort)};
    Parent_Rect->SetSize(size);
    MaskImage_Rect->SetSize(size);
    BGParent_Rect->SetSize({GridWidth, grid});
    More_Btn->SetActive(hasMore);
    More_Text->SetTerm(expanded ? "BG.Collapse" : "BG.More");
    MoreImage_Tran->RotateTo(expanded ? 180.0f : 0.0f, 0.2f);
}
