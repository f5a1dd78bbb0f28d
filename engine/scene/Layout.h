#pragma once

#include "engine/scene/SceneObject.h"

#include <string>
#include <string_view>

// Makes objects from the layout of that name: a form, a widget, a row. The layout is parsed once and kept.
// A layout that is missing or wrong throws an exception naming file, line, column and what was expected.
SceneObject& Instantiate(std::string_view layout, const Placed* parent = nullptr);

template <class T> T& Instantiate(std::string_view layout, const Placed* parent = nullptr);

template <class T> T& Instantiate(std::string_view layout, const Placed* parent)
{
    SceneObject& made = Instantiate(layout, parent);
    return *made.GetBelow<T>(true);
}

// Checks a layout without keeping what it makes. Empty when all is well, else the message.
std::string CheckLayout(std::string_view name);

// Forgets parsed layouts, so that the next use reads them again.
void ForgetLayouts();
