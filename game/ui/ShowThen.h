#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"

#include <string>

// Opens a form, and goes on when it has gone, or at once if it will not come.
//
//     ShowThen("WorldCupRulePanel", WhileAlive(this, [this] { Gather(); }));
void ShowThen(const std::string& form, const Action& next, const Value& userData = {});
