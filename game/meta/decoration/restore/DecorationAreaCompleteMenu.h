#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/ui/PopupMenuForm.h"

// The party for a place that is all restored. A tap ends it, and brings the chest.
class DecorationAreaCompleteMenu : public PopupMenuForm {
public:
    static void Open(); // unless there is something in its way; then it comes with the next return to the map

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;
    void OnRelease() override;

private:
    Routine Celebrate();
    void ShowFireworks(bool areShown);

    Ref<DelayButton> bgButton;
    Ref<SceneObject> TapToContinueRoot;
    Ref<Image> areaCompleteRoundImage;
    std::vector<Ref<Puppet>> rigformGraphics;
    Ref<Text> wellDoneText;
    Ref<SceneObject> completeRoundImageBackEffect;
    OptionalRef<SceneObject> fireCrackEffect;
    OptionalRef<SceneObject> fireCrackEffect2;

    FIELDS(DecorationAreaCompleteMenu, PopupMenuForm, bgButton, TapToContinueRoot, areaCompleteRoundImage,
           rigformGraphics, wellDoneText, completeRoundImageBackEffect, fireCrackEffect, fireCrackEffect2)
};
