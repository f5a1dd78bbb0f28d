#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

std::string ReadWhole(const std::filesystem::path& file);                           // throws when there is none
std::string ReadIfThere(const std::filesystem::path& file);                         // or empty
void WriteWhole(const std::filesystem::path& file, std::string_view bytes);         // complete or not at all
std::vector<std::filesystem::path> FilesBelow(const std::filesystem::path& folder); // sorted
std::string Sha256(std::string_view bytes);
