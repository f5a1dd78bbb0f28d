#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/progression/cards/CardView.h"

// A card that comes out of a pack, its back to the player until it is turned. A new one shines and shows how full its
// set is; one that the player has already breaks into stars.
class RigformCardItem : public CardView {
public:
    void Init(const CardInfo& drawn);
    bool IsNew() const { return info.isNewCollect; }
    bool CompletesSet() const { return IsNew() && simpleSlider->CurrentNum() >= simpleSlider->TotalNum(); }

    void FlipCard();
    void SetToFinalState(); // turned, at once
    void ConvertToStar();   // unless it is new
    void HideSlider();
    Tween FlyInto(const Placed& album, float delay);

private:
    void TurnOver();
    void LeapAndShine();
    void ShowSlider(bool isShown);

    Ref<SceneObject> card;
    Ref<SceneObject> Face;
    Ref<Puppet> rigform; // its back, and the light in which it turns
    Ref<SceneObject> newTag;
    Ref<SimpleSlider> simpleSlider;
    Ref<SceneObject> star;
    Ref<Text> starNum;
    Ref<Particles> bgEffect;
    Ref<Particles> cardEffect;
    Ref<Particles> starEffect;

    FIELDS(RigformCardItem, CardView, card, Face, rigform, newTag, simpleSlider, star, starNum, bgEffect, cardEffect,
           starEffect)
};
