#pragma once

#include "engine/motion/Puppet.h"
#include "game/framework/language/LocalizedText.h"
#include "game/progression/cards/CardTables.h"
#include "game/ui/widgets/DelayButton.h"

// A chest of the star market with its price. Its picture can be tapped, to see what is in it.
class StarOffer : public Component {
public:
    void Init(const CardStarReward& offered, ActionOf<StarOffer&> look, ActionOf<StarOffer&> buy);
    void ShowPrice(bool isAffordable);
    const CardStarReward& Offered() const { return reward; }
    Vec3 Place() const { return chest->WorldPosition(); }

    // The button is grey while the price is too high, and still tells why.
    static void Colour(DelayButton& button, LocalizedText& price, bool isAffordable, char shape);

private:
    Ref<Button> chest;
    Ref<Puppet> box;
    Ref<DelayButton> starBtn;
    Ref<LocalizedText> starText;
    CardStarReward reward;

    FIELDS(StarOffer, Component, chest, box, starBtn, starText)
};
