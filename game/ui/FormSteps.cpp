#include "engine/platform/Script.h"
#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"

// For scripts that look at screens which the walk would take long to come to: "open DecorationViewPanel".

namespace {

const Registration open = Script::OwnSteps.Add(
    0, "open", [](Engine&, const std::string& form) { GameManager::UI().ShowUIForm(form); });

} // namespace
