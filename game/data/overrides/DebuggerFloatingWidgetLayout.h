#pragma once

#include "game/data/overrides/RecorderFloatingWidgetDebugOverride.h"

// Where the small windows stand, in points: the one about the difficulty to the right of the recorder's.
struct DebuggerFloatingWidgetLayout {
    static constexpr float Margin = 10, CollapsedW = 56, CollapsedH = 28, Gap = 6;
    static constexpr float RecorderPanelW = 210, DdaPanelW = 280, DdaPanelH = 500;

    static float GetRecorderOccupiedWidth()
    {
        return RecorderFloatingWidgetDebugOverride::IsExpanded() ? RecorderPanelW : CollapsedW;
    }
    static float GetDdaAnchorX() { return Margin + GetRecorderOccupiedWidth() + Gap; }
};
