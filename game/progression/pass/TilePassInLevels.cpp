// Fuel for the season pass: what a level is worth is told when it begins, won with it, and lost with it.

#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/level/won/WinBooking.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassSkinStrings.h"

namespace {

ANSWER(PlinketPanelData::OilDrumNum, [] {
    TilePassModel& pass = TilePassModel::Instance();
    return LevelFirstWinUtil::IsCalendarPlaying() ? pass.TemporaryLevelCollectTargetNum = 0 : pass.GetOilDrumNum();
})

REGISTER(WinBooking::Witnesses, 5, TilePassModel,
         [](const PlinketPanelData&) { TilePassModel::Instance().RecordLevelCollectTargetNumByWin(); })

LOSE_REWARD(100, SeasonPass, []() -> std::optional<LoseReward> {
    const int cans = TilePassModel::Instance().TemporaryLevelCollectTargetNum;
    if (cans == 0)
        return {};
    return LoseReward{std::to_string(cans), TilePassSkinStrings::GetLoadAddress("TilePassTarget"), "",
                      "LoseReward.{0}fuel cans{1}"};
})

} // namespace
