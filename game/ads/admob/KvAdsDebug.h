#pragma once

#include "game/framework/Log.h"

// The trace of everything that goes by price: what begins with [AdChaseTrace], [AdChasePrice] and [KV].
struct KvAdsDebug {
    static void Log(const std::string& message) { ::Log::Info(message); }
    static void LogError(const std::string& message) { ::Log::Error(message); }
    static const char* Lower(bool is) { return is ? "true" : "false"; } // where the trace writes it so

    // Does what no ad may suffer from. When it fails, the complaint is traced with the reason. True when all was well.
    template <class F> static bool Attempt(const std::string& complaint, F&& deed)
    {
        try {
            deed();
            return true;
        } catch (const std::exception& error) {
            LogError(complaint + error.what());
            return false;
        }
    }
};
