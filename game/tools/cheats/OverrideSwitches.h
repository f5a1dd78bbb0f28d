#pragma once

#include "game/framework/Cheats.h"

#include <string>

// The row that forces a remote switch on, for this device and across restarts.
Cheat ForceOn(int order, const char* name, std::string remoteKey, std::string title);
