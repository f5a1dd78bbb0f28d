#pragma once

#include "engine/motion/Puppet.h"
#include "game/guides/GuideMenu.h"

// Explains one control with a finger that taps it.
class CommonGuideMenuByFinger : public GuideMenu {
public:
    void ShowGuide(const std::string& term, Vec3 target);

protected:
    void Follow(Vec3 way) override;

private:
    Ref<Puppet> guideFinger;

    FIELDS(CommonGuideMenuByFinger, GuideMenu, guideFinger)
};
