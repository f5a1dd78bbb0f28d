#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

// Makes objects from the layout of that name: a form, a widget, a row. The layout is read once and kept. One that is
// missing, no XML or uses unknown names throws, naming the place; a value that does not fit is logged and left out.
SceneObject& Instantiate(std::string_view layout, const Placed* parent = nullptr);

template <class T> T& Instantiate(std::string_view layout, const Placed* parent = nullptr)
{
    return *Instantiate(layout, parent).template GetBelow<T>(true);
}

// Everything that is wrong with a layout, a line each; empty when all is well.
std::string CheckLayout(std::string_view name);

// Forgets what was read, so that the next use reads it again.
void ForgetLayouts();

// Where the texts of layouts come from; nothing when there is none of that name. The engine sets it to the assets.
using LayoutSource = std::function<std::optional<std::string>(std::string_view name)>;
void SetLayoutSource(LayoutSource source);
