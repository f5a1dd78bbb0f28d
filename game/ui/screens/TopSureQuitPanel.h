#pragma once

#include "game/ui/SimpleForm.h"
#include "game/ui/widgets/DelayButton.h"

// Asks before the back key closes the game. It lies over whatever is open and leaves it as it is.
class TopSureQuitPanel : public SimpleForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    Ref<DelayButton> Quit_Btn;
    Ref<SceneObject> Root_Parent;

    FIELDS(TopSureQuitPanel, SimpleForm, Quit_Btn, Root_Parent)
};
