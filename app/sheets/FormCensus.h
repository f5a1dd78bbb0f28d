#pragma once

#include <set>
#include <string>

class Assets;

// The layouts that are forms by themselves, so that nobody forgets one. Those that other layouts name only lend them
// something.
std::set<std::string> AllForms(const Assets& assets);
