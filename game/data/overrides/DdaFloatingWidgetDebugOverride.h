#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

// Whether the small window about the difficulty is unfolded.
struct DdaFloatingWidgetDebugOverride {
    static constexpr const char* PrefsKey = "Debugger_DdaFloatingWidget_Expanded";

    static bool IsExpanded() { return PlayerPrefsPro::GetInt(PrefsKey) != 0; }
    static void SetExpanded(bool is) { PlayerPrefsPro::SetInt(PrefsKey, is); }
    static void ToggleExpanded() { SetExpanded(!IsExpanded()); }
};
