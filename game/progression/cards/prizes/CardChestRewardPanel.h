#pragma once

#include "game/rewards/panels/ChestRewardPanel.h"

#include <string>

// The album's chests: that for all cards, and those from the star market. They grow out of the ground before they open.
class CardChestRewardPanel : public ChestRewardPanel {
public:
    void SetChest(int number); // of the star market, 1 to 3
    void SetClip(std::string newClip) { clip = std::move(newClip); }
    Routine OnShow() override;

private:
    std::string clip = "open";
    std::string idle; // what it does once it is open; empty: it stands still
    std::string showSound;
    std::string openSound;

    FIELDS(CardChestRewardPanel, ChestRewardPanel, clip, idle, showSound, openSound)
};
