#pragma once

#include "game/ui/PopupMenuForm.h"

// What came of looking for earlier purchases. Opened with whether the store could be asked.
class RestorePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override; // thanks whoever got something back

private:
    Ref<SceneObject> successObj;
    Ref<SceneObject> nullObj;
    Ref<SceneObject> failObj;
    bool isFound = false;

    FIELDS(RestorePanel, PopupMenuForm, successObj, nullObj, failObj)
};
