/*
 * A new alpha needs no tree change, as DrawList works alphas out separately, but ignoring parents
 * alters the links it gathered.
 */
#include "engine/render/Group.h"

#include "engine/scene/Scene.h"

COMPONENT(Group)

void Group::SetAlpha(float newAlpha)
{
    if (alpha == newAlpha)
        return;
    alpha = newAlpha;
    Scene::NoteChange();
}

void Group::SetIgnoresParents(bool ignores)
{
    ignoresParents = ignores;
    Scene::NoteTreeChange();
}
