#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

// The chest of a full stage: it leaps from the ladder's bar to its place, and opens.
class LadderChestRewardPanel : public ChestRewardPanel {
public:
    static void ComeFrom(Vec3 worldPosition); // the one whose stage is set right now: see onCreatePanelSuccess
    Routine OnShow() override;
    Routine OnHide() override;

private:
    Ref<SceneObject> chestObj; // holds the chest, and what flies out of it
    OptionalRef<Puppet> chestTop;
    std::string chestAnimName = "purple_open1";
    std::string chestTopAnimName = "purple_open2";
    Vec3 start;

    FIELDS(LadderChestRewardPanel, ChestRewardPanel, chestObj, chestTop, chestAnimName, chestTopAnimName)
};
