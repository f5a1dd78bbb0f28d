#pragma once

#include "engine/text/Text.h"
#include "game/ui/SimpleForm.h"

#include <string>
#include <vector>

// A few words that pop up, rise and fade, and take their form with them.
class RisingHint : public SimpleForm {
public:
    void OnHide() override { flight.Kill(); }

protected:
    void SetWords(const std::string& term, const std::vector<std::string>& args);
    void Fly();

    Ref<SceneObject> root;
    Ref<Text> weakHintText;
    Vec2 newStartPos;

private:
    Tween flight;

    FIELDS(RisingHint, SimpleForm, root, weakHintText)
};
