#pragma once

#include "engine/motion/Puppet.h"
#include "engine/ui/Slider.h"
#include "game/events/merge/pass/MergePassPrize.h"

#include <functional>

// A row of the pass: what has to be found, what it brings everybody, and what it brings those with the golden pass.
class MergePassEntry : public Component {
public:
    using Taken = std::function<void(const MergePassPrize& prize, const std::vector<ItemData>& items)>;
    void Show(const DRMergePassData& newRow, const std::string& picture, Taken newTaken);
    bool HasPrize() const { return MergePass::CanTakeAny(row); }
    void PlayUnlock(); // the player has the golden pass now

private:
    void Refresh();
    void Tap(const MergePassPrize& prize);

    Ref<Slider> slider;
    Ref<Text> sliderText;
    Ref<Image> targetImg;
    Ref<MergePassPrize> freePrize;
    Ref<MergePassPrize> vipPrize;
    Ref<Puppet> lockRigform;
    DRMergePassData row;
    Taken taken;

    FIELDS(MergePassEntry, Component, slider, sliderText, targetImg, freePrize, vipPrize, lockRigform)
};
