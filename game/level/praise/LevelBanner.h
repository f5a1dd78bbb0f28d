#pragma once

#include "engine/core/Delegate.h"
#include "engine/tween/Tween.h"

#include <functional>
#include <string>

class PlinketPanel;
class SceneObject;

// Lays a banner over the level that moves as it is told and then goes, sooner when it is tapped. One that does not
// exist has gone at once, so that nobody waits for it.
void ShowLevelBanner(PlinketPanel& panel, const std::string& asset, std::function<Tween(SceneObject& banner)> move,
                     Action onGone = nullptr);
