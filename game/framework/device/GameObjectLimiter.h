#pragma once

#include "engine/scene/Component.h"

// Something pretty that weak devices do without.
class GameObjectLimiter : public Component {
protected:
    void WhenStarted() override;
    FIELDS(GameObjectLimiter, Component)
};
