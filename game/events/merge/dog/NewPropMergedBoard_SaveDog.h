#pragma once

#include "engine/render/Group.h"
#include "game/events/merge/dog/SaveDogArea.h"
#include "game/events/merge/screen/NewPropMergedBoard.h"

// Something new for Biscuit. After the first tap it flies to him and does him good, and the game goes on when that is
// over. It never takes longer than a few seconds, and another tap is enough.
class NewPropMergedBoard_SaveDog : public NewPropMergedBoard {
public:
    void Begin(SaveDogArea& newArea) { area = newArea; }
    void Hide() override;

protected:
    void WhenDisabled() override; // as it was, for the next time

private:
    Routine FlyToDog();

    Ref<SaveDogArea> area;
    RunningRoutine scene;
    bool isOnItsWay = false; // to him
    Ref<Group> m_BgEffect;   // the night behind what is presented

    FIELDS(NewPropMergedBoard_SaveDog, NewPropMergedBoard, m_BgEffect)
};
