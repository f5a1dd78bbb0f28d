#pragma once

#include "engine/scene/Layout.h"
#include "engine/scene/LayoutFile.h"
#include "engine/scene/LayoutNode.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// The layouts that were used so far, each read once.
class LayoutLibrary {
public:
    struct Entry {
        LayoutNode root;
        std::vector<std::string> complaints;
    };

    static LayoutLibrary& Get();

    void SetSource(LayoutSource newSource, std::function<std::vector<std::string>()> newNames);
    void Forget();
    const LayoutFile* File(const std::string& name); // null when there is none; throws when it is no XML
    // With all widgets worked in, and in one of its looks; throws when it is missing or no XML.
    const Entry& Read(std::string_view name, std::string_view look = "");
    std::vector<std::string> LooksOf(std::string_view name);
    std::vector<std::string> KnownTags() const; // for suggestions: components and layouts

private:
    LayoutSource source;
    std::function<std::vector<std::string>()> allNames;
    std::map<std::string, std::unique_ptr<LayoutFile>, std::less<>> files;
    std::map<std::string, Entry, std::less<>> entries;
    std::map<std::string, Entry, std::less<>> dressed; // in other looks than the usual one
};
