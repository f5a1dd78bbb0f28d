#pragma once

#include "engine/render/Image.h"

// A cloud over a square: white when a key opens it next, else grey.
class Cloud : public Component {
public:
    void Show(int newNumber, bool isNext);
    int Number() const { return number; }
    void Darken(); // for a moment: not now

private:
    Ref<Image> m_SpriteWhite;
    Ref<Image> m_SpriteGrey;
    int number = 0;

    FIELDS(Cloud, Component, m_SpriteWhite, m_SpriteGrey)
};
