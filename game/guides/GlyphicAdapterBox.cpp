/*
 * Fits a text and the box around it to the words, between the smallest and largest sizes allowed.
 * SetText only marks the layout as due, so several changes in one frame cost one layout in
 * LateInFrame; Refresh does it at once and clears the mark.
 */
#include "game/guides/GlyphicAdapterBox.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/language/LocalizedText.h"

#include <algorithm>

COMPONENT(GlyphicAdapterBox)

void GlyphicAdapterBox::SetText(const std::string& term)
{
    text->Get<LocalizedText>()->SetTerm(term);
    deferredRefresh = true;
}

void GlyphicAdapterBox::Refresh()
{
    deferredRefresh = false;
    const float widthLeft = std::min(textMaxWidth, boxMaxWidth - boxLeftPadding - boxRightPadding);
    // A hair more, or rounding would make the words wrap in the room they asked for.
    const float width = std::min(std::ceil(text->PreferredSize().x) + 1, widthLeft);
    // Measured for the width just chosen, since a narrower text wraps into more lines.
    const float height = std::min(std::ceil(text->PreferredSize(width).y), textMaxHeight);
    textTransform->SetSize({width, height});

    const float wantedWidth = width + boxLeftPadding + boxRightPadding;
    const float wantedHeight = height + boxTopPadding + boxBottomPadding;
    const Vec2 size{std::max(std::min(wantedWidth, boxMaxWidth), boxMinWidth),
                    std::max(std::min(wantedHeight, boxMaxHeight), boxMinHeight)};
    box->SetSize(size);

    // One that is larger than its words need keeps them in its middle.
    constexpr float AsGoodAsFilled = 5;
    const bool fillsWidth = size.x <= wantedWidth && wantedWidth <= boxMaxWidth;
    // With the default paddings, words 40 high want 140 but the box is at least 190, so they are
    // centred.
    const bool fillsHeight = wantedHeight + AsGoodAsFilled >= size.y;
    // With a height of 200 and paddings of 50 above and 230 below, the box is 480 high and y is
    // 240 - 50 - 100 = 90.
    textTransform->SetLocalPosition({fillsWidth ? (boxRightPadding - boxLeftPadding) / 2 : 0,
                                     fillsHeight ? size.y / 2 - boxTopPadding - height / 2 : 0});
}

void GlyphicAdapterBox::LateInFrame()
{
    if (deferredRefresh)
        Refresh();
}

Vec2 GlyphicAdapterBox::BoxSize() const
{
    return box->Size();
}
