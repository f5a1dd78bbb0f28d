#pragma once

#include "engine/ui/Button.h"

class ToggleGroup;

// On or off. Shows one child while on and another while off. In a group, switching one on switches the others off.
class Toggle : public Button {
public:
    Event<bool> Changed;
    bool IsOn() const { return isOn; }
    void SetOn(bool on, bool tells = true);
    void Click() override;

protected:
    void WhenCreated() override;
    void WhenDestroyed() override;

private:
    void Show();
    bool isOn = false;
    OptionalRef<SceneObject> On;
    OptionalRef<SceneObject> Off;
    Ref<ToggleGroup> group; // the nearest above

    FIELDS(Toggle, Button, isOn, On, Off)
};
