/*
 * Turns a table of sprites into SpriteSource records, in the order of the rows. SpriteList::Read
 * keeps the current page while it walks them; ReadRow makes a sprite of a row, and ReadLayer reads
 * the words of a layer, also for a "+" row, which adds to the sprite above. Whether the pictures
 * exist is not looked up here.
 */
#include "bake/SpriteList.h"

#include "bake/Table.h"

#include <charconv>
#include <sstream>
#include <stdexcept>

namespace {

bool ReadNumber(const std::string& word, float& number)
{
    const char* end = word.data() + word.size();
    // The whole word must be the number: "64px" stops early and "+5" does not begin as one, so
    // both are refused.
    return std::from_chars(word.data(), end, number).ptr == end;
}

// "1f98a 64 0 2 turn 10 mirrored": a picture, its size, where its centre is, and how it lies.
SpriteLayer ReadLayer(const std::string& text, const std::string& place)
{
    std::istringstream words(text);
    SpriteLayer layer;
    // Bare numbers fill these in this order; what is missing stays 0, and a fourth number is
    // refused.
    float* numbers[] = {&layer.size, &layer.center.x, &layer.center.y};
    size_t count = 0;
    words >> layer.source;
    for (std::string word; words >> word;) {
        bool isFine = true;
        if (word == "mirrored")
            layer.isMirrored = true;
        else if (word == "turn")
            isFine = words >> word && ReadNumber(word, layer.turn);
        else
            isFine = count < std::size(numbers) && ReadNumber(word, *numbers[count++]);
        if (!isFine)
            throw std::runtime_error(place + ": \"" + word + "\" is out of place in \"" + text + "\"");
    }
    if (layer.source.empty())
        throw std::runtime_error(place + ": a picture is missing");
    return layer;
}

SpriteSource ReadRow(const TableRow& row, const std::string& page)
{
    SpriteSource sprite;
    sprite.page = page;
    sprite.key = row.fields[0];
    sprite.place = row.place + ", " + sprite.key;
    // The blanks belong to the separator. The order stays, so the first layer is the lowest.
    for (const std::string& layer : Split(row.fields[1], " + "))
        sprite.layers.push_back(ReadLayer(layer, sprite.place));
    const std::string size = row.Field(2);
    const std::string margins = row.Field(3);
    sprite.isTilePicture = size == "tile";
    if (!sprite.isTilePicture && !size.empty() && !sprite.size.SetText(size))
        throw std::runtime_error(sprite.place + ": \"" + size + "\" is no size");
    if (!margins.empty() && !sprite.margins.SetText(margins))
        throw std::runtime_error(sprite.place + ": \"" + margins + "\" are no margins");
    return sprite;
}

} // namespace

SpriteList SpriteList::Read(const std::filesystem::path& file)
{
    SpriteList list;
    // Until a "page" row comes, sprites go on a page named like the file.
    std::string page = file.stem().string();
    // "page" and "+" are told apart first, so neither can be the key of a sprite.
    for (const TableRow& row : ReadTable(file, 2))
        if (row.fields[0] == "page")
            page = row.fields[1];
        else if (row.fields[0] != "+")
            list.sprites.push_back(ReadRow(row, page));
        else if (list.sprites.empty())
            throw std::runtime_error(row.place + ": there is no sprite above that this could lie on");
        else
            list.sprites.back().layers.push_back(ReadLayer(row.fields[1], row.place));
    return list;
}
