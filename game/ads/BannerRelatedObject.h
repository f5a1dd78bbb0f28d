#pragma once

#include "engine/scene/Component.h"

// Makes room for the banner: moves its object up by as much as the banner is high, and back when there is none. It
// looks each frame, or the banner would lie on a button just when that is tapped.
class BannerRelatedObject : public Component {
protected:
    void WhenEnabled() override { Follow(); }
    void EachFrame() override { Follow(); }

private:
    void Follow();

    float effectDleta = -1; // how much of the height, downwards
    float recordBannerHeight = 0;

    FIELDS(BannerRelatedObject, Component, effectDleta)
};
