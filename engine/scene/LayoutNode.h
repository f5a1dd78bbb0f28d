#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <string_view>
#include <vector>

// One object of a layout after all widgets, looks and parameters have been worked in: what remains is to build it.
struct LayoutNode {
    struct Setting {
        std::string name;
        std::string value;
        std::string place; // file:line:column, for complaints
    };
    struct Part {
        const ComponentClass* type = nullptr;
        std::vector<Setting> settings;
    };

    std::string name;
    std::string place;
    std::vector<Setting> placement;
    std::vector<Part> parts; // the first is the one its tag names
    std::vector<LayoutNode> children;

    LayoutNode* FindBelow(std::string_view wanted); // the nearest of that name
};
