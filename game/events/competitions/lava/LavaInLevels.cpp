// What levels have to do with the way over the lava: each win is a step, a loss is a fall.

#include "engine/assets/PreparedLayouts.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/flow/ProcedureGame.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/level/screen/LevelExit.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/won/WinBooking.h"

ANSWER(LevelExit::IsLavaDungeonOpen, [] { return LavaDungeonModel::Now().IsRunning(); })
ANSWER(LevelExit::IsLavaDungeonRewardDue, [] { return LavaDungeonModel::Now().IsRewardDue(); })
ANSWER(LevelExit::LavaDungeonFail, [] { LavaDungeonModel::Now().OnGameFail(); })

// Whoever is on the way plays above the lava.
REGISTER(ProcedureGame::Backgrounds, 10, LavaDungeon, []() -> CommonEventArgs* {
    const bool isAboveLava = LavaDungeonModel::Now().IsRunning() && RemoteConfig::Bool("Level_BG_LavaBG", true) &&
                             GameManager::Resource().IsHaveAsset(LavaDungeonModel::Bundle);
    return isAboveLava ? CommonEventArgs::Create(CommonEventType::LavaBG) : nullptr;
})

// A run lasts a day, and its last minutes are those in which the player has come to play again.
class LevelAboveLava : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnInit() override { LavaDungeonModel::Instance().isLevelBegunInTime = LavaDungeonModel::Now().IsRunning(); }
    void OnStart() override
    {
        if (LavaDungeonModel::Now().IsRunning() && !Data().IsCalendarChallenge)
            PrepareLayouts({"LavaDungeonMenu"}, [] {}); // however the level ends, it comes next
    }
    void OnRelease() override { LavaDungeonModel::Instance().isLevelBegunInTime = false; }
};
LEVEL_PART(5, LevelAboveLava)

REGISTER(WinBooking::Witnesses, 30, LavaDungeonModel, [](const PlinketPanelData& level) {
    LavaDungeonModel::Now().OnGameWin(level.LevelNum == GameManager::PlayerData().NowLevel() ? 1 : 0);
})

LOSE_REWARD(30, LavaDungeonLosePanel, []() -> std::optional<LoseReward> {
    const LavaDungeonModel& lava = LavaDungeonModel::Now();
    if (!lava.IsRunning())
        return {};
    return LoseReward{std::to_string(lava.Data.curLevel) + "/" + std::to_string(LavaDungeonModel::LastStone),
                      "LavaDungeonTaskIcon", "", "LoseReward.{0}Lava Quest progress{1}"};
})
