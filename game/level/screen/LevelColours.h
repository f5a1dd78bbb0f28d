#pragma once

#include "engine/render/Image.h"
#include "engine/scene/Component.h"

#include <vector>

class LocalizedText;

// Dresses the panel of a popup like the level that is being played: blue, purple when it is hard, red when it is super
// hard, and like the sky for a puzzle of the calendar.
class LevelColours : public Component {
public:
    static int OfLevel(); // 0 to 3, in this order

protected:
    void WhenEnabled() override;

private:
    Ref<Image> BgImage;
    std::vector<Ref<Image>> BgSprites;
    Ref<LocalizedText> Title_Text;

    FIELDS(LevelColours, Component, BgImage, BgSprites, Title_Text)
};
