#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"

// Fades what is below it as one part of a puppet fades: the one found below by name, else the nearest above.
class RigformAlphaFollower : public Component {
public:
    Ref<Puppet> skeletonGraphic;
    std::string slotName;

protected:
    void WhenStarted() override;
    void EachFrame() override;

private:
    bool slot = false; // the puppet has it
    Ref<Group> canvasGroup;

    FIELDS(RigformAlphaFollower, Component, skeletonGraphic, slotName)
};
