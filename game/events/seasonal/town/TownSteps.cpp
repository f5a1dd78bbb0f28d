#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/common/SettleUnseen.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/Log.h"
#include "game/ui/ShowThen.h"

// When the little town speaks up by itself: its invitation, a reminder each day, the farewell.
namespace {

// Null: it has nothing to say.
const char* FormToShow()
{
    constexpr double LastHours = 12;
    const ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    if (town.IsOver())
        return town.CheckCanDecorate_All() ? "ChristmasSmallTownMainMenu" : "ChristmasSmallTownEndMenu";
    if (!town.IsOn())
        return nullptr;
    if (town.Data.isPopStartMenu)
        return "ChristmasSmallTownWelcomeMenu";
    if (!PlayerBehaviorModel::Instance().GetIsFirstShowEveryday_ChristmasST())
        return nullptr;
    if ((town.Data.endTime - DateTime::Now()).TotalHours() <= LastHours)
        return "ChristmasSmallTownLastChanceMenu";
    return town.CheckCanCompleteCurrentTask() ? "ChristmasSmallTownMainMenu" : "ChristmasSmallTownWelcomeMenu";
}

// One form leads into another here, and the map waits for the last one.
void SpeakUp()
{
    const std::string form = FormToShow();
    ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    Log::Info("ChristmasST:弹出{0}", form);
    if (town.IsOn()) {
        PlayerBehaviorModel::Instance().SetIsFirstShowEveryday_ChristmasST(false);
        if (town.Set(town.Data.isPopStartMenu, false))
            Analytics::Record("Christmas24_Start", {{"ActivityID", town.Data.currentActivityId}});
    }
    ShowThen(form, [] { GameManager::Process().EndProcess(ProcessType::ChristmasSmallTown); });
}

ARRIVAL_STEP(
    ChristmasSmallTown, .play = SpeakUp, .isDue = [](ProcedureSkipType) { return FormToShow() != nullptr; }, .rank = 19,
    .introducedAt = Constant::GameConfig::UnlockChristmasSmallTownLevel)

REGISTER(LegacyRegistrar::LongAbsence, 90, ChristmasSmallTown, SettleUnseen<ChristmasSmallTownModel>)

} // namespace
