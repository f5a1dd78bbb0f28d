#pragma once

#include "engine/device/Preferences.h"

#include <filesystem>

// The saves as the next game would find them if this one were killed now.
inline Preferences LeftOnDisk(const std::string& folder)
{
    const std::string left = folder + "/left/";
    std::filesystem::create_directory(left);
    for (const char* part : {"", "-wal", ".copy"})
        if (std::filesystem::exists(folder + "/preferences.db" + part))
            std::filesystem::copy(folder + "/preferences.db" + part, left);
    return Preferences(left + "preferences.db");
}
