#pragma once

#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/widgets/DelayButton.h"

// A thing on the ticket of a guest. A tap tells how it is made.
class CarnivalWish : public Component {
public:
    void Show(const std::string& picture, Action tapped);
    void ShowTick(bool isThere) { tick->SetActive(isThere); }
    void Receive(); // it has arrived

private:
    Ref<Image> image;
    Ref<SceneObject> tick;
    Ref<DelayButton> button;

    FIELDS(CarnivalWish, Component, image, tick, button)
};
