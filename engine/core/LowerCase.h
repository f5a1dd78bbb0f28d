#pragma once

#include <cctype>
#include <string>

// Letters with accents stay as they are.
inline std::string LowerCase(std::string text)
{
    for (char& letter : text)
        letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}
