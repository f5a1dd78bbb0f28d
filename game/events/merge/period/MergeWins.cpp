// Won levels give boxes. They are the player's at once; the map lets them fly into the event's button.

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/level/won/WinBooking.h"

REGISTER(WinBooking::Witnesses, 40, MergeModel, [](const PlinketPanelData& level) {
    const int boxes = MergeManager::BoxesForWin(level.RealLevel, LevelFirstWinUtil::IsFirstWin(level.LevelNum));
    if (boxes == 0)
        return;
    MergeManager::AddEnergyBoxes(boxes);
    MergeModel& model = MergeModel::Instance();
    model.Set(model.Data.mergeEnergyBoxLevelCollectNum, boxes);
})
