#pragma once

#include "engine/text/Text.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the season pass. Fuel that was won flies in here; when several prizes wait, the pass opens by itself.
class TilePassEntrance : public EventEntrance {
public:
    void Refresh() override;
    void FlyReward() override;
    void OnButtonClick() override;

private:
    void ShowTilePassMainMenuByUnClaimedRewardNum();

    Ref<SceneObject> warningSign;
    Ref<Text> warningText;

    FIELDS(TilePassEntrance, EventEntrance, warningSign, warningText)
};
