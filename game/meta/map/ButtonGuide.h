#pragma once

#include "engine/core/Delegate.h"
#include "game/ui/widgets/DelayButton.h"

#include <string>

// Explains one button of the map until it is tapped: the rest is dark, an arrow points at it, and somebody says what it
// is for. The tap counts as any other. When the guide cannot be shown, or the button is gone, it is over at once.
void ShowButtonGuide(DelayButton& button, const std::string& term, Action whenOver = nullptr);
