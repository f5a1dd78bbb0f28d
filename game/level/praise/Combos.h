#pragma once

#include "game/level/screen/PlinketPanel.h"

#include <vector>

class CombManager;

// Tells the combo counter of taps and clears. A clear is seen a while after the tap that decided it, and counts with
// the taps made until then.
class Combos : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnTap(TileItem& tile) override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;
    void OnBooster() override;
    void OnCleared(const Clearing& clearing) override;
    void OnRelease() override;

    CombManager& Counter() const { return *counter; }
    int OperationCountOf(const Clearing& clearing) const; // while it is being told

private:
    Ref<CombManager> counter;
    struct Decided {
        int tileId;
        int operationCount;
    };
    int swept = 0;                // tiles that the cleaner bot has taken
    std::vector<Decided> decided; // threes that are still to be seen, the first first
};
