#pragma once

#include "engine/text/Text.h"
#include "game/ui/SimpleForm.h"

// A few words without a plate that pop up, rise and fade.
class NewWeakHintMenu : public SimpleForm {
public:
    void SetHintText(const std::string& term, Vec3 startPos, const std::vector<std::string>& args = {});

    void OnShow() override { Fly(); }
    void OnHide() override { flight.Kill(); }

private:
    void Fly();

    Ref<SceneObject> root;
    Ref<Text> weakHintText;
    Vec2 newStartPos;
    Tween flight;

    FIELDS(NewWeakHintMenu, SimpleForm, root, weakHintText)
};
