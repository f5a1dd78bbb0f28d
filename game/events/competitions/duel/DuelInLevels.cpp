// What levels have to do with the duel: each win brings gloves, the more the fewer tries it took.

#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/flow/ProcedureGame.h"
#include "game/flow/ProcedureUtil.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/modes/LevelDuel.h"

namespace {

PkGameModel& Duel()
{
    return PkGameModel::Instance();
}

// Remembers how the duel stood when the level began: one that was begun in time counts, also when the time runs out
// before it is won.
class DuelWhenEntered : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnInit() override { Duel().RecordEnterGameStatus = Duel().Status(); }
};
LEVEL_PART(5, DuelWhenEntered)

ANSWER(LevelDuel::IsPlaying, [] { return Duel().RecordEnterGameStatus == PkGameStatus::Playing; })

ANSWER(LevelDuel::Win, [] {
    int flags = 0;
    Duel().Win(flags);
    return flags;
})

ANSWER(LevelDuel::IsShowGameOverGuideText, [](int flags) { return Duel().IsShowGameOverGuideText(flags); })

REGISTER(ProcedureGame::Intros, 1, PkReadyGoPanel,
         {[] { return Duel().Status() == PkGameStatus::Playing && !ProcedureUtil::IsPlayingCalendarChallenge(); },
          "PkReadyGoPanel"})

REGISTER(LevelLoss::Witnesses, 20, PkGameModel, [] { Duel().Lose(); })

LOSE_REWARD(20, PkGameLose, []() -> std::optional<LoseReward> {
    if (!Duel().IsLevelAtStake())
        return {};
    return LoseReward{std::to_string(Duel().PkRewardItemNum(GameManager::PlayerData().NowLevel())), "PxItem", "",
                      "LoseReward.{0}flags{1}"};
})

} // namespace
