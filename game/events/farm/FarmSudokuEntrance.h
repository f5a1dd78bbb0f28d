#pragma once

#include "engine/text/Text.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the farm, and how much wheat the player has for it.
class FarmSudokuEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnButtonClick() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void FlyReward() override;

private:
    void ShowWheat(int inFlight);

    Ref<SceneObject> redPointRoot;
    Ref<Text> redPointNum;

    FIELDS(FarmSudokuEntrance, EventEntrance, redPointRoot, redPointNum)
};
