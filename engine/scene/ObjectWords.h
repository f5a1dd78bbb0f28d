#pragma once

#include "engine/scene/LayoutNode.h"

#include <string>
#include <string_view>
#include <vector>

// The attributes that every object of a layout understands, whatever it is: at, size, anchor … docs/layouts.md lists
// them.
namespace ObjectWords {

bool Has(std::string_view name);
std::vector<std::string> All();

// Turns a node's own settings into its placement, and notes those that do not fit.
void WorkIn(LayoutNode& node, std::vector<std::string>& complaints);

} // namespace ObjectWords
