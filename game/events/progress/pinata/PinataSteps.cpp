/*
 * Registers three arrival steps, each pairing a test on PinataModel with an action that opens a
 * form through the process component. The tests ask the model afresh, so the steps keep no state
 * of their own. It also hooks the party into the settling after a long absence and adds a cheat
 * that grants sticks.
 */
#include "game/events/common/SettleUnseen.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Cheats.h"
#include "game/framework/Constant.h"

// When the party speaks up by itself: the invitation, a piñata that can be smashed, the farewell.
namespace {

void Invite()
{
    PinataModel::Now().RecordInvitation();
    GameManager::Process().ShowUIForm(ProcessType::ShowPinataStartPanel, "PinataStartPanel");
}

void Announce()
{
    PinataModel& party = PinataModel::Now();
    // The popup index is moved up to the stage that the collected total reaches before the next
    // line reports it.
    party.Set(party.Data.popupIndex, party.Pinatas().CanReachIndex(party.Data.totalCollectNum));
    Analytics::Record("Pinata_Task_Unlock", {{"Stage", party.Data.popupIndex}});
    GameManager::Process().ShowUIForm(ProcessType::PopupPinataMainMenu, "PinataMainMenu");
}

// Who has the sticks for it still smashes the next piñata, and the farewell follows.
void SayFarewell()
{
    const bool canSmash = PinataModel::Now().CountReady() > 0;
    GameManager::Process().ShowUIForm(ProcessType::ShowPinataEndPanel, canSmash ? "PinataMainMenu" : "PinataEndPanel");
}

// The three steps share a group and a rank. The farewell alone is also owed, as long as time is up
// and a piñata can still be smashed.
ARRIVAL_STEP(
    ShowPinataStartPanel, .play = Invite, .isDue = [](ProcedureSkipType) { return PinataModel::Now().CanInvite(); },
    .rank = 18, .group = "Pinata", .introducedAt = Constant::GameConfig::UnlockPinataLevel)
ARRIVAL_STEP(
    PopupPinataMainMenu, .play = Announce, .isDue = [](ProcedureSkipType) { return PinataModel::Now().HasNews(); },
    .rank = 18, .group = "Pinata")
ARRIVAL_STEP(
    ShowPinataEndPanel, .play = SayFarewell, .isDue = [](ProcedureSkipType) { return PinataModel::Now().IsOver(); },
    .isOwed = [] { return PinataModel::Now().IsTimeUp() && PinataModel::Now().CountReady() > 0; }, .rank = 18,
    .group = "Pinata")

REGISTER(LegacyRegistrar::LongAbsence, 60, Pinata, SettleUnseen<PinataModel>)

CHEATS(Resource, {{.order = 130,
                   .name = "Sticks",
                   .label = "添加pinata棍子 {0}",
                   .pressWith = [](int found) { PinataModel::Now().AddSticks(found); },
                   .number = {.usual = [] { return 10; }}}})

} // namespace
