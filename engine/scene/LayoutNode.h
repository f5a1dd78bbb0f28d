#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/LayoutPlace.h"
#include "engine/scene/Placement.h"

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
    };

    std::string name;
    std::vector<Setting> ownSettings; // of the object itself, until they are worked in below
    Placement placement;
    bool isActive = true;
    std::vector<Part> parts; // the first is the one its tag names
    std::vector<LayoutNode> children;

    LayoutNode* FindBelow(std::string_view wanted); // the nearest of that name
};
