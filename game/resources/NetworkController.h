#pragma once

#include "game/ui/widgets/DelayButton.h"

// Shows a button while the device is offline; a tap says so in words. Gone for good when the game wants no network.
class NetworkController : public Component {
protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    void Refresh();

    Ref<DelayButton> Btn;

    FIELDS(NetworkController, Component, Btn)
};
