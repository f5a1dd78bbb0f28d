#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Button.h"

#include <vector>

// Shows one of several words; a tap brings up all of them to choose from.
class Dropdown : public Button {
public:
    Event<int> Changed;
    int Value() const { return value; }
    void SetValue(int newValue, bool tells = true);
    void Click() override;

protected:
    void WhenCreated() override;

private:
    int value = 0;
    Ref<Text> Caption;
    Ref<SceneObject> Options; // the buttons in it, each with a text

    FIELDS(Dropdown, Button, value, Caption, Options)
};
