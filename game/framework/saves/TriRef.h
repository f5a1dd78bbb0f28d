#pragma once

#include "engine/core/Delegate.h"

#include <functional>
#include <optional>
#include <string>

// A flag that may be true, false or not yet decided; then a fallback answers.
class TriRef {
public:
    TriRef(std::string key, std::function<bool()> fallback, Action onChanged);

    std::optional<bool> Value();
    void SetValue(std::optional<bool> value);
    bool Effective(); // the value, else the fallback's answer, which is kept until RefreshFallback
    bool Fallback() const { return fallback && fallback(); }
    void RefreshFallback();
    void Reload();

private:
    std::string key;
    std::function<bool()> fallback;
    Action onChanged;
    bool isLoaded = false;
    std::optional<bool> value;
    std::optional<bool> effective;
};
