#pragma once

#include <functional>
#include <string>
#include <string_view>

// Text as a reader counts it: a letter with its accents, or a whole flag, is one character, however many bytes it has.
int CountCharacters(std::string_view text);
size_t ByteOfCharacter(std::string_view text, int index); // the end of the text when it has fewer
std::string_view FirstCharacters(std::string_view text, int count);
std::string CharactersThat(std::string_view text, const std::function<bool(std::string_view character)>& fits);
