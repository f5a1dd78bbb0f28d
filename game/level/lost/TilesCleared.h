#pragma once

#include "engine/scene/Component.h"

// Writes how many tiles of the level are cleared, and how many there are, into the text beside it.
class TilesCleared : public Component {
protected:
    void WhenEnabled() override;

private:
    FIELDS(TilesCleared, Component)
};
