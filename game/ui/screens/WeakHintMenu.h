#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/ui/SimpleForm.h"

// A few words that pop up, rise and fade: why something does not work just now. UIExtension::ShowWeakHint opens it.
class WeakHintMenu : public SimpleForm {
public:
    // Places are counted from the lower middle of the screen.
    void SetHintText(const std::string& content, Vec2 startPos, const std::vector<std::string>& args = {});
    void DisableBg() { rawImage->SetEnabled(false); }

    void OnInit(const Value& userData) override { rawImage->SetEnabled(true); }
    void OnShow() override;
    void OnHide() override { flight.Kill(); }

private:
    Ref<SceneObject> root;
    Ref<Text> weakHintText;
    Ref<Image> rawImage;
    Vec2 newStartPos;
    Tween flight;

    FIELDS(WeakHintMenu, SimpleForm, root, weakHintText, rawImage)
};
