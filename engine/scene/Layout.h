#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Makes objects from the layout of that name: a form, a widget, a row. The layout is read once and kept. One that is
// missing, no XML or uses unknown names throws, naming the place; a value that does not fit is logged and left out.
SceneObject& Instantiate(std::string_view layout, const Placed* parent = nullptr);

[[noreturn]] void DiscardWithout(std::string_view component, SceneObject& made);

// The component of that class in what was made. Throws when there is none.
template <class T> T& Instantiate(std::string_view layout, const Placed* parent = nullptr)
{
    SceneObject& made = Instantiate(layout, parent);
    if (T* found = made.GetBelow<T>(true))
        return *found;
    DiscardWithout(ClassOf<T>().name, made);
}

// Everything that is wrong with a layout, a line each; empty when all is well.
std::string CheckLayout(std::string_view name);

// Forgets what was read, so that the next use reads it again.
void ForgetLayouts();

// Where the texts of layouts come from; nothing when there is none of that name. The engine sets it to the assets.
// All names are for suggestions.
using LayoutSource = std::function<std::optional<std::string>(std::string_view name)>;
void SetLayoutSource(LayoutSource source, std::function<std::vector<std::string>()> allNames = nullptr);
