#pragma once

#include "engine/scene/SceneObject.h"

// Something that wants no more than to be told of a tap on it. See InputComponent.
class ISimpleClick : public Component {
public:
    virtual void OnClickComplete() = 0;

    FIELDS(ISimpleClick, Component)
};
