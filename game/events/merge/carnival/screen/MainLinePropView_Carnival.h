#pragma once

#include "game/events/merge/carnival/board/CarnivalChessboard.h"
#include "game/events/merge/screen/PropView.h"

// Something that guests may want: a tick says that one does, a light that all of that guest's things are there.
class MainLinePropView_Carnival : public PropView {
public:
    void ShowWanted(OrderRequirementState state);

private:
    Ref<SceneObject> tick;
    Ref<SceneObject> light;

    FIELDS(MainLinePropView_Carnival, PropView, tick, light)
};
