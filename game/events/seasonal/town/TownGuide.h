#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/guides/LiftedControl.h"

#include <optional>

// Ottoline explains a control of the little town, which lies over the dark meanwhile.
class TownGuide : public Component {
public:
    void Explain(const std::string& term, Placed& control);
    void End(); // the control returns to its place

protected:
    void EachFrame() override; // the words go along with the control when a phone is folded

private:
    Ref<SceneObject> guideBoxObj;
    Ref<SceneObject> Speech;
    Ref<SceneObject> upArrowObj;
    Ref<SceneObject> downArrowObj;
    Ref<LocalizedText> guideText;
    std::optional<LiftedControl> lifted;

    FIELDS(TownGuide, Component, guideBoxObj, Speech, upArrowObj, downArrowObj, guideText)
};
