/*
 * Links the gold event to the levels. Found reads the count for the level being played, a win adds
 * it to the model, and a loss lists it among the things given up.
 */
#include "game/events/progress/gold/GoldInLevels.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/Log.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/won/WinBooking.h"

int GoldInLevels::Found()
{
    // A level that is not marked for gold gives 0 whatever count the data node still holds.
    return DTLevelUtil::IsSpecialGoldTile(GameManager::PlayerData().RealLevel())
               ? GameManager::DataNode().GetData("GoldTileCurrentCount", 0)
               : 0;
}

namespace {

ANSWER(DTLevelUtil::IsGoldCollected, [] { return GoldCollectionModel::Now().IsOpen(); })

REGISTER(WinBooking::Witnesses, 10, GoldCollection, [](const PlinketPanelData&) {
    // A win without gold skips AddGold, so levelCollectNum keeps what an earlier win left there.
    if (const int found = GoldInLevels::Found(); found > 0) {
        GoldCollectionModel::Now().AddGold(found);
        Log::Info("玩家当前金块收集总数：{0}", GoldCollectionModel::Now().Data.totalCollectNum);
    }
})

LOSE_REWARD(90, GoldCollectionLosePanel, []() -> std::optional<LoseReward> {
    const int found = GoldInLevels::Found();
    return found > 0 ? std::optional(LoseReward{std::to_string(found), "gold", "", "LoseReward.{0}gold{1}"})
                     : std::nullopt;
})

} // namespace
