#pragma once

#include "engine/text/Text.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// No wheat is left: a level brings some, and so does the sack that the farm sells.
class FarmSudokuPlayLevelPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;

private:
    void OnPlayMainLevel();
    void OnBuyClick();
    void OnBuySuccess();

    Ref<DelayButton> okButton;
    Ref<DelayButton> buyButton;
    Ref<Text> buyPriceText;
    Ref<SceneObject> Contents;
    Ref<ClockBar> clockBar;

    FIELDS(FarmSudokuPlayLevelPanel, PopupMenuForm, okButton, buyButton, buyPriceText, Contents, clockBar)
};
