#pragma once

#include <string>
#include <vector>

// Runs a program and waits for it. Throws with what it printed when it fails. No shell is between, so names may hold
// anything.
void RunCommand(const std::vector<std::string>& words);
