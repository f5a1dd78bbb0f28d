#pragma once

#include "engine/motion/Puppet.h"
#include "game/rewards/panels/RewardPanel.h"

#include <string>
#include <string_view>

// Prizes spring out of a present. Other chests derive from it, and open in their own ways.
class ChestRewardPanel : public RewardPanel {
public:
    RewardArea* CustomRewardArea() const override { return chestRewardArea.Get(); }
    Routine OnShow() override;
    Routine OnHide() override;

protected:
    void ShowChest(std::string_view clip, bool loops = false, ClipOptions options = {}); // from its first picture
    void OpenWithBurst();
    void Cheer(float delay); // the sound of something won
    Routine Reveal();        // the prizes come; then the tip

    Ref<Puppet> chest;
    Ref<RewardArea> chestRewardArea;
    OptionalRef<Particles> chestOpenEffect;
    std::string clip = "yellow"; // in which it opens

private:
    FIELDS(ChestRewardPanel, RewardPanel, chest, chestRewardArea, chestOpenEffect, clip)
};
