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

// Where there was nothing to restore, there is nothing to celebrate.
bool IsPartyDue()
{
    const int chapter = Model().Data.DecorationAreaID;
    return !Model().inAreaCompleteAnim && Model().CheckTargetAreaIsComplete(chapter) &&
           !Model().GetTargetAreaGetReward(chapter) &&
           Model().GetTargetAreaMaxDecorationCount(Model().GetAlteredDecorationAreaID(chapter)) > 0;
}

void CheckDecorationAreaCompleteReward()
{
    const bool isPending = IsNextAreaPending();
    ApplyDecorationAreaOverrideIfNeeded();
    if (!isPending && IsPartyDue()) {
        Model().inAreaCompleteAnim = true;
        return DecorationAreaCompleteMenu::Open(); // which leads to the end of this step
    }
    if (isPending || !Model().inAreaCompleteAnim) // else the party under way ends it
        GameManager::Process().EndProcess(ProcessType::CheckDecorationAreaCompleteReward);
}

ARRIVAL_STEP(
    CheckDecorationAreaCompleteReward, .play = CheckDecorationAreaCompleteReward,
    .isDue = [](ProcedureSkipType) { return IsNextAreaPending() || IsPartyDue(); },
    .settle = ApplyDecorationAreaOverrideIfNeeded)

} // namespace
