/*
 * Brings the party's sticks into levels: the marker, its layout, the booking of finds and the fail
 * panel. The marker, the layout and the panel all ask PinataModel::CanShowInGame, so they appear
 * under the same conditions.
 */
#include "engine/scene/BroughtLayouts.h"
#include "game/events/common/RackMarker.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/level/lost/BaseGameFailPanel.h"
#include "game/level/lost/LevelLoss.h"

namespace {

// The sticks for the party, in levels.
class PartySticks : public RackMarker {
public:
    using RackMarker::RackMarker;

protected:
    std::string Layout() const override { return "PinataGamePanel"; }
    bool IsDue() const override { return PinataModel::Now().CanShowInGame(); }
    void TakeHome(int found) override { PinataModel::Now().AddSticks(found); }
    bool IsFirst() const override { return PinataModel::Now().Data.isFirstPlay; }
    // Cleared once for good: the model carries isFirstPlay over from one party to the next.
    void RememberFirst() override { PinataModel::Now().Set(PinataModel::Now().Data.isFirstPlay, false); }
};
LEVEL_PART(210, PartySticks)

const Registration sticks = BringsLayouts<PlinketPanel>("PartySticks", [] {
    return PinataModel::Now().CanShowInGame() ? std::vector<std::string>{"PinataGamePanel"}
                                              : std::vector<std::string>();
});

// Lose stores the current level as lastLoseLevel, which makes CanShowInGame false from then on.
// Whatever still needs a yes for this loss has to ask before this runs.
REGISTER(LevelLoss::Witnesses, 60, Pinata, [] { PinataModel::Now().Lose(); })

} // namespace

// A lost level takes its sticks along.
class PinataGameFailPanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::PinataGameFailPanel; }

    FIELDS(PinataGameFailPanel, BaseGameFailPanel)
};
FAIL_PANEL(PinataGameFailPanel, [] { return PinataModel::Now().CanShowInGame(); })
