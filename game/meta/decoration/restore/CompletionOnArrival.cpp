#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/restore/DecorationAreaCompleteMenu.h"

// Whatever the end of the game has cut short is made up for on the map: the party for a restored place with its chest,
// or the way to the next one, which the album had begun to show.

namespace {

DecorationModel& Model()
{
    return DecorationModel::Instance();
}

bool IsNextAreaPending()
{
    return Model().GetTryToOverrideDecorationAreaID() == Model().Data.DecorationAreaID + 1;
}

void ApplyDecorationAreaOverrideIfNeeded()
{
    if (IsNextAreaPending())
        Model().SetDecorationAreaID(Model().GetTryToOverrideDecorationAreaID());
}

// Until it is over. Where there was nothing to restore, there is nothing to celebrate.
bool IsPartyDue()
{
    const int chapter = Model().Data.DecorationAreaID;
    return Model().CheckTargetAreaIsComplete(chapter) && !Model().GetTargetAreaGetReward(chapter) &&
           Model().GetTargetAreaMaxDecorationCount(Model().GetAlteredDecorationAreaID(chapter)) > 0;
}

void CheckDecorationAreaCompleteReward()
{
    if (IsNextAreaPending()) {
        ApplyDecorationAreaOverrideIfNeeded();
        GameManager::Process().EndProcess(ProcessType::CheckDecorationAreaCompleteReward);
    } else if (!std::exchange(Model().inAreaCompleteAnim, true)) { // else there is one under way
        DecorationAreaCompleteMenu::Open();                        // whose end is that of this step
    }
}

ARRIVAL_STEP(
    CheckDecorationAreaCompleteReward, .play = CheckDecorationAreaCompleteReward,
    .isDue = [](ProcedureSkipType) { return IsNextAreaPending() || IsPartyDue(); },
    .settle = ApplyDecorationAreaOverrideIfNeeded, .comesOffline = true, .afterStart = 50, .afterLevel = 5)

} // namespace
