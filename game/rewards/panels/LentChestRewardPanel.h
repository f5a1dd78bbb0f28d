#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

#include <string>

// Takes over a chest that stands on another screen: it leaps from there to the middle and opens. Whoever opens the
// panel says where theirs stands, and hides it when this one has taken its place:
//
//     .onCreatePanelSuccess = WhileAlive(this, [this] {
//         auto* panel = RewardManager::Instance().GetRewardPanel<ClimbBeanstalkChestRewardPanel>();
//         panel->SetChestTypeAndPosition("02", chest->WorldPosition(), 0.4f, 0.5f);
//         panel->SetOnShowCallback(WhileAlive(this, [this] { chest->SetActive(false); }));
//     })
class LentChestRewardPanel : public ChestRewardPanel {
public:
    void SetOnShowCallback(Action inputCallback) { OnShowCallback = std::move(inputCallback); } // once

protected:
    void PutChest(const std::string& inputAnimName, Vec3 inputGlobalPosition, float scaleRatio);
    void TakeOver(bool loops, float jumpPower);

private:
    Ref<SceneObject> chestTweenEndTrans; // where it lands
    std::string chestAnimName = "01";
    Action OnShowCallback;

    FIELDS(LentChestRewardPanel, ChestRewardPanel, chestTweenEndTrans)
};
