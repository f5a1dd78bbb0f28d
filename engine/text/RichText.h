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
    Sprite sprite; // in place of the one character

    bool operator==(const RichSpan&) const = default;
};

// A text without its tags, character by character, and the span each character belongs to.
struct RichText {
    std::u32string characters;
    std::vector<uint16_t> spanOf;
    std::vector<RichSpan> spans;

    // Knows <b>, <color=#RRGGBB>, <size=40>, <s>, <br> and <sprite="Key">. Anything else in angle brackets stays.
    static RichText Parse(std::string_view text);
    static RichText Plain(std::string_view text); // every character as it stands
};

std::u32string DecodeUtf8(std::string_view text); // what is damaged becomes U+FFFD
