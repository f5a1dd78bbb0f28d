#pragma once

#include "engine/scene/Component.h"

#include <string>

// Bends the text of its object like a rainbow: for a headline with nothing beside it. Words whose letters join or stand
// above each other stay straight.
class Arch : public Component {
protected:
    void WhenCreated() override;

private:
    static bool CanBend(const std::string& text);

    float height = 60; // of the middle over the ends, were the text as wide as its object

    FIELDS(Arch, Component, height)
};
