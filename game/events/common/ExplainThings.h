#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

// The screen goes dark but for these things, and somebody says what they are: the speaker is a form like that one. A
// tap leads on, and so does a guide that cannot be shown.
void ExplainThings(std::vector<Ref<SceneObject>> things, const std::string& term, Action next = nullptr,
                   const std::string& button = "Common.OK", const std::string& speaker = "CommonGuideMenu");
