#pragma once

#include "engine/core/Geometry.h"

#include <string>
#include <string_view>
#include <vector>

// Colours at places between 0 and 1 that run into each other.
class Gradient {
public:
    struct Key {
        float time = 0;
        Color color;
    };

    Gradient() : keys{{0, {}}, {1, {}}} {}
    explicit Gradient(std::vector<Key> keys) : keys(std::move(keys)) {}
    Color At(float time) const;
    const std::vector<Key>& Keys() const { return keys; }

    std::string ToText() const; // "0:#FFFFFF 0.5:#FFCC00 1:#FF000080"
    bool SetText(std::string_view text);

private:
    std::vector<Key> keys; // by their time
};
