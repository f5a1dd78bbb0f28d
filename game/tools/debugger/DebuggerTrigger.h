#pragma once

#include "engine/ui/PointerListener.h"

// Something plain in a screen that opens the debugger at the tenth tap: phones have no keys.
class DebuggerTrigger : public PointerListener {
public:
    void TriggerClick();
    void PointerClick(const PointerEvent&) override { TriggerClick(); }

private:
    static constexpr int Needed = 10;
    int debugClickTime = 0;

    FIELDS(DebuggerTrigger, PointerListener)
};
