#pragma once

#include "engine/core/Delegate.h"
#include "game/flow/ProcessComponent.h"
#include "game/ui/widgets/DelayButton.h"

#include <string>

// Explains one button of the map until it is tapped: the rest is dark, an arrow points at it, and somebody says what it
// is for: the speaker is a form like that one. The tap counts as any other. When the guide cannot be shown, or the
// button is gone, it is over at once.
void ShowButtonGuide(DelayButton& button, const std::string& term, Action whenOver = nullptr,
                     const std::string& speaker = "CommonGuideMenu");

// The same as a step of the queue, for a button that leads into a form. Nothing else comes up while the player is in
// there: when the form is closed, it ends the step.
void ShowWayInto(const std::string& form, DelayButton& button, const std::string& term,
                 const ProcessComponent::Name& step, const Action& whenTaken = nullptr,
                 const std::string& speaker = "CommonGuideMenu");
