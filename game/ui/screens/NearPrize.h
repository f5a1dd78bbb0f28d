#pragma once

#include "engine/render/Image.h"
#include "engine/ui/Slider.h"

struct NextPrize;

// Something that is nearly the player's: what it belongs to, and how far it has come.
class NearPrize : public Component {
public:
    void Show(const NextPrize& prize);

private:
    Ref<Image> Picture;
    Ref<Slider> Bar;

    FIELDS(NearPrize, Component, Picture, Bar)
};
