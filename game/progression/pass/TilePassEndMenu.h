#pragma once

#include "game/data/items/ItemData.h"
#include "game/ui/PopupMenuForm.h"

#include <vector>

// The season is over. When this is seen, it has been settled: what was left at the stops is the player's, and is shown
// once the player leaves.
class TilePassEndMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> okButton;
    std::vector<ItemData> unclaimedRewards;

    FIELDS(TilePassEndMenu, PopupMenuForm, okButton)
};
