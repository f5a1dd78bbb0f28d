// What a merge event does when the player comes to the map: it begins, opens its board when there are many boxes, and
// ends.

#include "engine/assets/PreparedLayouts.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeThemeAssets.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Log.h"
#include "game/ui/GameUIComponent.h"

namespace {

std::optional<DRMergeSchedule> Next()
{
    // Nothing is next while an event has started, so two never overlap. The answer depends on the
    // clock and the player's level, which is why it is asked anew at each step instead of being
    // kept.
    return MergeManager::CheckMergeHasStarted()
               ? std::nullopt
               : MergeSchedule::Startable(DateTime::Now(), GameManager::PlayerData().NowLevel());
}

// --- It begins

void EndStart()
{
    // The process spans both the invitation and the first board. The early returns of Begin and
    // OpenFirstBoard come here as well, since otherwise it would stay open.
    GameManager::Process().EndProcess(ProcessType::ShowMergeStartProcess);
}

void OpenFirstBoard()
{
    if (!MergeManager::CheckMergeHasStarted()) // it ended under the start menu
        return EndStart();
    GameManager::UI().ShowUIForm(
        MergeManager::GetMergeMenuName("MergeMainMenu"),
        [](UIForm& form) {
            form.SetHideAction(EndStart);
            // A form of another class is still shown, only without the first-visit call.
            if (auto* menu = dynamic_cast<MergeMainMenuBase*>(&form))
                MergeManager::CurActivity()->OnFirstEnterActivity(*menu);
        },
        EndStart, true);
}

void Begin()
{
    // Asked again, although CanBegin has already agreed: time may have passed since then.
    const std::optional<DRMergeSchedule> next = Next();
    if (!next || !MergeThemeAssets::IsThemeReady(next->Theme)) // it was another one while the phone was offline
        return EndStart();
    // The event has to run before the forms are shown, because their names are asked for without
    // passing a theme.
    MergeManager::Start(*next);
    GameManager::UI().ShowUIForm(
        MergeManager::GetMergeMenuName("MergeStartMenu"),
        [](UIForm& invitation) {
            // The board follows when the invitation has finished hiding, not when its closing
            // starts.
            invitation.onHideCompleteAction += OpenFirstBoard;
            PrepareLayouts({MergeManager::GetMergeMenuName("MergeMainMenu")}, [] {}); // while it is read
        },
        OpenFirstBoard);
}

void FetchNext()
{
    // The counterpart of CanBegin: an event is due, but its theme is not on the phone. Nothing is
    // started here; the download is only requested, so that a later arrival can begin the event.
    if (const auto next = Next(); next && !MergeThemeAssets::IsThemeReady(next->Theme)) {
        Log::Info("[Merge] start skipped, theme {0} not ready, queue background download", ToText(next->Theme));
        MergeThemeAssets::RequestDownload(next->Theme, "BgActivity", 40);
    }
}

bool CanBegin(ProcedureSkipType)
{
    const std::optional<DRMergeSchedule> next = Next();
    return next && MergeThemeAssets::IsThemeReady(next->Theme);
}

// --- It opens by itself

bool HasManyBoxes(ProcedureSkipType)
{
    constexpr int Many = 30;
    // 30 boxes are enough and 29 are not. An event that is over does not open its board this way,
    // nor does one whose board counts as unwanted.
    return MergeManager::CanUseMergeUI() && !MergeManager::IsOver() && MergeModel::EnergyBoxes() >= Many &&
           !MergeMainMenuBase::IsUnwanted();
}

void OpenBoard()
{
    // Shown through the process component, under the same process type as the arrival step below,
    // unlike the first board, whose end is reported by hand in EndStart.
    GameManager::Process().ShowUIForm(ProcessType::AutoShowMergeProcess,
                                      MergeManager::GetMergeMenuName("MergeMainMenu"));
}

// --- It ends

// Else no other event could begin until a level is won.
REGISTER(ProcedureResourcesPreload::Steps, 145, MergeEnd, {MergeManager::SettleUnseen})

ARRIVAL_STEP(ShowMergeStartProcess, .play = Begin, .isDue = CanBegin, .settle = FetchNext, .rank = 9, .group = "Merge",
             .turn = 25, .introducedAt = MergeSchedule::UnlockLevel)
ARRIVAL_STEP(AutoShowMergeProcess, .play = OpenBoard, .isDue = HasManyBoxes, .settle = MergeMainMenuBase::CountReturn,
             .rank = 9, .group = "Merge", .turn = 27)
ARRIVAL_STEP(
    ShowMergeEndProcess, .play = MergeEnding::Begin, .isDue = [](ProcedureSkipType) { return MergeEnding::IsDue(); },
    .settle = MergeManager::SettleUnseen, .afterStart = 32, .canWait = true, .isNewsOfDays = true, .rank = 9,
    .group = "Merge", .turn = 26, .isQuestion = true)

} // namespace
