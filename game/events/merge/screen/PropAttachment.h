#pragma once

#include "engine/scene/SceneObject.h"
#include "game/events/merge/board/Prop.h"

// What lies on a prop, as it is seen: a web, a box, a bubble. It goes where its prop goes.
class PropAttachment : public Component {
public:
    virtual void OnInit(Prop& prop) {}
    virtual void Break();      // with its clip "active", where it has one
    virtual void OnSelected(); // with "touched"

    bool dims = false; // what it holds fast

    FIELDS(PropAttachment, Component, dims)
};
