#pragma once

#include "engine/scene/Component.h"

// A banner of a competition in the offer to play on. It fills itself when it is created, and slides in from below in
// place of the advertisements there.
class LevelBannerBase : public Component {
public:
    void Show();
    void Hide();

private:
    bool isShowing = false;

    FIELDS(LevelBannerBase, Component)
};
