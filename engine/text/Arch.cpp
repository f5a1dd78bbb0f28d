#include "engine/text/Arch.h"

#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <cmath>

COMPONENT(Arch)

void Arch::WhenCreated()
{
    Text* text = Get<Text>();
    if (!text)
        return;
    text->SetGlyphEffect([this, text](Text::Glyph& letter) {
        if (!CanBend(text->GetText()))
            return;
        constexpr float Degrees = 57.29578f;
        const float half = Size().x / 2;
        const float x = text->CharacterBounds(letter.index).Center().x - LocalRect().Center().x;
        letter.offset.y = height * (0.5f - x * x / (half * half));
        letter.rotation = std::atan(-2 * height * x / (half * half)) * Degrees;
    });
}

// From Hebrew and Arabic to the languages of India and Thailand, whose signs lie side by side in UTF-8 as well.
bool Arch::CanBend(const std::string& text)
{
    return std::ranges::none_of(text, [](char part) {
        const auto byte = static_cast<unsigned char>(part);
        return byte >= 0xD6 && byte <= 0xE0;
    });
}
