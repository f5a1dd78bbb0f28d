/*
 * Parses a layout and turns offsets in its text into lines and columns. The text is kept beside
 * the parsed document, since a place holds just a file and an offset, and lines are counted when a
 * message is written.
 */
#include "engine/scene/LayoutFile.h"

#include <algorithm>
#include <stdexcept>

LayoutFile::LayoutFile(std::string newName, std::string newText) : name(std::move(newName)), text(std::move(newText))
{
    pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    if (!result || !Root())
        throw std::runtime_error(LayoutPlace{this, result.offset}.ToText() + ": " + result.description());
}

LayoutPlace LayoutFile::PlaceOf(const pugi::xml_node& node) const
{
    return {this, node.offset_debug() - (node.type() == pugi::node_element)}; // from its bracket
}

// Names stay where the parser found them, so the distance between them is that in the text.
LayoutPlace LayoutFile::PlaceOf(const pugi::xml_node& node, const pugi::xml_attribute& attribute) const
{
    return {this, node.offset_debug() + (attribute.name() - node.name())};
}

std::string LayoutPlace::ToText() const
{
    if (!file)
        return "layout";
    auto begin = file->text.begin();
    auto at = begin + std::clamp(offset, 0L, static_cast<long>(file->text.size()));
    auto line = std::count(begin, at, '\n') + 1;
    auto column = at - std::find(std::make_reverse_iterator(at), std::make_reverse_iterator(begin), '\n').base() + 1;
    return file->name + ".xml:" + std::to_string(line) + ":" + std::to_string(column);
}
