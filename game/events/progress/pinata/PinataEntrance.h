#pragma once

#include "engine/text/Text.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the party. The number on it says how many piñatas can be smashed.
class PinataEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    static void OnTimeOver();

    Ref<SceneObject> warningSign;
    Ref<Text> warningText;

    FIELDS(PinataEntrance, EventEntrance, warningSign, warningText)
};
