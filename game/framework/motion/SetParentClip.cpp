/*
 * Turns a clip into text and back, and makes the behaviour that plays it, with the parent looked
 * up by name.
 */
#include "game/framework/motion/SetParentClip.h"

#include "engine/core/Format.h"
#include "engine/scene/SceneObject.h"

#include <sstream>

SetParentBehaviour SetParentClip::CreatePlayable(const Placed& owner) const
{
    SetParentBehaviour behaviour;
    behaviour.targetParent = owner.FindBelow(targetParent);
    behaviour.worldPositionStays = worldPositionStays;
    return behaviour;
}

std::string SetParentClip::ToText() const
{
    return Format("{0} {1} {2}{3}", start, end, targetParent, worldPositionStays ? "" : " local");
}

bool SetParentClip::SetText(std::string_view text)
{
    std::istringstream words{std::string(text)};
    std::string place;
    words >> start >> end >> targetParent;
    // Checked before the optional fourth word is read, because a missing word would fail the
    // stream as well.
    if (!words)
        return false;
    words >> place;
    worldPositionStays = place != "local";
    return place.empty() || place == "local";
}
