#pragma once

#include "engine/motion/Puppet.h"
#include "game/ui/widgets/DelayButton.h"

// A find in the book: a shadow until it was made once. What it pays waits under a bow, for a tap.
class MergeInfoItemSlot : public Component {
public:
    void Show(int propId, Action claim); // null: it pays nothing
    void Unwrap();

private:
    Ref<DelayButton> m_Button;
    Ref<Puppet> m_RewardCoverAnim;

    FIELDS(MergeInfoItemSlot, Component, m_Button, m_RewardCoverAnim)
};
