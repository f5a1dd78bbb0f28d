#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/framework/language/LocalizedText.h"

#include <vector>

// What a simple row of a list consists of, so that it needs no class of its own. The layout groups the parts in objects
// of these names.
class UICommonController : public Component {
public:
    std::vector<OptionalRef<Image>> Images;
    std::vector<OptionalRef<Text>> Texts;
    std::vector<OptionalRef<Button>> Btns;
    OptionalRef<::Toggle> Toggle;
    std::vector<OptionalRef<Text>> GlyphicZorvs;
    std::vector<OptionalRef<LocalizedText>> GlyphicZorvLocalizes;

    FIELDS(UICommonController, Component, Images, Texts, Btns, Toggle, GlyphicZorvs, GlyphicZorvLocalizes)
};
