/*
 * Skips lines through the first empty one and returns the rest, empty ones included; without an
 * empty line nothing remains.
 */
#include "levels/design/ArtFile.h"

#include "engine/core/Files.h"

#include <sstream>

std::vector<std::string> ReadArt(const std::filesystem::path& file)
{
    std::istringstream text(ReadWhole(file));
    std::string line;
    while (std::getline(text, line) && !line.empty())
        continue;
    std::vector<std::string> lines;
    while (std::getline(text, line))
        lines.push_back(line);
    return lines;
}
