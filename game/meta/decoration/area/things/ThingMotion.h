#pragma once

#include "engine/scene/SceneObject.h"

// How things in an area come and go, whatever their kind.
namespace ThingMotion {

void GrowIn(SceneObject& look);                      // out of nothing, a little too large, and settles
void ShrinkAway(SceneObject& look, float delay = 0); // and is gone, with all that it stood in
void Remove(SceneObject& instance);
void RemoveAfter(SceneObject& instance, float seconds);
void FadeOut(SceneObject& look, float seconds); // with all in it, whatever its colours are
void FadeIn(SceneObject& look, float seconds);
void ResumeSounds(const SceneObject& instance);
void MuteSounds(const SceneObject& instance);
void Celebrate(Vec3 position, const SceneObject* parent, float scale = 1); // it has found its place

} // namespace ThingMotion
