#pragma once

#include "engine/render/Group.h"
#include "game/ui/UIForm.h"

// Out of sight is a form whose prize still flies: it has had its say, and takes no more taps.
inline void SetInSight(UIForm& form, bool is)
{
    Group& all = form.GetOrAdd<Group>();
    all.SetAlpha(is ? 1 : 0);
    all.SetInteractable(is);
}
