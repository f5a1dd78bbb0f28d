#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/CountdownTimer.h"

// The album as it stands on the map. It comes up for the cards of a pack to fly into, tells which set they have
// completed, and goes again.
class FakeEntrance : public Component {
public:
    void OnInit(int completedCardSet); // 0: none
    void OnOpen();
    void OnPunch(); // a card has arrived
    void ShowStripOut();
    Routine Close();

private:
    Ref<CountdownTimer> timer;
    Ref<SceneObject> mainImageTransform;
    Ref<Puppet> book;
    Ref<Particles> entranceEffect;
    Ref<SceneObject> stripTransform; // names the complete set
    Ref<Image> cardSetCover;
    Ref<Image> cardSetBanner;
    Ref<LocalizedText> completeText;
    bool isStripOut = false;

    FIELDS(FakeEntrance, Component, timer, mainImageTransform, book, entranceEffect, stripTransform, cardSetCover,
           cardSetBanner, completeText)
};
