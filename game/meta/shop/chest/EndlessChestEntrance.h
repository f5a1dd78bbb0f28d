#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/DelayButton.h"

// The way to the treasure chain on the map, with a dot while something in it costs nothing.
class EndlessChestEntrance : public UIForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Refresh();
    void EndWeek();
    void OnCommonEvent(const CommonEventArgs& e);

    Ref<DelayButton> EnterBtn;
    Ref<::CountdownTimer> CountdownTimer;
    Ref<SceneObject> RedPointObj;

    FIELDS(EndlessChestEntrance, UIForm, EnterBtn, CountdownTimer, RedPointObj)
};
