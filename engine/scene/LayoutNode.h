#pragma once

#include "engine/core/Registry.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayoutPlace.h"
#include "engine/scene/Placement.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// One object of a layout after all widgets, looks and parameters have been worked in: what remains is to build it.
struct LayoutNode {
    struct Setting {
        std::string name;
        std::string value;
        LayoutPlace place;
    };
    struct Part {
        const ComponentClass* type = nullptr;
        std::vector<Setting> settings;

        std::string_view Value(std::string_view name) const; // empty when it is not set
    };

    std::string name;
    std::vector<Setting> ownSettings; // of the object itself, until they are worked in below
    Placement placement;
    bool isActive = true;
    std::vector<Part> parts; // the first is the one its tag names
    std::vector<LayoutNode> children;

    LayoutNode* FindBelow(std::string_view wanted); // the nearest of that name

    // What a component shows besides its "sprite", such as the parts of a puppet. Its own file tells, on any thread and
    // from the content alone; Brought is for the rest.
    using PicturesOfPart = std::function<std::vector<std::string>(const Part&)>;
    static inline Registry<PicturesOfPart> MorePictures;
};
