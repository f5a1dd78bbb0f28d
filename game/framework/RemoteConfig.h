#pragma once

#include "engine/core/Question.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

// Values that the makers can change from afar, each with the value it has without them.
struct RemoteConfig {
    static inline Question<bool(const std::string& key, bool fallback)> Bool{
        [](const std::string&, bool fallback) { return fallback; }};
    // Also while the start has not fetched anything yet: then as it was in the run before.
    static inline Question<bool(const std::string& key, bool fallback)> PersistedBool{
        [](const std::string&, bool fallback) { return fallback; }};
    static inline Question<long(const std::string& key, long fallback)> Long{
        [](const std::string&, long fallback) { return fallback; }};
    static inline Question<double(const std::string& key, double fallback)> Double{
        [](const std::string&, double fallback) { return fallback; }};
    static inline Question<std::string(const std::string& key, const std::string& fallback)> String{
        [](const std::string&, const std::string& fallback) { return fallback; }};

    // Of a number that may have been written with a fraction. What is no number at all becomes the lowest one.
    static int Whole(const std::string& key, double fallback)
    {
        using Int = std::numeric_limits<int>;
        const double value = Double(key, fallback);
        return std::isfinite(value) ? static_cast<int>(std::clamp<double>(value, Int::min(), Int::max())) : Int::min();
    }
};
