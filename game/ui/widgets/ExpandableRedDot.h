#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"

// The red badge for what waits for the player. It is wider when the number is long.
class ExpandableRedDot : public Component {
public:
    void SetCount(int count);
    void Refresh() { Refresh(true); }

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void LateInFrame() override;

private:
    void Refresh(bool force);

    int expandDigitThreshold = 3;
    Sprite shortSprite;
    Sprite longSprite;
    std::vector<OptionalRef<Image>> images;
    OptionalRef<Text> countText;
    std::string lastText;
    bool usingLong = false;

    FIELDS(ExpandableRedDot, Component, expandDigitThreshold, shortSprite, longSprite, images, countText)
};
