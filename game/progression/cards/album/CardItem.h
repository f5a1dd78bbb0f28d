#pragma once

#include "engine/motion/Puppet.h"
#include "engine/ui/Button.h"
#include "game/progression/cards/CardView.h"

// A card on its page of the album, found or still missing. A tap takes it out, to be seen from near.
class CardItem : public CardView {
public:
    void Init(const CardInfo& shown);
    bool IsFound() const { return isFound; }
    void Glow();   // if it is new
    void Settle(); // it is no longer new

private:
    void ShowAs(bool found);
    void TakeOut();

    Ref<Button> button;
    Ref<SceneObject> newTag;
    Ref<Puppet> rigformLight;
    bool isFound = false;

    FIELDS(CardItem, CardView, button, newTag, rigformLight)
};
