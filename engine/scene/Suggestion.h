#pragma once

#include <string>
#include <string_view>
#include <vector>

// "; did you mean Button?" when one of the names is close to the wrong one, else nothing.
std::string Suggestion(std::string_view wrong, const std::vector<std::string>& names);
