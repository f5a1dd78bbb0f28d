#pragma once

#include "engine/scene/Component.h"

class Toggle;

// Lets at most one of the toggles below it be on: the tabs of a screen, the choice of a language.
class ToggleGroup : public Component {
public:
    Toggle* Chosen() const;

private:
    friend class Toggle;
    void Join(Toggle& toggle);
    void Leave(Toggle& toggle);
    void Choose(Toggle& chosen, bool tells);

    std::vector<Ref<Toggle>> toggles;
    bool mayBeNone = false;

    FIELDS(ToggleGroup, Component, mayBeNone)
};
