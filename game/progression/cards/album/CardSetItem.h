#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/progression/cards/CardTables.h"
#include "game/ui/widgets/DelayButton.h"

// A set in the album: its cover, and how many of its cards have been found. When it is complete, a button offers what
// it brings. Both lead to its page.
class CardSetItem : public Component {
public:
    void Init(const CardSet& shown);
    void Refresh();
    void Hide() { canvas->SetAlpha(0); }
    void Appear(float delay);
    void OfferClaim(float delay); // once; from then on the button is there at once

    int CardSetID() const { return cardSet; }

private:
    Ref<::Group> canvas;
    Ref<Image> cover;
    Ref<Image> banner;
    Ref<LocalizedText> setName;
    Ref<SimpleSlider> simpleSlider;
    Ref<SceneObject> newTag;
    Ref<Button> button;
    Ref<SceneObject> claimButton;
    Ref<DelayButton> claimBtn;
    Ref<Particles> effect1;
    int cardSet = 0;
    bool isOffered = false;

    FIELDS(CardSetItem, Component, canvas, cover, banner, setName, simpleSlider, newTag, button, claimButton, claimBtn,
           effect1)
};
