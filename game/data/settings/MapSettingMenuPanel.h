/*
 * Holds the widgets of a settings popup and declares the steps that set them up, fill them and
 * answer their buttons. The three overrides are the entry points that PopupMenuForm gives it, and
 * the private methods stand behind them. A widget appears in two places, as a Ref member and by
 * name in the FIELDS list at the end. RestoreEvent, EmailEvent and SendEmail are static, so they
 * work without the state of a panel.
 */
#pragma once

#include "engine/ui/InputField.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/SwitchButton.h"

// The settings: switches, the player's name and picture, and the ways to language, songs, account, support and out.
// What the player changes here is saved at once.
class MapSettingMenuPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnRelease() override;

private:
    void SetBtnEvent();
    void BindSwitches();
    void BindAccount();
    void SetVersion();
    void SetPlayer();
    void SetHeadPortrait();
    void SetNameInputText();
    void ChangeName(const std::string& name);
    void RefreshLogin();
    void ShowGuide();
    void CommonEventCallBack(const CommonEventArgs& e);

    void HeadPortraitEvent();
    void OnKidButtonClick();
    void OnPrivacyOptionsButtonClick();
    static void RestoreEvent();
    static void EmailEvent();
    // Address, subject and content all come from the caller, because a static method has no
    // widgets or player name of a panel to read.
    static void SendEmail(const std::string& address, const std::string& subject, const std::string& content);

    Ref<SwitchButton> Music_Btn;
    Ref<SwitchButton> Audio_Btn;
    Ref<SwitchButton> Shake_Btn;
    Ref<SwitchButton> Notification_Btn;
    Ref<SwitchButton> Hint_Btn;
    Ref<SwitchButton> Kid_Btn;
    Ref<DelayButton> Service_Btn;
    Ref<DelayButton> Policy_Btn;
    Ref<DelayButton> PrivacyOptionsBtn;
    Ref<DelayButton> BG_Btn;
    Ref<DelayButton> Quit_Btn;
    Ref<DelayButton> Language_Btn;
    Ref<DelayButton> ChangeMusic_Btn;
    Ref<DelayButton> ChangeHeadPortrait_Btn;
    Ref<DelayButton> ChangeName_Btn;
    Ref<DelayButton> Email_Btn;
    Ref<DelayButton> SaveData_Btn;
    Ref<DelayButton> FacebookSignOut_Btn;
    Ref<DelayButton> GoogleSignOut_Btn;
    Ref<DelayButton> AppleSignOut_Btn;
    Ref<InputField> PlayerName_Input;
    Ref<Image> Player_Image;
    Ref<SceneObject> HeadPortraitRedPoint_Obj;
    Ref<DelayButton> Restore_Btn;
    Ref<Text> Version_Text;
    // Starts at -1 and is left out of FIELDS, unlike the widgets: it is a plain number that the
    // running panel keeps for itself.
    int loadedHeadPortrait = -1;

    FIELDS(MapSettingMenuPanel, PopupMenuForm, Music_Btn, Audio_Btn, Shake_Btn, Notification_Btn, Hint_Btn, Kid_Btn,
           Service_Btn, Policy_Btn, PrivacyOptionsBtn, BG_Btn, Quit_Btn, Language_Btn, ChangeMusic_Btn,
           ChangeHeadPortrait_Btn, ChangeName_Btn, Email_Btn, SaveData_Btn, FacebookSignOut_Btn, GoogleSignOut_Btn,
           AppleSignOut_Btn, PlayerName_Input, Player_Image, HeadPortraitRedPoint_Obj, Restore_Btn, Version_Text)
};
