#pragma once

#include "engine/text/Text.h"
#include "game/framework/TotalItemData.h"

// Texts that look the same wherever they stand.
class AnviloExtension {
public:
    // How many of an item: "x 3", tight "x3"; coins are the number alone.
    static void SetItemText(Text& text, int num, const TotalItemData& type, bool tight = false)
    {
        const char* sign = type.Type() == TotalItemType::Coin ? "" : tight ? "x" : "x ";
        text.SetText(sign + std::to_string(num));
    }
};
