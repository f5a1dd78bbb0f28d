#include "bake/SpriteList.h"

#include "bake/Files.h"

#include <sstream>
#include <stdexcept>

namespace {

std::vector<std::string> Split(const std::string& text, const std::string& separator)
{
    std::vector<std::string> parts;
    for (size_t from = 0; from <= text.size();) {
        size_t to = std::min(text.find(separator, from), text.size());
        parts.push_back(text.substr(from, to - from));
        from = to + separator.size();
    }
    return parts;
}

// "1f98a 64 0 2": a picture, its size, and where its centre is.
SpriteLayer ReadLayer(const std::string& text)
{
    std::istringstream words(text);
    SpriteLayer layer;
    words >> layer.source >> layer.size >> layer.center.x >> layer.center.y;
    return layer;
}

SpriteSource ReadRow(const std::string& line, const std::string& place)
{
    std::vector<std::string> fields = Split(line, "\t");
    SpriteSource sprite;
    sprite.place = place;
    sprite.key = fields[0];
    if (fields.size() < 2 || sprite.key.empty())
        throw std::runtime_error(place + ": a sprite needs a name, a tab and a source");
    for (const std::string& layer : Split(fields[1], " + "))
        sprite.layers.push_back(ReadLayer(layer));
    if (fields.size() > 2 && fields[2] == "tile")
        sprite.isTilePicture = true;
    else if (fields.size() > 2 && !fields[2].empty() && !sprite.size.SetText(fields[2]))
        throw std::runtime_error(place + ": \"" + fields[2] + "\" is no size");
    if (fields.size() > 3 && !fields[3].empty() && !sprite.margins.SetText(fields[3]))
        throw std::runtime_error(place + ": \"" + fields[3] + "\" are no margins");
    return sprite;
}

} // namespace

SpriteList SpriteList::Read(const std::filesystem::path& file)
{
    SpriteList list;
    list.page = file.stem().string();
    std::istringstream lines(ReadWhole(file));
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        if (line.starts_with("page "))
            list.page = line.substr(5);
        else if (!line.empty() && line[0] != '#')
            list.sprites.push_back(ReadRow(line, file.filename().string() + ":" + std::to_string(number)));
    }
    return list;
}
