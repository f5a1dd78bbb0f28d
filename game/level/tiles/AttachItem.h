#pragma once

#include "engine/render/Graphic.h"

// What is seen of something that lies on a tile: ice, glue, gold, an oil drum, or the lid of a mystery tile. It comes
// from a pool, and is as dark as its tile.
class AttachItem : public Component {
public:
    static AttachItem& Spawn(int attachId, const Placed& parent);
    void Release(); // back to the pool

    int AttachId() const { return attachId; }
    void SetColor(Color color, float duration);
    void SetSprite(int state); // of gold: how far it has cracked
    void Hide();               // while its tile flies. A lid stays: it keeps a secret
    void Show();               // fades in
    void Shake();              // tapped in vain
    float Break();             // plays its end where it is and goes; answers how long that takes

private:
    int attachId = 0;
    bool isHidden = false;
    Color shade; // its colour once it is seen
    Ref<Graphic> picture;

    FIELDS(AttachItem, Component)
};
