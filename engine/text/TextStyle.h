#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Geometry.h"

#include <string>
#include <string_view>

// How letters look: a face that may run from one colour to another, an outline, and the same outline once more a little
// lower, as a lip. Widths are parts of the font size.
struct TextStyle {
    Color faceTop;
    Color faceBottom;
    Color outline{0, 0, 0, 0};
    float outlineWidth = 0.08f;
    float lip = 0.06f;
    float softness = 0; // of the lip; 0 is crisp

    bool operator==(const TextStyle&) const = default;
    FIELDS(TextStyle, void, faceTop, faceBottom, outline, outlineWidth, lip, softness)
};

// Named looks: "Btn_Green", "LevelHard", "Body". They live in one table of colours, content/data/TextStyles.tsv, for
// all fonts alike. An unknown one is logged once and plain ink.
const TextStyle& FindTextStyle(std::string_view preset);
