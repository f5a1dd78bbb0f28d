#pragma once

#include "engine/core/Question.h"

#include <string_view>

// Who gets what the keyboard writes.
struct TextTarget {
    std::function<void(std::string_view text)> onText;
    std::function<void(int key)> onKey; // SDL's key codes
};

// The window brings up its keyboard for it, and takes it away for an empty one.
inline Question<void(const TextTarget&)> TypeInto{[](const TextTarget&) {}};
