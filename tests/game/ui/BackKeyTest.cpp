/*
 * Small traced forms stand in for the game's screens, and the back key is pressed with different
 * ones open. The fixture registers their layouts under the names and groups that the key's
 * handling tells apart. Each test shows some of them, presses the key through Back and compares
 * the names still on the screen. Where the manner of leaving matters, the calls that the forms
 * noted are compared too.
 */
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/DelayButton.h"
#include "tests/GameUnderTest.h"
#include "tests/game/ui/TracedForm.h"

// Takes the back key itself and only notes it, so a trace of "Back" alone shows that the key
// arrived and closed nothing.
class ScreenOfItsOwn : public TracedForm, public ICustomOnEscapeBtnClicked {
public:
    void OnEscapeBtnClicked() override { Note("Back"); }

    FIELDS(ScreenOfItsOwn, TracedForm)
};
FORM(ScreenOfItsOwn)

namespace {

class BackKeyTest : public GameUnderTest {
protected:
    BackKeyTest()
    {
        Add("LoadingMenu", "GeneralUI");
        Add("TopSureQuitPanel", "GeneralUI");
        Add("GameSettingPanel", "PopupUI");
        Add("PlinketPanel", "CenterUI", true);
        Add("Lesson", "GuideUI");
        Add("Popup1", "PopupUI");
        Add("Popup2", "PopupUI", true);
        Add("Screen", "CenterUI");
        Wait(0.1f);
    }

    // Also remembers the name, because Back reports only forms that were added here.
    void Add(const std::string& name, const std::string& group, bool isGuide = false)
    {
        AddLayout(name, "<TracedForm size=\"400\" UIType=\"" + group + "\" IsGuide=\"" + (isGuide ? "true" : "false") +
                            "\"/>");
        forms.push_back(name);
    }

    void Show(const std::string& name)
    {
        GameManager::UI().ShowUIForm(name);
        Wait(0.2f);
    }

    // What is on the screen after the back key was pressed.
    std::string Back()
    {
        // Calls the handler directly and gives it 0.2 seconds to open or close something. The
        // names come in the order in which they were added, not in the order in which they lie on
        // each other.
        BackKeyHandler::HandleBack();
        Wait(0.2f);
        std::string shown;
        for (const std::string& name : forms)
            if (GameManager::UI().IsShown(name))
                shown += (shown.empty() ? "" : " ") + name;
        return shown;
    }

    std::vector<std::string> forms;
};

} // namespace

TEST_F(BackKeyTest, closes_the_uppermost_thing_and_then_asks_whether_to_quit)
{
    Show("Screen");
    Show("Popup1");
    Show("Lesson");
    EXPECT_EQ(Back(), "Lesson Popup1 Screen"); // a lesson is not left
    GameManager::UI().HideUIForm("Lesson");
    Show("LoadingMenu");
    // The loading screen holds the key back as the lesson did: the popup below stays open as well.
    EXPECT_EQ(Back(), "LoadingMenu Popup1 Screen");
    GameManager::UI().HideUIForm("LoadingMenu");
    EXPECT_EQ(Back(), "Screen");
    EXPECT_EQ(Back(), "");
    // With nothing left to close, the key brings up the question, and the next press takes that
    // away again.
    EXPECT_EQ(Back(), "TopSureQuitPanel");
    EXPECT_EQ(Back(), "");
}

TEST_F(BackKeyTest, does_not_look_past_what_is_about_to_open)
{
    Show("Screen");
    // Not Show, which would wait: the popup must still be on its way when the key is pressed. The
    // press is then spent without closing the screen below.
    GameManager::UI().ShowUIForm("Popup1");
    EXPECT_EQ(Back(), "Popup1 Screen");
}

TEST_F(BackKeyTest, leaves_a_form_as_its_close_button_does)
{
    AddLayout("Popup1", R"(<TracedForm UIType="PopupUI"><CloseButton/></TracedForm>)");
    // The second lambda has braces of its own so that the list takes its type from the first
    // element alone. Two different types side by side would not compile.
    for (const auto& leave : {std::function<void()>([this] { Back(); }), {[this] { Play("tap CloseButton"); }}}) {
        Show("Popup1");
        // Reading the trace empties it, so what opening the form has noted is not compared below.
        TracedForm::Trace();
        leave();
        Wait(0.2f);
        EXPECT_EQ(TracedForm::Trace(), "Close Cover Pause Reset Hide Release");
    }
}

TEST_F(BackKeyTest, leaves_a_tap_just_before_its_answer)
{
    AddLayout("Popup1",
              R"(<TracedForm UIType="PopupUI"><DelayButton name="Play" with="Image" size="100"/></TracedForm>)");
    Show("Popup1");
    // The button answers a little after its click. The first press falls into that gap and is
    // dropped; the 0.2 seconds in Back let the answer come, and the second press closes the popup.
    GameManager::UI().GetUIForm("Popup1")->GetBelow<DelayButton>()->Click();
    EXPECT_EQ(Back(), "Popup1");
    EXPECT_EQ(Back(), "");
}

TEST_F(BackKeyTest, is_for_the_screen_below_a_hint_and_not_for_the_popup_below_that_screen)
{
    AddLayout("ScreenOfItsOwn", R"(<ScreenOfItsOwn UIType="GeneralUI" size="400"/>)");
    Add("Hint", "GeneralUI");
    for (const char* name : {"Popup1", "ScreenOfItsOwn", "Hint"})
        Show(name);
    TracedForm::Trace();
    // ScreenOfItsOwn is open too but is not named, since it was laid out without Add.
    EXPECT_EQ(Back(), "Popup1 Hint");
    EXPECT_EQ(TracedForm::Trace(), "Back");
    Show("Lesson");
    TracedForm::Trace();
    Back();
    EXPECT_EQ(TracedForm::Trace(), "") << "a lesson lies over it";
}

TEST_F(BackKeyTest, opens_the_settings_during_a_level)
{
    Show("PlinketPanel");
    // The level's panel is not closed: the first press puts the settings over it, and the second
    // takes only those away.
    EXPECT_EQ(Back(), "GameSettingPanel PlinketPanel");
    EXPECT_EQ(Back(), "PlinketPanel");
}

TEST_F(BackKeyTest, leaves_rewards_and_guiding_popups_to_their_features)
{
    std::string asked;
    Show("Popup2");
    EXPECT_EQ(Back(), "Popup2");
    // Until somebody answers for guiding popups, the key leaves them as they are. From here on the
    // popup is handed to this answer, which notes its name.
    Registration guide = BackKeyHandler::LeaveGuidePopup.Answer([&](UIForm& popup) { asked += popup.UIFormName(); });
    Back();
    // This returns true, which ends the matter: the popup's own answer is not asked a second time.
    Registration rewards = BackKeyHandler::AdvanceRewards.Answer([&] { return !(asked += " rewards").empty(); });
    Back();
    // While the rewards are not loaded the press asks neither of the two, so the text stays at one
    // name and one "rewards".
    Registration loading = BackKeyHandler::AreRewardsLoaded.Answer([] { return false; });
    Back();
    EXPECT_EQ(asked, "Popup2 rewards");

    // A failing answer must not swallow the key: the question about quitting still comes, over the
    // popup.
    loading = BackKeyHandler::AreRewardsLoaded.Answer([]() -> bool { throw std::runtime_error("no rewards"); });
    EXPECT_EQ(Back(), "TopSureQuitPanel Popup2");
}
