#include "game/events/progress/beanstalk/RosesInLevels.h"

#include "engine/render/Image.h"
#include "engine/scene/BroughtLayouts.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/lost/LoseReward.h"
#include "game/meta/map/MapLevelBtn.h"

#include <algorithm>

namespace {

LEVEL_PART(200, RosesInLevels)
const Registration roses = BringsLayouts<PlinketPanel>("RosesInLevels", [] {
    return ClimbBeanstalkModel::Now().HasRoseInGame() ? std::vector<std::string>{"LadybugParent"}
                                                      : std::vector<std::string>();
});
REGISTER(LevelLoss::Witnesses, 40, ClimbBeanstalk, [] { ClimbBeanstalkModel::Now().Lose(); })
ANSWER(MapLevelBtn::IsBeanstalkRunning, [] { return ClimbBeanstalkModel::Now().HasRoseInGame(); })

std::optional<LoseReward> LossOf(int count)
{
    const ClimbDress& dress = ClimbBeanstalkModel::Now().Dress();
    return count > 0 ? std::optional(LoseReward{std::to_string(count), dress.token, "Flower", dress.loss})
                     : std::nullopt;
}
// Also before the first one is found: another try has none.
LOSE_REWARD(60, ClimbBeanstalkLosePanel,
            [] { return LossOf(std::max<int>(RosesInLevels::FoundNow(), ClimbBeanstalkModel::Now().HasRoseInGame())); })

// Other climbs count won levels.
LOSE_REWARD(61, ClimbBeanstalkLevelLosePanel, [] { return LossOf(ClimbBeanstalkModel::Now().IsStepAhead()); })

} // namespace

int RosesInLevels::FoundNow()
{
    const PlinketPanel* level = PlinketPanel::Current();
    return level ? level->GetPart<RosesInLevels>().Found() : 0;
}

// The cards after a loss compare this with what the player has, and not that with one less: nothing is ever taken back,
// and who has no rose yet would read of minus one.
int RosesInLevels::CountAfterWin()
{
    const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    return std::min(climb.MaxTargetNum(), climb.Data.currentWinStreak + std::max(1, FoundNow()));
}

void RosesInLevels::ShowToken(const Placed& loss)
{
    for (const char* side : {"Now", "Then"})
        loss.FindBelow(side)->FindBelow("Token")->Get<Image>()->SetSprite(ClimbBeanstalkModel::Now().Dress().token);
}

void RosesInLevels::OnInit()
{
    RackMarker::OnInit();
    isStepAhead = ClimbBeanstalkModel::Now().IsStepAhead();
}

void RosesInLevels::OnWin()
{
    RackMarker::OnWin();
    if (isStepAhead)
        TakeHome(1);
}

bool RosesInLevels::IsDue() const
{
    return ClimbBeanstalkModel::Now().HasRoseInGame();
}

void RosesInLevels::TakeHome(int found)
{
    ClimbBeanstalkModel::Now().AddRoses(found);
}

bool RosesInLevels::IsFirst() const
{
    return ClimbBeanstalkModel::Now().Data.isFirstPlayRoseGame;
}

void RosesInLevels::RememberFirst()
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    climb.Set(climb.Data.isFirstPlayRoseGame, false);
}
