/*
 * Swaps a badge between a short and a long sprite by how many characters its text has. SetCount
 * and enabling refresh it by force; a text changed by others is noticed late in the frame, by
 * comparing it with lastText.
 */
#include "game/ui/widgets/ExpandableRedDot.h"

#include "engine/scene/SceneObject.h"

COMPONENT(ExpandableRedDot)

namespace {

// "12 new" counts 2, for its digits alone; "new" has none and counts 3.
int DigitCount(const std::string& text)
{
    auto digits = std::count_if(text.begin(), text.end(), [](char c) { return c >= '0' && c <= '9'; });
    // In UTF-8 the following bytes of a letter begin with the bits 10, which this mask leaves out.
    if (digits == 0) // words count by their letters, of which the first byte each is counted
        digits = std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; });
    return static_cast<int>(digits);
}

} // namespace

void ExpandableRedDot::WhenCreated()
{
    if (!countText)
        countText = GetBelow<Text>(true);
}

void ExpandableRedDot::WhenEnabled()
{
    lastText.clear();
    Refresh(true);
}

void ExpandableRedDot::SetCount(int count)
{
    if (!countText)
        countText = GetBelow<Text>(true);
    if (countText)
        countText->SetText(std::to_string(std::max(count, 0)));
    Refresh(true);
}

void ExpandableRedDot::LateInFrame()
{
    if (countText && countText->GetText() != lastText)
        Refresh(false);
}

void ExpandableRedDot::Refresh(bool force)
{
    if (!countText)
        return;
    lastText = countText->GetText();
    const bool isLong = DigitCount(lastText) >= expandDigitThreshold;
    // Unless forced, the sprites are only touched when the text crosses the threshold.
    if (!force && isLong == usingLong)
        return;
    usingLong = isLong;
    const Sprite& sprite = isLong ? longSprite : shortSprite;
    if (!sprite)
        return;
    for (const Ref<Image>& image : images)
        if (image) {
            image->SetSprite(sprite);
            image->UseNativeSize();
        }
}
