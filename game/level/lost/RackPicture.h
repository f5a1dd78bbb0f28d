#pragma once

#include "engine/scene/Component.h"

// Shows the tiles that lie in the player's rack in a row of its own, narrower when there are more than usual. Outside a
// level the row stays as it is drawn.
class RackPicture : public Component {
protected:
    void WhenEnabled() override;

private:
    FIELDS(RackPicture, Component)
};
