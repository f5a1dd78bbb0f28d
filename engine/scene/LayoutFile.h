#pragma once

#include "engine/scene/LayoutPlace.h"

#include <pugixml.hpp>
#include <string>

// One layout as XML, and the way back from its parts to lines and columns.
class LayoutFile {
public:
    LayoutFile(std::string name, std::string text); // throws when it is no XML, and says where

    const std::string& Name() const { return name; }
    pugi::xml_node Root() const { return document.document_element(); }
    LayoutPlace PlaceOf(const pugi::xml_node& node) const;
    LayoutPlace PlaceOf(const pugi::xml_node& node, const pugi::xml_attribute& attribute) const;

private:
    friend struct LayoutPlace;

    std::string name;
    std::string text;
    pugi::xml_document document;
};
