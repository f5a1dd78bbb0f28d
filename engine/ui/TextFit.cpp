/*
 * Sizes an object to its text and keeps it so. LateInFrame compares text and font size with those
 * that Fit noted last, and Fit resizes only when WantedSize gives something new.
 */
#include "engine/ui/TextFit.h"

#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

COMPONENT(TextFit)

Vec2 TextFit::WantedSize() const
{
    const Text* text = Get<Text>();
    if (!text || text->GetText().empty())
        return {};
    Vec2 wanted = text->PreferredSize();
    // A text 300 wide with a limit of 200 is measured again at 200, for the height of its wrapped
    // lines.
    if (maxWidth > 0 && wanted.x > maxWidth)
        wanted = {maxWidth, text->PreferredSize(maxWidth).y};
    // A hair more, or rounding would make the text wrap in the room it asked for.
    return {keepsWidth ? Size().x : std::ceil(wanted.x) + 1, keepsHeight ? Size().y : std::ceil(wanted.y)};
}

void TextFit::Fit()
{
    const Text* text = Get<Text>();
    if (!text)
        return;
    fitted = text->GetText();
    fittedSize = text->FontSize();
    Vec2 size = WantedSize();
    if (size != Size() && size != Vec2())
        SetSize(size);
}

void TextFit::LateInFrame()
{
    const Text* text = Get<Text>();
    if (text && (text->GetText() != fitted || text->FontSize() != fittedSize))
        Fit();
}
