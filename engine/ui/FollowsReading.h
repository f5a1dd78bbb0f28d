#pragma once

#include "engine/scene/Component.h"

// Turned round where people read from the right: what points on, fills up, or leads from one thing to the next. Words
// and pictures in it have one of their own, which turns them back.
class FollowsReading : public Component {
protected:
    void WhenEnabled() override;

    FIELDS(FollowsReading, Component)
};
