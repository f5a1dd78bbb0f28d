#pragma once

#include "engine/core/Enums.h"

#include <optional>
#include <string>
#include <string_view>

ENUM(AssetKind, Sprite, Layout, Text, Terms, Data, Sound, Font, Clip, Effect, Level)

// What a file of content/ is called in the game: "layouts/level/SureQuitPanel.xml" is the layout SureQuitPanel. Texts
// and levels keep their folders, since the same names stand in several of them: "text/pl/shop.txt" is the text pl/shop.
struct AssetName {
    AssetKind kind = AssetKind::Sprite;
    std::string key;

    auto operator<=>(const AssetName&) const = default;
    static std::optional<AssetName> OfFile(std::string_view path); // none for what is no asset by itself
};
