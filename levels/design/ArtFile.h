#pragma once

#include <filesystem>
#include <string>
#include <vector>

// The lines of a file in levels/art, but for the first paragraph, which explains the others.
std::vector<std::string> ReadArt(const std::filesystem::path& file);
