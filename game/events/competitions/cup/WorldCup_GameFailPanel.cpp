#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/level/lost/BaseGameFailPanel.h"

// What a lost level costs in the cup.
class WorldCup_GameFailPanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::WorldCupFailPanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override { return FailPanelSimplifyPriorityType::WorldCup; }

    FIELDS(WorldCup_GameFailPanel, BaseGameFailPanel)
};

namespace {

bool IsScoreAtStake()
{
    const WorldCupModel& cup = WorldCupModel::Now();
    return cup.IsInMatch() && !cup.IsSelfScoreLocked();
}

} // namespace

FAIL_PANEL(WorldCup_GameFailPanel, IsScoreAtStake)
REGISTER(BaseGameFailPanel::OfEvents, 0, WorldCup_GameFailPanel, {true, IsScoreAtStake}) // on the short way as well
