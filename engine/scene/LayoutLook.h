#pragma once

#include "engine/scene/SceneObject.h"

#include <string_view>

// Lets something that was made from a layout take on another of the looks that the layout names: a row of a list that
// is done by now, a button whose event has begun. Only what the looks differ in changes; whatever code has shown
// besides stays.
//
//     ApplyLook(row, "done");                            the layout is called like the component
//     ApplyLook(*button, "ClimbEntrance", "open");
void ApplyLook(Component& made, std::string_view look);
void ApplyLook(SceneObject& made, std::string_view layout, std::string_view look);
