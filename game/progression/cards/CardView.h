#pragma once

#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"
#include "game/progression/cards/CardTables.h"

#include <string>

// The front of a card wherever it is seen: picture, name, stars, and the colours of its set. Its layout has a look for
// each number of stars.
class CardView : public Component {
protected:
    void Show(const CardInfo& shown, const std::string& look);

    CardInfo info;
    Ref<Image> cardImage;
    Ref<Image> bannerImage;
    Ref<LocalizedText> cardName;

private:
    FIELDS(CardView, Component, cardImage, bannerImage, cardName)
};
