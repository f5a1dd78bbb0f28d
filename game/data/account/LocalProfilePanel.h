#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "game/ui/PopupMenuForm.h"

class UICommonController;
struct Account;

// Who plays on this device: a known profile, or a new one. This is how the built-in accounts let the player choose.
class LocalProfilePanel : public PopupMenuForm {
public:
    static void Open();
    void OnInit(const Value& userData) override;
    void OnHide() override;

private:
    void ShowProfiles();
    void ShowProfile(UICommonController& row, const Account& profile);
    void Choose(const Account& profile);
    void Create();

    Ref<ScrollView> Profiles;
    Ref<InputField> Name_Input;
    Ref<DelayButton> Create_Btn;

    FIELDS(LocalProfilePanel, PopupMenuForm, Profiles, Name_Input, Create_Btn)
};
