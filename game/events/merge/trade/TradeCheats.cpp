#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/trade/Trade.h"
#include "game/framework/Cheats.h"

namespace {

// What is wanted falls onto the board, and goes at once.
void TradeNow()
{
    constexpr int Wished = 10104;
    MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    if (!menu)
        return;
    Chessboard& rules = menu->Rules();
    if (!rules.GetEmptySquare())
        rules.ReleaseProp(*rules.GetProps().front());
    rules.Click(*rules.GenerateProp(Wished, *rules.GetEmptySquare()));
}

// All but the last trade of it has been made.
void GoToStage(int stage)
{
    Trade::Stage.Set(stage);
    if (const MergeActivityBase* activity = MergeManager::CurActivity())
        Trade::Progress.Set(std::max(Trade(*activity).Total() - 1, 0));
}

} // namespace

CHEATS(Merge, {{.order = 40,
                .name = "TradeStage",
                .label = "交易阶段",
                .pressWith = GoToStage,
                .number = {.usual = [] { return Trade::Stage.Get(); }, .lowest = 1, .highest = 8}},
               {42, "TradeNow", "立即交易一次", TradeNow}})
