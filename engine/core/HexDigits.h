#pragma once

#include "engine/core/Random.h"

#include <string>

// So many random hexadecimal digits: 20 of them are an id that nobody else has.
inline std::string HexDigits(int count, Random& random)
{
    std::string digits;
    for (int i = 0; i < count; ++i)
        digits += "0123456789abcdef"[random.Range(0, 16)];
    return digits;
}
