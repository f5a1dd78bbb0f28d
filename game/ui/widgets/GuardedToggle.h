#pragma once

#include "engine/ui/Toggle.h"

#include <functional>

// A toggle that asks before a tap changes it: what it chooses may have to be bought or won first. It also tells when a
// finger goes down on it and up again.
class GuardedToggle : public Toggle {
public:
    std::function<bool()> mayChange; // none: always
    Action onPointerDown;
    Action onPointerUp;

    void Click() override;
    bool PointerDown(const PointerEvent& event) override;
    void PointerUp(const PointerEvent& event) override;

    FIELDS(GuardedToggle, Toggle)
};
