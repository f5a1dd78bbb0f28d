#pragma once

#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Announces a new album. Before its season it says how long to wait; then it brings the first pack.
class CardSetStartPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> greenButton;
    Ref<LocalizedText> buttonText;
    Ref<SceneObject> preview;
    Ref<SceneObject> start;
    Ref<ClockBar> clockBar;

    FIELDS(CardSetStartPanel, PopupMenuForm, greenButton, buttonText, preview, start, clockBar)
};
