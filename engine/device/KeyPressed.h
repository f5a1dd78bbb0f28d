#pragma once

#include "engine/core/Delegate.h"

#include <string>

// "F1": keys that nobody writes with and that mean nothing by themselves.
inline Event<const std::string&> KeyPressed;
