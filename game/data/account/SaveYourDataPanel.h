#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// Whether to log out. What was reached stays on the device.
class SaveYourDataPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    static void LogOut();

    Ref<DelayButton> Yes_Btn;
    Ref<DelayButton> No_Btn;
    Ref<LocalizedText> LogOutType_Text;

    FIELDS(SaveYourDataPanel, PopupMenuForm, Yes_Btn, No_Btn, LogOutType_Text)
};
