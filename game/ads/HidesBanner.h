#pragma once

#include "engine/scene/Component.h"
#include "game/framework/PerGame.h"

// Keeps the banner away for as long as its object is seen: for screens that need their whole height.
class HidesBanner : public Component {
public:
    static bool IsAnySeen() { return *screens > 0; }

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    static inline PerGame<int> screens; // that keep it away now

    FIELDS(HidesBanner, Component)
};
