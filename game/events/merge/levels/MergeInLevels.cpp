// Won levels give boxes, lost ones take them along. They are the player's at once; the win panel shows them, and the
// map lets them fly into the event's button.

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/level/won/GameWellDonePanel_RewardsArea.h"
#include "game/level/won/WinBooking.h"

namespace {

REGISTER(WinBooking::Witnesses, 40, MergeModel, [](const PlinketPanelData& level) {
    const int boxes = MergeManager::BoxesForWin(level.RealLevel, LevelFirstWinUtil::IsFirstWin(level.LevelNum));
    MergeModel& model = MergeModel::Instance();
    model.Set(model.Data.mergeEnergyBoxLevelCollectNum, boxes);
    if (boxes > 0)
        MergeManager::AddEnergyBoxes(boxes);
})

REGISTER(GameWellDonePanel_RewardsArea::OfEvents, 20, Merge, [](int difficulty) -> WinReward {
    const MergeActivityBase* activity = MergeManager::CurActivity();
    const int won = MergeModel::Instance().Data.mergeEnergyBoxLevelCollectNum;
    if (!activity || won == 0)
        return {};
    return {MergeManager::GetEntranceFlySpriteName(), activity->GetLevelWinCanGetTargetNum(false, difficulty), won};
})

LOSE_REWARD(70, MergeLevelLoseMenu, []() -> std::optional<LoseReward> {
    const int boxes = MergeManager::BoxesToLose();
    if (boxes == 0)
        return std::nullopt;
    return LoseReward{std::to_string(boxes), MergeManager::GetEntranceFlySpriteName(), "",
                      MergeManager::BoxWords().LoseReward};
})

} // namespace
