#pragma once

#include "engine/core/Kept.h"
#include "engine/scene/Layout.h"
#include "engine/scene/LayoutFile.h"
#include "engine/scene/LayoutNode.h"

#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

// The layouts that were used so far, each read once. Another thread may read some ahead; what it finds is kept here as
// well, and stays as it is until all is forgotten.
class LayoutLibrary {
public:
    struct Entry {
        LayoutNode root;
        std::vector<std::string> complaints;
    };

    // What is to be made ready before the objects of a layout are made.
    struct Needs {
        std::vector<std::string> pictures;
        std::vector<const ComponentClass*> classes; // each of which may bring more
    };

    static LayoutLibrary& Get();

    void SetSource(LayoutSource newSource, std::function<std::vector<std::string>()> newNames);
    void Forget();
    const LayoutFile* File(const std::string& name); // null when there is none; throws when it is no XML
    // With all widgets worked in, and in one of its looks; throws when it is missing or no XML.
    const Entry& Read(std::string_view name, std::string_view look = "");
    std::vector<std::string> LooksOf(std::string_view name);
    const Needs& NeedsOf(std::string_view name);           // throws as Read does
    bool Knows(std::string_view name) const;               // what it needs
    void ReadAhead(const std::vector<std::string>& names); // on another thread; leaves out those that would throw
    std::vector<std::string> KnownTags() const;            // for suggestions: components and layouts

private:
    void ForgetAll();

    std::mutex readingAhead; // so that nothing is forgotten meanwhile
    LayoutSource source;
    std::function<std::vector<std::string>()> allNames;
    Kept<std::unique_ptr<const LayoutFile>> files;
    Kept<Entry> entries;
    Kept<Entry> dressed; // in other looks than the usual one
    Kept<Needs> needs;
};
