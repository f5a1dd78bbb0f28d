/*
 * Declares a popup that takes over the init, reset, show and close steps of PopupMenuForm, and
 * holds a routine, a close button and the description areas together with the levels that belong
 * to them.
 */
#pragma once

#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/ElementDescribeArea.h"

// Explains the boosters, and from which level on the player has them.
class BoostDescriptionMenuManager : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnReset() override;
    void OnShow(UIFormAction showSuccessAction, const Value& userData) override;
    void OnClose() override;

private:
    Routine Describe();

    Ref<DelayButton> Close_Btn;
    std::vector<Ref<ElementDescribeArea>> describeObjects;
    std::vector<int> levels{7, 7, 11};

    FIELDS(BoostDescriptionMenuManager, PopupMenuForm, Close_Btn, describeObjects)
};
