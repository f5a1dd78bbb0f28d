#pragma once

#include "game/framework/Log.h"

// The trace of everything that goes by price: what begins with [AdChaseTrace], [AdChasePrice] and [KV].
struct KvAdsDebug {
    static void Log(const std::string& message) { ::Log::Info(message); }
    static void LogError(const std::string& message) { ::Log::Error(message); }
};
