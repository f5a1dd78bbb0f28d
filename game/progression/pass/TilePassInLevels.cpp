// Fuel for the season pass: what a level is worth is told when it begins, won with it, and lost with it.

#include "game/level/lost/LoseReward.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/won/WinBooking.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassSkinStrings.h"

namespace {

class FuelOfLevel : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnInit() override
    {
        TilePassModel& pass = TilePassModel::Instance();
        if (Data().IsCalendarChallenge)
            pass.TemporaryLevelCollectTargetNum = 0;
        else
            pass.GetOilDrumNum();
    }
};

LEVEL_PART(57, FuelOfLevel)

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
