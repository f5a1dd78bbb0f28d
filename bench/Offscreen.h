#pragma once

#include "engine/platform/Engine.h"

#include <filesystem>

// An engine for measurements: no window, frames by hand, saves in a folder of their own.
inline EngineOptions Offscreen()
{
    EngineOptions options;
    options.window.isOffscreen = true;
    options.isByHand = true;
    options.dataFolder = (std::filesystem::temp_directory_path() / "plinket-bench").string();
    return options;
}
