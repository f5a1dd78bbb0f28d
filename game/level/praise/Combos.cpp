/*
 * Passes taps and clears on to CombManager, and bridges the time between deciding a three and
 * seeing it: OnEvent stores the taps it took under its tile id, and OnCleared looks them up, drops
 * the entry and reports them.
 */
#include "game/level/praise/Combos.h"

#include "game/level/praise/CombManager.h"

#include <algorithm>

LEVEL_PART(60, Combos)

void Combos::OnInit()
{
    counter = panel.GetBelow<CombManager>(true);
    counter->Init();
}

void Combos::OnRelease()
{
    counter->Release();
}

void Combos::OnTap(TileItem& tile)
{
    counter->NotifyOperate_ComboIncentiveController(
        PlinketBarUtil::WillImmediateEliminate(Run().Rack(), tile.Data.TileID));
}

void Combos::OnEvent(const LevelEvent& event, TotalItemData)
{
    if (event.Type == LevelEventType::Triple)
        decided.push_back({event.Tile().Data.TileID, counter->TakeOperationCount()});
    swept += event.Type == LevelEventType::Swept;
}

// What the cleaner bot has cleared counts as one clear, and belongs to the chain.
void Combos::OnMoved(TotalItemData)
{
    // However many tiles were swept, this is one report. AddComb is not called, so the chain hears
    // of it but the timed count does not rise.
    if (std::exchange(swept, 0) > 0)
        counter->NotifyEliminate_ComboIncentiveController(counter->TakeOperationCount());
}

void Combos::OnBooster()
{
    constexpr float Show = 2;
    counter->SetPause(true);
    After(Show, [this] { counter->SetPause(false); });
}

void Combos::OnCleared(const Clearing& clearing)
{
    // Read before the entry is erased; afterwards the lookup would find a later three of the same
    // id, or fall back to the current taps.
    const int operationCount = OperationCountOf(clearing);
    const auto seen = std::find_if(decided.begin(), decided.end(),
                                   [&](const Decided& three) { return three.tileId == clearing.TileID; });
    if (seen != decided.end())
        decided.erase(seen);
    counter->AddComb();
    counter->NotifyEliminate_ComboIncentiveController(operationCount);
}

int Combos::OperationCountOf(const Clearing& clearing) const
{
    for (const Decided& three : decided)
        if (three.tileId == clearing.TileID)
            return three.operationCount;
    return counter->CurOperationCount();
}
