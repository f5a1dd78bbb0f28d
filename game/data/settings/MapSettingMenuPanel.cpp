/*
 * Runs the settings panel opened from the map: switches, links, account, name, picture and support
 * mail. Opening binds the buttons to handlers, and showing fills in the player and the account
 * buttons, then may start a guide to saving progress. Most handlers write straight to the player's
 * data and pass the change on to the service concerned. A picture changed elsewhere comes back
 * through an event, which loads it here as well.
 */
#include "game/data/settings/MapSettingMenuPanel.h"

#include "engine/core/Trimmed.h"
#include "engine/device/Device.h"
#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/account/ConnectAccountPanel.h"
#include "game/data/account/SignInPanel.h"
#include "game/data/cloud/NotificationComponent.h"
#include "game/data/settings/ChangeMusicPanel.h"
#include "game/data/settings/Contact.h"
#include "game/data/settings/HeadPortraitPanel.h"
#include "game/data/settings/LanguageMenu.h"
#include "game/data/settings/PlayerSwitches.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/guides/CommonGuideMenu.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/RestorePanel.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"
#include "game/ui/screens/LoadingMenu.h"
#include "game/ui/screens/SureQuitPanel.h"
#include "services/consent/Consent.h"

FORM(MapSettingMenuPanel)

namespace {

PlayerDataComponent& Player()
{
    return GameManager::PlayerData();
}

// Makes a tap handler that opens the given form. It captures nothing, so it doesn't depend on this
// panel.
template <class Form> Action Open()
{
    return [] { GameManager::UI().ShowUIForm<Form>(); };
}

} // namespace

void MapSettingMenuPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&MapSettingMenuPanel::CommonEventCallBack);
    SetBtnEvent();
    SetVersion();
    HeadPortraitRedPoint_Obj->SetActive(Player().IsShowHeadPortraitRedPoint());
}

void MapSettingMenuPanel::OnShow()
{
    SetPlayer();
    RefreshLogin();
    constexpr float Arrived = 0.5f;
    BG_Btn->WaitUntilSeen(Arrived);          // the gear may be tapped twice
    After(Arrived, [this] { ShowGuide(); }); // it lifts a button, which must have its full size and place by then
}

void MapSettingMenuPanel::OnRelease()
{
    // Ends the login guide's process on release, whether or not ShowGuide opened a guide.
    GameManager::Process().EndProcess(ProcessType::ShowLoginGuide);
}

void MapSettingMenuPanel::SetVersion()
{
    Version_Text->SetText("v " + Device::Get().facts.appVersion);
}

// --- Buttons

void MapSettingMenuPanel::SetBtnEvent()
{
    BindSwitches();
    BindAccount();
    BG_Btn->OnInit([this] { OnClose(); });
    Service_Btn->OnInit([] { Device::Get().OpenUrl(Contact::WebPage("TermsOfUse.html")); });
    Policy_Btn->OnInit([] { Device::Get().OpenUrl(Contact::WebPage("PrivacyPolicy.html")); });
    PrivacyOptionsBtn->OnInit([this] { OnPrivacyOptionsButtonClick(); });
    // The button appears only where privacy options are required; the same test runs again after
    // the form has been answered.
    PrivacyOptionsBtn->SetActive(Consent::Get().ArePrivacyOptionsRequired());
    Quit_Btn->OnInit(Open<SureQuitPanel>());
    Language_Btn->OnInit(Open<LanguageMenu>());
    ChangeMusic_Btn->OnInit(Open<ChangeMusicPanel>());
    ChangeHeadPortrait_Btn->OnInit([this] { HeadPortraitEvent(); });
    ChangeName_Btn->OnInit([this] { PlayerName_Input->Focus(); });
    Email_Btn->OnInit(EmailEvent);
    Restore_Btn->OnInit(RestoreEvent);
}

void MapSettingMenuPanel::BindSwitches()
{
    PlayerSwitches::Bind(*Music_Btn, *Audio_Btn, *Shake_Btn, *Hint_Btn);
    Notification_Btn->SetStatus(!Player().NotificationForbidden());
    AnviloUtility::SetBtnEvent(*Notification_Btn, [this] {
        // The stored flag says forbidden while the button shows allowed, so the two are opposites.
        // If notifications are allowed now, forbids becomes true, the service shuts down and the
        // button turns off.
        const bool forbids = !Player().NotificationForbidden();
        Player().SetNotificationForbidden(forbids);
        if (forbids)
            GameManager::Notification().Shutdown();
        else
            GameManager::Notification().Init();
        Notification_Btn->ShowStatusChangeAnim(!forbids, false);
    });
    Kid_Btn->SetStatus(Player().KidMode());
    AnviloUtility::SetBtnEvent(*Kid_Btn, [this] { OnKidButtonClick(); });
}

void MapSettingMenuPanel::OnKidButtonClick()
{
    // This is the new state, the opposite of the stored one. Player data, ads and button must all
    // get the same value.
    const bool isForKids = !Player().KidMode();
    Player().SetKidMode(isForKids);
    GameManager::Ads().SetChildDirectedTreatment(isForKids);
    Kid_Btn->ShowStatusChangeAnim(isForKids, false);
}

void MapSettingMenuPanel::RestoreEvent()
{
    // The first function starts the restore and hands over the answer callback; the second
    // receives the result and passes it to RestorePanel as its data.
    LoadingMenu::ShowUntilAnswer(
        [](const LoadingMenu::Answer& answer) { GameManager::Purchase().OnRestorePurchaseButtonClick(answer); },
        [](bool isSucceed) { GameManager::UI().ShowUIForm<RestorePanel>(nullptr, nullptr, isSucceed); });
}

void MapSettingMenuPanel::OnPrivacyOptionsButtonClick()
{
    auto logStatus = [] { Log::Info("ConsentStatus: " + ToText(Consent::Get().Status())); };
    // Forgets the earlier answer first, because the call below shows a form only if one is
    // required. With the old answer kept, a tap could show nothing.
    Consent::Get().Reset();
    Log::Info("Showing privacy options form.");
    logStatus();
    // The answer may come after the panel has gone, so the callback is tied to the panel's life.
    Consent::Get().LoadAndShowFormIfRequired(WhileAlive(this, [this, logStatus](const std::string& error) {
        PrivacyOptionsBtn->SetActive(Consent::Get().ArePrivacyOptionsRequired());
        // A failure is logged and hinted to the player, but saving and the status log still
        // follow.
        if (!error.empty()) {
            Log::Error("ConsentForm Showing Failed: " + error);
            UIExtension::ShowWeakHint("PersonRank.Please check your internet connection", Vec3());
        }
        PlayerPrefsPro::Save(); // a kill must not bring back the answer before
        logStatus();
    }));
}

// --- The player

void MapSettingMenuPanel::SetPlayer()
{
    SetHeadPortrait();
    SetNameInputText();
    PlayerName_Input->SetLimit(12);
    // SetPlayer runs on every show, so the old handler must go first. Otherwise, after three
    // shows, one entered name would call ChangeName three times.
    PlayerName_Input->Finished.Clear();
    PlayerName_Input->Finished.Add([this](const std::string& name) { ChangeName(name); });
}

void MapSettingMenuPanel::SetHeadPortrait()
{
    const int index = Player().HeadPortrait();
    // Skips the load when this picture is already on the panel, as SetPlayer asks again on every
    // show.
    if (index == loadedHeadPortrait)
        return;
    LoadHeadPortraitAsync(index, [this, index](Sprite picture) {
        loadedHeadPortrait = index; // not before: a panel that is closed at once gets no picture
        Player_Image->SetSprite(std::move(picture));
    });
}

void MapSettingMenuPanel::SetNameInputText()
{
    // With no stored name the field is left as it is.
    if (const std::string name = Player().PlayerName(); !name.empty())
        PlayerName_Input->SetText(name, false);
}

void MapSettingMenuPanel::ChangeName(const std::string& name)
{
    // An empty name or one of blanks is refused: the stored name goes back into the field, and
    // neither the player's data nor the objective changes.
    if (Trimmed(name).empty())
        return SetNameInputText();
    // Marks that the player has chosen a name; later changes find the mark already set.
    if (!Player().RecordSetPlayerName())
        Player().SetRecordSetPlayerName();
    Player().SetPlayerName(name);
    GameManager::Objective().ChangeObjectiveProgress(ObjectiveType::Set_Name, 1);
}

void MapSettingMenuPanel::HeadPortraitEvent()
{
    GameManager::UI().ShowUIForm<HeadPortraitPanel>();
    HeadPortraitRedPoint_Obj->SetActive(false);
    // Opening the pictures is enough to clear the red point, even if none is chosen. The stored
    // flag keeps it hidden when OnInit reads it next time.
    Player().SetIsShowHeadPortraitRedPoint(false);
}

void MapSettingMenuPanel::CommonEventCallBack(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::ChangeHeadPortrait)
        SetHeadPortrait();
}

// --- The account

void MapSettingMenuPanel::BindAccount()
{
    SaveData_Btn->OnInit([] {
        // Whoever finds this button without help needs no guide, so the flag that ShowGuide checks
        // is set here too.
        Player().SetIsHaveShowSaveDataGuide(true);
        if (GameManager::UI().IsShown("CommonGuideMenu")) // it has led here
            PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
        GameManager::UI().ShowUIForm<SignInPanel>();
    });
    for (DelayButton* account : {&*FacebookSignOut_Btn, &*GoogleSignOut_Btn, &*AppleSignOut_Btn})
        account->OnInit(Open<ConnectAccountPanel>());
}

void MapSettingMenuPanel::RefreshLogin()
{
    // The user ID decides whether someone is signed in, and the provider only picks the button. At
    // most one of the four shows: without an ID the save button, otherwise the provider's own, and
    // none for a provider outside these three.
    const bool isSignedIn = !Player().UserID().empty();
    const LoginType provider = Player().LoginSdkName();
    SaveData_Btn->SetActive(!isSignedIn);
    FacebookSignOut_Btn->SetActive(isSignedIn && provider == LoginType::Facebook);
    GoogleSignOut_Btn->SetActive(isSignedIn && provider == LoginType::Google);
    AppleSignOut_Btn->SetActive(isSignedIn && provider == LoginType::Apple);
}

// Whoever has come far without an account is told once how to keep it all.
void MapSettingMenuPanel::ShowGuide()
{
    constexpr int FarEnough = 21;
    // Level 21 is still too early and 22 is the first that qualifies. The panel must also still be
    // on screen, since this runs after a delay.
    if (!IsActiveInTree() || Player().NowLevel() <= FarEnough || Player().LoginSdkName() != LoginType::None ||
        Player().IsHaveShowSaveDataGuide())
        return;
    // The panel may close before the guide form is ready, so it is held by a Ref and checked
    // again; if it has gone, the guide closes at once.
    GameManager::UI().ShowUIForm<CommonGuideMenu>([panel = Ref<MapSettingMenuPanel>(this)](UIForm& form) {
        auto& guide = static_cast<CommonGuideMenu&>(form);
        if (!panel || !panel->IsActiveInTree())
            return guide.OnClose();
        DelayButton& save = *panel->SaveData_Btn;
        // Set only now that the guide can really be shown, so a panel closed too early doesn't use
        // up the one time.
        Player().SetIsHaveShowSaveDataGuide(true);
        save.SetInteractable(true);
        guide.SetText("Setting.Tap here to save your data!");
        guide.tipBox->SetOkButton(false);
        guide.Lift(save);
        // The guide is tied to the same button that it lifts, so tapping save both ends it and
        // leads to signing in.
        guide.EndWith(save);
        guide.SpeakBeside(save);
        // The arrow gets two points straight above the button, 0.12 and 0.17 up, and points down
        // at it.
        guide.ShowGuideArrow(save.WorldPosition() + Vec3(0, 0.12f), save.WorldPosition() + Vec3(0, 0.17f),
                             PromptBoxShowDirection::Down);
    });
}

// --- Support

void MapSettingMenuPanel::EmailEvent()
{
    const DeviceFacts& device = Device::Get().facts;
    // The blank lines at the start leave the player room to write above the device facts.
    const std::string content =
        "\n\n\n\nThe following information is valuable for us to analyze and solve your issues.Please keep it.\n "
        "Plinket!Game Version:" +
        device.appVersion + "\nPlayerId:" + Player().UserID() + "\nDevice info:" + device.model +
        "Desktop\nOS info:" + device.operatingSystem + "\nCPU info:" + device.processor +
        "\nGPU info:" + device.graphics + "\nLanguage info:" + ToText(GameManager::Localization().Language()) + "\n";
    // Subject and body must be escaped before SendEmail, which joins them as they are. A line
    // break, for example, becomes "%0A", and a stray "&" can't cut the body short.
    SendEmail(Contact::SupportAddress(), Contact::MyEscapeURL("Plinket! Support Request"),
              Contact::MyEscapeURL(content));
}

void MapSettingMenuPanel::SendEmail(const std::string& address, const std::string& subject, const std::string& content)
{
    Device::Get().OpenUrl("mailto:" + address + "?subject=" + subject + "&body=" + content);
}
