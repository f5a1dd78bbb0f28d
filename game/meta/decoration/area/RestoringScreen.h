#pragma once

#include "engine/core/Delegate.h"
#include "game/data/tables/DTIdleDialogue.h"
#include "game/meta/decoration/area/DialogBubblePlace.h"

// The decoration screen, as the area below it sees it. It may not be there: then these answer false, and what was to
// follow does not come.
namespace RestoringScreen {

constexpr float Admiration = 1.8f; // seconds for what has just become new, before anything lies over it

bool IsBusy();                   // with the next thing, a story, the party or a popup
bool IsMoreToCome();             // a story or the party follows at once
bool PlayShinningFly(Vec3 from); // to the progress, which goes on then; the screen is free for the next tap
bool PlayBroom(Action swept);
bool PlayBgUpgradeEffect();
bool PlayDialogBubble(const IdleDialogueData& line, const DialogBubblePlace& place, bool skipClickSound);
bool PlayDialogBubble(const std::string& term, const DialogBubblePlace& place, bool skipClickSound);

} // namespace RestoringScreen
