#pragma once

#include "engine/scene/Component.h"

// Shows somebody who is about to leave the game what is nearly theirs.
class NearPrizes : public Component {
protected:
    void WhenEnabled() override;

private:
    Ref<SceneObject> Prizes; // in a row, which sleeps when there are none

    FIELDS(NearPrizes, Component, Prizes)
};
