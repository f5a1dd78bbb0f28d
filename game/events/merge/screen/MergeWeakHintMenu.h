#pragma once

#include "game/ui/screens/WeakHintMenu.h"

// Why something does not work on a merge board just now. The next move may follow at once, so the words stand still and
// are soon gone.
class MergeWeakHintMenu : public WeakHintMenu {
public:
    static void Show(const std::string& term, Vec3 place);

    void OnShow() override;
    void OnHide() override { fading.Kill(); }

private:
    Tween fading;

    FIELDS(MergeWeakHintMenu, WeakHintMenu)
};
