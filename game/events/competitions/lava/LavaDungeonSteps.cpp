/*
 * Ties the lava to the arrival on the map: CanShowPopup decides whether it speaks up, and play
 * chooses the form. The LongAbsence entry collects a waiting prize without the form; with nothing
 * owed, TakeReward answers 0 and changes nothing.
 */
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Constant.h"

// When the lava speaks up by itself: its invitation, or a prize that was never collected.
ARRIVAL_STEP(
    LavaDungeon,
    .play =
        [] {
            // CanShowPopup may be true for either reason, so the prize is asked for again here and
            // goes before the invitation.
            GameManager::Process().ShowUIForm(ProcessType::LavaDungeon, LavaDungeonModel::Now().IsRewardDue()
                                                                            ? "LavaDungeonRewardSet"
                                                                            : "LavaDungeonStartMenu");
        },
    .isDue = [](ProcedureSkipType) { return LavaDungeonModel::Now().CanShowPopup(); },
    .isOwed = [] { return LavaDungeonModel::Now().IsRewardDue(); }, .afterStart = 35, .isNewsOfDays = true, .rank = 5,
    .group = "LavaDungeon", .turn = 30, .introducedAt = Constant::GameConfig::UnlockLavaDungeonLevel)

REGISTER(LegacyRegistrar::LongAbsence, 30, LavaDungeon, [] { LavaDungeonModel::Instance().TakeReward(); })
