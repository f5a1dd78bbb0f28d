#pragma once

#include "game/ui/UIForm.h"

// The home that is being restored, behind the buttons of the map.
class MapDecorationBGPanel : public UIForm {
public:
    bool IsAutoRelease() const override { return false; }

    FIELDS(MapDecorationBGPanel, UIForm)
};
