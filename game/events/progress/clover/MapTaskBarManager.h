#pragma once

#include "engine/motion/Puppet.h"
#include "game/events/common/LadderBar.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/ObjectShaker.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/DelayButton.h"

// The bunch of clovers that grows now, on a bar over the map. New clovers fly in, and full bunches pay. Until the
// player's level is high enough a lock hangs on it, which springs open once.
class MapTaskBarManager : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    void Refresh();
    void Open();
    Routine ShowNews();
    Routine SpringOpen();
    Routine FlyIn(int count);

    Ref<DelayButton> taskBarButton;
    Ref<LadderBar> bar;
    Ref<LocalizedText> lockBarText;
    Ref<Puppet> lockRigform;
    Ref<SceneObject> Opened; // its glitter
    Ref<SceneObject> taskCompleteText;
    Ref<ClockBar> clockBar;
    Ref<SceneObject> taskTargetImage;
    Ref<SceneObject> targetFlyObject;
    Ref<Text> flyText;
    Ref<Particles> targetReachEffect;

    FIELDS(MapTaskBarManager, UIForm, taskBarButton, bar, lockBarText, lockRigform, Opened, taskCompleteText, clockBar,
           taskTargetImage, targetFlyObject, flyText, targetReachEffect)
};
