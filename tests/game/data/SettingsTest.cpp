/*
 * Plays the settings panel as a player would and checks what becomes of the choices in the
 * player's data, the preferences and the cloud. Play runs a script of steps parted by semicolons,
 * such as tap, type, wait, until and gone, and the checks stand between the scripts. The fixture
 * opens MapSettingMenuPanel, so the tests begin with it on screen. Replies sets whether a service
 * answers well, fails or stays silent, and it keeps that mood for the steps that follow. Account
 * tests sign in, change the level and delete the CloudSave preference where the game has to ask
 * again which garden to keep.
 */
#include "engine/ui/InputField.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/cloud/NotificationComponent.h"
#include "game/data/settings/MapSettingMenuPanel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/UICommonController.h"
#include "services/Replies.h"
#include "services/accounts/Accounts.h"
#include "services/consent/Consent.h"
#include "services/documents/DocumentStore.h"
#include "services/notifications/LocalNotifications.h"
#include "tests/GameUnderTest.h"
#include "tests/LeftOnDisk.h"

#include <gmock/gmock.h>

namespace {

using testing::HasSubstr;

class SettingsTest : public GameUnderTest {
protected:
    SettingsTest()
    {
        GameManager::Firebase().InitFirebaseApp();
        Wait(0.1f);
        GameManager::UI().ShowUIForm<MapSettingMenuPanel>();
        Play("until MapSettingMenuPanel");
        log.Said();
    }

    static bool IsOpen(const std::string& form) { return GameManager::UI().IsShown(form); }
    void SignIn(const std::string& name)
    {
        // Ends only when the panel and the loading menu are gone, since the next tap of a test
        // would otherwise meet them.
        Play("tap SaveData_Btn; tap Google_Btn; tap Name_Input; type " + name + "; tap Create_Btn");
        Play("tap Continue_Btn; gone SuccessSaveDataPanel; gone LoadingMenu");
    }
    std::string LevelInCloud()
    {
        std::string level = "none";
        // The answer comes through the callback, which writes into the local variable, so the wait
        // below has to outlast it. Without a document the result stays "none".
        DocumentStore::Get().Fetch("AllUsers/" + player.UserID() + "/Data/AllModel", [&](bool, const auto& found) {
            if (found)
                level = CloudToText(found->at("LevelModel.Level"));
        });
        Wait(0.1f);
        return level;
    }

    PlayerDataComponent& player = GameManager::PlayerData();
};

TEST_F(SettingsTest, switches_change_what_they_say)
{
    Play("tap Music_Btn; tap Audio_Btn; tap Shake_Btn; tap Hint_Btn; tap Notification_Btn; tap Kid_Btn");
    EXPECT_TRUE(player.MusicMuted() && player.AudioMuted() && player.ShakeMuted() && player.HintMuted());
    EXPECT_TRUE(player.NotificationForbidden() && player.KidMode());
    Play("tap Music_Btn");
    EXPECT_FALSE(player.MusicMuted());
}

TEST_F(SettingsTest, reminders_come_from_the_moment_in_which_they_are_switched_on)
{
    player.SetNotificationForbidden(true);
    GameManager::Notification().Init(); // the game begins without them
    Play("tap Notification_Btn");
    // Reminders are expected in the schedule once the game loses focus. Init ran while they were
    // forbidden, so this shows that switching them on later is enough.
    Device::Get().FocusChanged(false);
    EXPECT_FALSE(LocalNotifications::Get().Scheduled().empty());
}

TEST_F(SettingsTest, a_tap_beside_them_closes_them_but_not_the_second_one_on_their_button)
{
    // A point outside the panel, on the button that opens it. Both taps hit the same place, so
    // only the time since opening decides: the first counts as a stray second tap, and the one
    // half a second later closes the panel.
    constexpr Vec2 Gear{246, 457};
    Finger::Tap(Gear);
    Wait(0.5f);
    EXPECT_TRUE(IsOpen("MapSettingMenuPanel"));
    Finger::Tap(Gear);
    Wait(0.5f);
    EXPECT_FALSE(IsOpen("MapSettingMenuPanel"));
}

TEST_F(SettingsTest, a_name_is_kept_unless_it_is_empty)
{
    InputField& field = *GameManager::UI().GetUIForm<MapSettingMenuPanel>()->GetBelow<InputField>(true);
    const std::string madeUp = player.PlayerName();
    // An empty name gives way to the made-up one and does not count as a name the player has set.
    field.SetText("");
    field.Finished("");
    EXPECT_EQ(field.GetText(), madeUp);
    EXPECT_FALSE(player.RecordSetPlayerName());
    Play("tap ChangeName_Btn; wait 0.2; type 🐶🌷Grandma Pip the Great"); // no font has these two
    field.Leave();
    // The pictures are dropped and 21 characters remain, of which 12 are kept: "Grandma Pip " with
    // its last space. As size() counts bytes, a picture left in the name would show here.
    EXPECT_EQ(player.PlayerName().size(), 12u);
    EXPECT_TRUE(player.RecordSetPlayerName());
}

TEST_F(SettingsTest, pickers_show_at_once_what_was_chosen)
{
    player.SetHeadPortrait(3);
    Play("tap ChangeHeadPortrait_Btn; tap HeadPortrait_Parent/5/Toggle; tap HeadPortraitPanel/Close_Btn");
    EXPECT_EQ(player.HeadPortrait(), 5);
    Play("tap ChangeMusic_Btn; tap Music_Parent/3/Toggle; tap ChangeMusicPanel/Close_Btn");
    EXPECT_EQ(player.Music(), 3);
    Play("tap Language_Btn; tap German/Toggle; tap LanguageMenu/Close_Btn; gone LanguageMenu");
    EXPECT_EQ(GameManager::Localization().Language(), Language::German);
    EXPECT_EQ(player.Language(), "German");
    Play("tap Music_Btn"); // what lay below is as alive as before
    EXPECT_TRUE(player.MusicMuted());
}

TEST_F(SettingsTest, an_answer_about_ads_is_kept_until_there_is_another)
{
    const auto answer = [this] { return engine.preferences.GetText(Consent::PurposesKey).value_or("none"); };
    engine.preferences.Set(Consent::PurposesKey, "0000000000");
    GameManager::UI().HideUIForm<MapSettingMenuPanel>();
    GameManager::UI().ShowUIForm<MapSettingMenuPanel>();
    // Offline, failing and silent are three ways for the form not to arrive, and the stored answer
    // has to outlive all of them.
    Play("offline; tap PrivacyOptionsBtn; wait 1");
    EXPECT_EQ(answer(), "0000000000");
    Replies::Get().SetMood("consent", Replies::Mood::Fails);
    Play("online; tap PrivacyOptionsBtn; wait 1");
    EXPECT_EQ(answer(), "0000000000") << "the line was lost on the way";
    Replies::Get().SetMood("consent", Replies::Mood::Silent);
    Play("tap PrivacyOptionsBtn; wait 1");
    EXPECT_TRUE(Consent::Get().ArePrivacyOptionsRequired()) << "they can be changed later";
    Replies::Get().SetMood("consent", Replies::Mood::Well);
    log.Said();
    Play("tap PrivacyOptionsBtn; tap Agree_Btn; wait 1");
    EXPECT_EQ(answer(), "1111111111");
    // Reads the preferences from disk, where the new answer must already be without a pause or
    // save by the test.
    EXPECT_EQ(LeftOnDisk(saves.path).GetText(Consent::PurposesKey), answer()) << "the game was killed";
}

TEST_F(SettingsTest, support_gets_a_mail_that_tells_about_the_device)
{
    std::string mail;
    Device::Get().UrlOpened.Add([&](const std::string& url) { mail = url; });
    Play("tap Email_Btn; wait 0.2");
    EXPECT_THAT(mail, HasSubstr("mailto:"));
    EXPECT_THAT(mail, HasSubstr("?subject=Plinket%21%20Support%20Request&body=%0A%0A%0A%0AThe%20following"));
    EXPECT_THAT(mail, HasSubstr("Game%20Version%3A" + Device::Get().facts.appVersion));
    // Mail programs take a plus sign in such a link literally, so spaces have to be written as
    // %20.
    EXPECT_EQ(mail.find('+'), std::string::npos);
}

TEST_F(SettingsTest, an_account_keeps_progress_and_lets_the_player_choose)
{
    SignIn("Amara");
    player.SetNowLevel(7);
    Play("tap GoogleSignOut_Btn; tap GameSync_Btn; wait 0.5; gone LoadingMenu");
    EXPECT_EQ(LevelInCloud(), "7");
    Play("tap ConnectAccountPanel/Quit_Btn; tap Yes_Btn; wait 0.5");
    EXPECT_EQ(player.UserID(), "");
    // Played without an account, so device and cloud now hold different levels, 30 and 7, and the
    // next sign-in has to ask.
    player.SetNowLevel(30);

    Play("tap SaveData_Btn; tap Google_Btn; tap ProfileRow/Btns; tap Continue_Btn; until SyncAccountDataPanel; back");
    EXPECT_TRUE(IsOpen("SyncAccountDataPanel")) << "there is no way out but a choice";
    const auto& facts = GameManager::UI().GetUIForm("SyncAccountDataPanel")->GetBelow<UICommonController>()->Texts;
    EXPECT_EQ(facts.at(0)->GetText(), "30");
    EXPECT_EQ(facts.at(1)->GetText(), "1000") << "coins";
    for (size_t i = 1; i < facts.size(); ++i) // as their pictures stand: level, coins, stars, time
        EXPECT_LT(facts[i]->WorldPosition().y, facts[i - 1]->WorldPosition().y) << i;
    // The choice replaces 30 with 7 on the device. The cloud must still say 7, so the level given
    // up was not uploaded.
    Play("wait 1; tap Cloud/Btns; wait 1; gone LoadingMenu");
    EXPECT_EQ(player.NowLevel(), 7);
    EXPECT_EQ(LevelInCloud(), "7");
}

TEST_F(SettingsTest, whoever_logs_out_finds_the_last_levels_again_after_others_have_played)
{
    SignIn("Amara");
    player.SetNowLevel(7);
    // GameSync_Btn is not tapped here, so level 7 has to reach the cloud without the player asking
    // for it.
    Play("tap GoogleSignOut_Btn; tap ConnectAccountPanel/Quit_Btn; tap Yes_Btn; wait 0.5");
    player.SetNowLevel(30);
    const std::string comeBack =
        "tap SaveData_Btn; tap Google_Btn; tap ProfileRow/Btns; tap Continue_Btn; until SyncAccountDataPanel; wait 1";
    Play(comeBack + "; away; tap SyncAccountDataPanel/Quit_Btn; gone SyncAccountDataPanel; wait 0.5");
    EXPECT_EQ(player.UserID(), "") << "whoever has tapped a wrong profile can go, and both gardens stay";
    EXPECT_EQ(player.NowLevel(), 30);
    // The second visit still finds 7 in the cloud: leaving without a choice must not have put the
    // 30 there.
    Play(comeBack + "; tap Cloud/Btns; wait 1; gone LoadingMenu");
    EXPECT_EQ(player.NowLevel(), 7);
}

TEST_F(SettingsTest, whoever_logs_out_where_two_gardens_are_compared_finds_no_account_behind_it)
{
    SignIn("Amara");
    player.SetNowLevel(7);
    Play("tap GoogleSignOut_Btn; tap GameSync_Btn; until WeakHintMenu; gone WeakHintMenu");
    // Without this key the next sync asks for a choice instead of simply finishing, as it did a
    // moment ago.
    PlayerPrefsPro::DeleteKey("CloudSave"); // another phone has saved meanwhile
    Play("tap GameSync_Btn; until SyncAccountDataPanel; wait 1; tap SyncAccountDataPanel/Quit_Btn; wait 0.5");
    Play("tap SaveData_Btn; until SignInPanel");
}

TEST_F(SettingsTest, whoever_saves_after_a_sign_in_that_broke_off_hears_how_it_went)
{
    Play("tap SaveData_Btn; tap Google_Btn; tap Name_Input; type Amara; tap Create_Btn; until SuccessSaveDataPanel");
    // Set while the success panel is still open, so the service already fails when Continue_Btn is
    // tapped.
    Replies::Get().SetMood("documents", Replies::Mood::Fails);
    Play("tap Continue_Btn; gone LoadingMenu; tap GoogleSignOut_Btn; tap GameSync_Btn; until NetworkLostPanel");
    log.Said();
    Replies::Get().SetMood("documents", Replies::Mood::Silent);
    Play("tap Claim_Btn; gone NetworkLostPanel; tap GameSync_Btn; wait 1");
    // A second into the silence the loading menu still covers the screen; the next step waits
    // until the game gives up and says so.
    EXPECT_TRUE(IsOpen("LoadingMenu")) << "who has gone on meanwhile would hear of it in a level";
    Play("until NetworkLostPanel; gone LoadingMenu");
    Replies::Get().SetMood("documents", Replies::Mood::Well);
    Play("tap Claim_Btn; gone NetworkLostPanel; tap GameSync_Btn; until WeakHintMenu");
    EXPECT_EQ(LevelInCloud(), "1");
}

TEST_F(SettingsTest, a_guide_leads_to_the_account_once)
{
    player.SetNowLevel(22);
    auto open = [] {
        GameManager::UI().HideUIForm<MapSettingMenuPanel>();
        GameManager::UI().ShowUIForm<MapSettingMenuPanel>();
    };
    open();
    Play("until CommonGuideMenu; wait 0.5; tap SaveData_Btn; until SignInPanel; tap SignInPanel/Close_Btn; wait 0.5");
    EXPECT_TRUE(PlayerBehaviorModel::Instance().HasShownHelpFirstGuide());
    const auto& panel = *GameManager::UI().GetUIForm<MapSettingMenuPanel>();
    EXPECT_EQ(panel.FindBelow("SaveData_Btn")->Scale().x, 1) << "it was lifted while the panel still grew";
    // Opened a second time at the same level, the panel must not bring the guide back, as the
    // model has noted it.
    open();
    Play("wait 1");
    EXPECT_FALSE(IsOpen("CommonGuideMenu"));
}

TEST_F(SettingsTest, whoever_has_not_chosen_a_garden_is_asked_on_the_map)
{
    SignIn("Amara");
    // Writes past the game into the cloud, as another phone would, so the account holds level 50
    // while this device goes on to 7.
    DocumentStore::Get().Merge("AllUsers/" + player.UserID() + "/Data/AllModel",
                               {{"LevelModel.Level", 50}, {"SaveData.TimeStamp", 2000000000}}, nullptr);
    player.SetNowLevel(7);
    PlayerPrefsPro::DeleteKey("CloudSave"); // the game was closed before the choice
    game.Start();
    Play("until SyncAccountDataPanel");
    EXPECT_EQ(GameManager::Process().CurrentProcessName(), "SyncServiceDataToLocal");
    Play("tap Cloud/Btns; wait 1");
    EXPECT_EQ(player.NowLevel(), 7) << "that tap was meant for the map";
    // After a second the panel takes a tap. Choosing the device leaves no process waiting and
    // replaces the 50 in the cloud with 7.
    Play("tap Device/Btns; wait 1");
    EXPECT_EQ(GameManager::Process().Count(), 0);
    EXPECT_EQ(LevelInCloud(), "7");
}

TEST_F(SettingsTest, what_follows_on_the_map_is_for_the_garden_that_was_chosen)
{
    SignIn("Amara");
    DocumentStore::Get().Merge("AllUsers/" + player.UserID() + "/Data/AllModel",
                               {{"LevelModel.Level", 50}, {"SaveData.TimeStamp", 2000000000}}, nullptr);
    player.SetNowLevel(7);
    PlayerPrefsPro::DeleteKey("CloudSave");
    // Starts at 0, a level neither garden has, so a step that never ran fails the check as well.
    int level = 0;
    const auto look = [&] {
        level = player.NowLevel();
        // Ends its own process, so that the queue does not stay at this step.
        GameManager::Process().EndProcess("Look");
    };
    const Registration next = ArrivalStep::All.Add(1000, "Look", ArrivalStep{.play = look, .afterStart = 10000.5});
    game.Start();
    Play("until SyncAccountDataPanel; wait 1; tap Cloud/Btns; wait 1");
    EXPECT_EQ(level, 50);
}

TEST_F(SettingsTest, a_silent_cloud_holds_nobody_up_on_the_map)
{
    SignIn("Amara");
    // Makes the map turn to the cloud at the next start; six seconds of silence must then be
    // enough for the step to be given up.
    PlayerPrefsPro::DeleteKey("CloudSave");
    Replies::Get().SetMood("documents", Replies::Mood::Silent);
    game.Start();
    ProcessComponent& process = GameManager::Process();
    EXPECT_TRUE(WaitUntil([&] { return process.CurrentProcessName() == "SyncServiceDataToLocal"; }));
    Wait(6);
    EXPECT_FALSE(process.IsContainProcess(ProcessType::SyncServiceDataToLocal));
}

TEST_F(SettingsTest, a_silent_cloud_lets_those_go_who_have_just_signed_in)
{
    // Spells out what SignIn does, because the service has to fall silent between the success
    // panel and Continue_Btn.
    Play("tap SaveData_Btn; tap Google_Btn; until LocalProfilePanel; tap Name_Input; type Amara; tap Create_Btn");
    Play("until SuccessSaveDataPanel; wait 0.5");
    Replies::Get().SetMood("documents", Replies::Mood::Silent);
    Play("tap Continue_Btn; wait 6; gone SuccessSaveDataPanel; gone LoadingMenu");
}

TEST_F(SettingsTest, whoever_chooses_nobody_is_not_signed_in)
{
    Play("tap SaveData_Btn; tap Google_Btn; until LocalProfilePanel; back; until FailSaveDataPanel; tap Play_Btn");
    // The choice of profiles must open again, so backing out of the first attempt may leave
    // nothing pending.
    Play("gone FailSaveDataPanel; gone LoadingMenu; tap Google_Btn; until LocalProfilePanel");
}

TEST_F(SettingsTest, an_account_is_deleted_wholly_or_not_at_all)
{
    SignIn("Amara");
    player.SetNowLevel(7);
    PlayerPrefsPro::SaveImmediate();
    // The save comes first so that the copy holds level 7 too and there is something to delete.
    PlayerPrefsPro::KeepCopy(); // as each day has one
    Replies::Get().SetMood("documents", Replies::Mood::Silent);
    Play("tap GoogleSignOut_Btn; tap DeleteAccount_Btn; tap DeleteAccountPanel/Continue_Btn");
    Play("tap Claim_InputField; type Confirm; tap Ok_Btn; tap DeleteAccountContinuePanel/Continue_Btn; wait 0.3");
    EXPECT_FALSE(GameManager::UI().IsShown("LoadingMenu")) << "one more tap for the question before";
    Play("wait 0.4; tap DeleteAccountContinuePanel/Continue_Btn");
    Play("wait 15; until DeleteAccountFailPanel"); // nobody waits for ever
    Replies::Get().SetMood("documents", Replies::Mood::Fails);
    Play("tap Retry_Btn; gone LoadingMenu; until DeleteAccountFailPanel");
    log.Said();
    // Neither silence nor failure may touch the progress or end the game; that is left to the next
    // try, which gets its answer.
    EXPECT_EQ(player.NowLevel(), 7);
    EXPECT_FALSE(Device::Get().IsQuitting());
    Replies::Get().SetMood("documents", Replies::Mood::Well);
    Play("tap Retry_Btn; wait 0.5");
    EXPECT_TRUE(Device::Get().IsQuitting());
    // A change after the deletion must not bring the record back to the disk, and the copy made
    // above has to be gone too, since it held level 7.
    player.SetNowLevel(8); // whatever is still noted as the game ends
    PlayerPrefsPro::SaveImmediate();
    EXPECT_FALSE(LeftOnDisk(saves.path).Has(LevelModel::PrefName()));
    EXPECT_FALSE(std::filesystem::exists(saves.path + "/preferences.db.copy"));
}

} // namespace
