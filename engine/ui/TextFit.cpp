#include "engine/ui/TextFit.h"

#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

COMPONENT(TextFit)

void TextFit::Fit()
{
    const Text* text = Get<Text>();
    if (!text)
        return;
    fitted = text->GetText();
    fittedSize = text->FontSize();
    Vec2 wanted = text->PreferredSize();
    if (maxWidth > 0 && wanted.x > maxWidth)
        wanted = {maxWidth, text->PreferredSize(maxWidth).y};
    // A hair more, or rounding would make the text wrap in the room it asked for.
    Vec2 size{keepsWidth ? Size().x : std::ceil(wanted.x) + 1, keepsHeight ? Size().y : std::ceil(wanted.y)};
    if (size != Size())
        SetSize(size);
}

void TextFit::LateInFrame()
{
    const Text* text = Get<Text>();
    if (text && (text->GetText() != fitted || text->FontSize() != fittedSize))
        Fit();
}
