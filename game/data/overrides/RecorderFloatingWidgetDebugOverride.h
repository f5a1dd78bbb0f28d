#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

// Whether the small window of the recorder is unfolded.
struct RecorderFloatingWidgetDebugOverride {
    static constexpr const char* PrefsKey = "Debugger_RecorderFloatingWidget_Expanded";

    static bool IsExpanded() { return PlayerPrefsPro::GetInt(PrefsKey) != 0; }
    static void SetExpanded(bool is) { PlayerPrefsPro::SetInt(PrefsKey, is); }
    static void ToggleExpanded() { SetExpanded(!IsExpanded()); }
};
