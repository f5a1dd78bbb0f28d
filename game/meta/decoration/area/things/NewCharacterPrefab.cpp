/*
 * Switches on the given effect and plays the figure's "active" clip before "idle" loops; a missing
 * effect, figure or clip is passed over.
 */
#include "game/meta/decoration/area/things/NewCharacterPrefab.h"

COMPONENT(NewCharacterPrefab)

void NewCharacterPrefab::ShowOff(const OptionalRef<SceneObject>& effect)
{
    if (effect)
        effect->SetActive(true);
    if (rigform && rigform->HasClip("active"))
        rigform->PlayThenLoop("active", "idle");
}
