#pragma once

#include "game/data/models/PlayerBehaviorModelData.h"
#include "game/data/tables/DTLevelID.h"
#include "game/framework/PerGame.h"
#include "game/level/model/PlinketPanelData.h"

#include <functional>

// Before a level is dealt it loses kinds when the day begins or somebody is stuck in it, and else gets more of them the
// longer a player wins.
struct DdaStreakInjector {
    // What that depends on; from the player's data unless a test says otherwise.
    struct StreakContext {
        bool IsCalendarChallenge = false;
        bool IsCoinPattern = false;
        bool DdaEnabled = false;
        int DdaTier = 0;
        int MaxExtraTier = 3;
        int MaxTotalTypes = 15;

        static StreakContext Default();
    };
    struct EaseContext {
        int DayPlayCount = 0; // levels played today
        int EnterCount = 0;   // tries of this level
        const LevelItemData* LevelItem = nullptr;
        std::function<void()> IncrementDayPlayCount;

        static EaseContext Default(int level);
    };

    static void ApplyTier(PlinketPanelData& data);
    static void ApplyTier(PlinketPanelData& data, const StreakContext& streak, const EaseContext& ease);

    // Fewer roadblocks may have found a place than were asked for.
    static void FinalizeAfterDeal(PlinketPanelData& data, int actualRoadblockTypes);

    // The last level, for the developers' tools.
    INNER_ENUM(ActionKind, NoOp, Skip, EaseApplied, ApplyTier)
    struct RuntimeDiagnostics {
        int Level = 0;
        int BaseTypeCount = 0;
        int CurrentTypeCount = 0;
        int FinalTypeCount = 0;
        int AppliedTier = 0;
        ActionKind LastAction = ActionKind::NoOp;
    };
    static inline PerGame<RuntimeDiagnostics> LastDiagnostics;

private:
    static ActionKind Apply(PlinketPanelData& data, const StreakContext& streak, const EaseContext& ease);
};
