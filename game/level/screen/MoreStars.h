#pragma once

#include "engine/scene/Component.h"

class LocalizedText;

// Shows how many stars the level gives that is being played: two when it is hard, three when it is super hard. Beside
// them may stand what that means to somebody who leaves.
class MoreStars : public Component {
public:
    static int Difficulty(); // 0 normal, 1 hard, 2 super hard

protected:
    void WhenEnabled() override;

private:
    Ref<SceneObject> HardStar;
    Ref<SceneObject> SuperHardStar;
    OptionalRef<LocalizedText> describeText;

    FIELDS(MoreStars, Component, HardStar, SuperHardStar, describeText)
};
