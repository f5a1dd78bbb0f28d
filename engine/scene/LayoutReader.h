#pragma once

#include "engine/scene/Layout.h"
#include "engine/scene/LayoutNode.h"

#include <map>
#include <pugixml.hpp>
#include <set>
#include <string>
#include <string_view>
#include <vector>

// Reads a layout's text, works in the widgets it uses, and leaves a plain tree of objects.
class LayoutReader {
public:
    explicit LayoutReader(const LayoutSource& source) : source(source) {}
    LayoutNode Read(const std::string& name);

private:
    using Settings = std::vector<LayoutNode::Setting>;
    using Parameters = std::map<std::string, std::string, std::less<>>;

    // What a use of a layout brings along: its attributes and its children.
    struct Use {
        Settings settings;
        std::vector<LayoutNode> children;
    };

    // The file being read, and what its names in braces mean.
    struct Scope {
        const std::string& file;
        const std::string& text;
        Parameters parameters;
        std::vector<LayoutNode>* slot = nullptr; // children of whoever uses it, until a Slot takes them
    };

    LayoutNode ReadFile(const std::string& name, Use use);
    LayoutNode ReadRoot(const pugi::xml_node& root, Scope& scope, Settings settings);
    Parameters TakeParameters(const pugi::xml_node& root, const Scope& scope, Settings& settings);
    void ApplyLook(const pugi::xml_node& root, const Scope& scope, std::string_view words, Parameters& parameters);
    void ReadChildren(const pugi::xml_node& xml, Scope& scope, LayoutNode& node);
    LayoutNode ReadElement(const pugi::xml_node& xml, Scope& scope);
    void ChangeInherited(const pugi::xml_node& xml, Scope& scope, LayoutNode& root);
    Settings ReadSettings(const pugi::xml_node& xml, const Scope& scope);
    std::string Substitute(std::string_view value, const Scope& scope, const std::string& place);
    std::string PlaceOf(const pugi::xml_node& xml, const Scope& scope) const;

    void Apply(LayoutNode& node, const LayoutNode::Setting& setting);
    bool IsLayout(const std::string& name);

    const LayoutSource& source;
    std::vector<std::string> reading; // the files that use each other right now
};
