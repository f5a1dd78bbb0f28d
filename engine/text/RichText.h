#pragma once

#include "engine/core/Geometry.h"
#include "engine/render/Sprite.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What the tags of a text say about a stretch of it.
struct RichSpan {
    std::optional<Color> color;
    float size = 0; // 0: the text's own
    bool isBold = false;
    bool isStruck = false;
    std::optional<Color> strike; // the colour of the line: the text's where it began
    Sprite sprite;               // in place of the one character

    bool operator==(const RichSpan&) const = default;
};

// A text without its tags, character by character, and the span each character belongs to. One that is filled again
// uses its memory again.
struct RichText {
    std::u32string characters;
    std::vector<uint16_t> spanOf;
    std::vector<RichSpan> spans;

    // Knows <b>, <color=#RRGGBB>, <size=40>, <s>, <br> and <sprite="Key">. Anything else in angle brackets stays.
    void Parse(std::string_view text);
    void TakePlain(std::string_view text); // every character as it stands
    void CutAt(size_t length);             // and end with three dots
};

std::u32string DecodeUtf8(std::string_view text); // what is damaged becomes U+FFFD
