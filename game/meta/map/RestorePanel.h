#pragma once

#include "game/ui/PopupMenuForm.h"

// What came of looking for earlier purchases. Opened with whether the store could be asked.
class RestorePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<SceneObject> successObj;
    Ref<SceneObject> nullObj;
    Ref<SceneObject> failObj;

    FIELDS(RestorePanel, PopupMenuForm, successObj, nullObj, failObj)
};
