#pragma once

#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/device/ISimpleClick.h"

// Makes a click of a press and a release at about the same place.
class InputComponent : public GameFrameworkComponent {
protected:
    void EachFrame() override;

private:
    float clickDeltaAble = 50; // pixels that the finger may wander
    Vec2 firstV;
    bool isPressing = false;
    Ref<ISimpleClick> target;

    FIELDS(InputComponent, GameFrameworkComponent, clickDeltaAble)
};
