#pragma once

#include "engine/scene/LayoutFile.h"
#include "engine/scene/LayoutNode.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

class LayoutLibrary;

// Reads a layout, works in the widgets it uses, and leaves a plain tree of objects. What has no meaning is noted and
// left out. docs/layouts.md describes the vocabulary.
class LayoutReader {
public:
    explicit LayoutReader(LayoutLibrary& library) : library(library) {}
    LayoutNode Read(const LayoutFile& file, std::string_view look = "");

    std::vector<std::string> complaints;

private:
    using Settings = std::vector<LayoutNode::Setting>;

    // What a use of a layout brings along: its attributes and its children. Parameters are taken out as they are
    // found; what remains is for the root.
    struct Use {
        Settings settings;
        std::vector<LayoutNode> children;
        std::vector<std::string> parameterNames; // for suggestions
    };

    // The file being read, what its names in braces mean, and whose children its Slot takes.
    struct Scope {
        const LayoutFile& file;
        std::map<std::string, std::string, std::less<>> parameters;
        Use& use;
    };

    LayoutNode ReadFile(const LayoutFile& file, Use& use);
    LayoutNode ReadRoot(Scope& scope);
    LayoutNode ReadVariant(Scope& scope, const std::string& base);
    LayoutNode ReadElement(const pugi::xml_node& xml, Scope& scope);
    LayoutNode ReadWidget(const LayoutFile& file, const pugi::xml_node& xml, Scope& scope);
    void ReadChildren(const pugi::xml_node& xml, Scope& scope, std::vector<LayoutNode>& children);
    void TryRead(const pugi::xml_node& xml, Scope& scope, std::vector<LayoutNode>& children);
    void ReadChanges(const pugi::xml_node& xml, Scope& scope, LayoutNode& changed);
    Settings ReadSettings(const pugi::xml_node& xml, const Scope& scope);
    bool IsWanted(const pugi::xml_node& xml, const Scope& scope);
    std::string Substitute(std::string_view value, const Scope& scope, const LayoutPlace& place);

    void TakeParameters(Scope& scope);
    void ApplyLook(Scope& scope, std::string_view words, const LayoutPlace& place);
    const ComponentClass* ClassOfRoot(const Scope& scope);

    void Apply(LayoutNode& node, const Settings& settings, const std::vector<std::string>& alsoKnown = {});
    bool ApplyOne(LayoutNode& node, const LayoutNode::Setting& setting);
    void AddComponents(LayoutNode& node, const LayoutNode::Setting& with);
    void WorkInPlacements(LayoutNode& node);

    const LayoutFile* FindFile(const std::string& name, const LayoutPlace& place); // null when there is none
    void Complain(const LayoutPlace& place, const std::string& what);

    LayoutLibrary& library;
    std::vector<const LayoutFile*> reading; // those that use each other right now
};
