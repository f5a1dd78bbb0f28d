#include "game/ui/widgets/DelayButton.h"
#include "game/framework/PerGame.h"
#include "game/ui/widgets/SwitchButton.h"
#include "tests/engine/ui/InterfaceTest.h"

namespace {

class DelayButtonTest : public InterfaceTest {
protected:
    ~DelayButtonTest() override { GameLife::End(); }

    DelayButton& MakeButton(std::string_view layout = R"(<DelayButton with="Image" size="400 400"/>)")
    {
        DelayButton& button = *Make(layout).GetBelow<DelayButton>();
        button.OnInit([this] { ++answers; });
        return button;
    }

    int answers = 0;
};

} // namespace

TEST_F(DelayButtonTest, two_quick_taps_are_answered_once)
{
    DelayButton& button = MakeButton();
    Press(At(0, 0));
    pointer.Release(Screen(At(0, 0)));
    Frame(0.01f);
    EXPECT_FALSE(button.IsInteractable());
    EXPECT_EQ(answers, 0);
    Tap(At(0, 0));
    Frame(0.03f);
    EXPECT_EQ(answers, 1);
    Frame(0.1f);
    EXPECT_EQ(answers, 1);

    Tap(At(0, 0));
    Frame(0.06f);
    EXPECT_EQ(answers, 2);
}

TEST_F(DelayButtonTest, of_two_buttons_tapped_at_once_the_first_is_meant)
{
    DelayButton& tryAgain = MakeButton();
    DelayButton& home = MakeButton();
    home.OnInit([this] { answers += 10; });
    tryAgain.Click();
    home.Click();
    Frame(0.1f);
    EXPECT_EQ(answers, 1);
    home.Click();
    Frame(0.1f);
    EXPECT_EQ(answers, 11);
}

TEST_F(DelayButtonTest, a_second_tap_is_not_for_what_has_come_up_under_the_finger)
{
    DelayButton& quit = MakeButton();
    Tap(At(0, 0));
    Frame(0.2f);
    quit.Destroy();
    MakeButton().OnInit([this] { answers += 10; });
    Frame();
    for (const int expected : {1, 11}) {
        Tap(At(0, 0));
        Frame(0.3f);
        EXPECT_EQ(answers, expected);
    }
}

TEST_F(DelayButtonTest, a_second_tap_is_not_for_what_comes_up_in_a_long_frame)
{
    DelayButton& quit = MakeButton();
    Tap(At(0, 0));
    Frame(0.1f);
    quit.Destroy();
    MakeButton();
    pointer.Press(Screen(At(0, 0)));
    pointer.Release(Screen(At(0, 0)));
    Frame(0.6f);
    Frame();
    Frame(0.1f);
    EXPECT_EQ(answers, 1);
}

TEST_F(DelayButtonTest, what_takes_no_tap_yet_does_not_give_way_under_the_finger)
{
    DelayButton& quit = MakeButton();
    Tap(At(0, 0));
    Frame(0.1f);
    quit.Destroy();
    DelayButton& tryAgain = MakeButton();
    Frame();
    Press(At(0, 0));
    Frame(0.1f);
    EXPECT_EQ(tryAgain.Scale().x, 1) << "right after another tap";
    Release(At(0, 0));
    Frame(0.4f);
    tryAgain.WaitUntilSeen();
    Press(At(0, 0));
    Frame(0.1f);
    EXPECT_EQ(tryAgain.Scale().x, 1) << "nobody can have seen it";
    Release(At(0, 0));
    EXPECT_EQ(answers, 1);
}

TEST_F(DelayButtonTest, who_comes_for_a_button_that_ignores_a_hurried_finger_is_answered_at_once)
{
    DelayButton& ad = MakeButton();
    Tap(At(400, 0));
    Frame(0.3f);
    for (const char* finger : {"from elsewhere", "that goes on"}) {
        ad.IgnoreHurriedFinger();
        Tap(At(0, 0));
        Frame(0.1f);
        EXPECT_EQ(answers, 1) << finger;
    }
    Tap(At(400, 0));
    Tap(At(0, 0));
    Frame(0.1f);
    EXPECT_EQ(answers, 1) << "of two thumbs in turn";
}

TEST_F(DelayButtonTest, who_has_just_missed_it_can_tap_again_at_once)
{
    Make(R"(<Object size="900 900" with="ScrollView Image"><DelayButton with="Image" size="100 100"/></Object>)");
    canvas->GetAllBelow<DelayButton>().front()->OnInit([this] { ++answers; });
    Tap(At(60, 0));
    Tap(At(40, 0));
    Frame(0.1f);
    EXPECT_EQ(answers, 1);
}

TEST_F(DelayButtonTest, a_tap_is_lost_when_its_screen_is_covered_before_the_answer)
{
    DelayButton& button = MakeButton();
    button.Click();
    button.SetActive(false);
    Frame(0.1f);
    button.SetActive(true);
    EXPECT_EQ(answers, 0);
    button.Click();
    Frame(0.1f);
    EXPECT_EQ(answers, 1);
}

TEST_F(DelayButtonTest, a_tap_is_lost_when_something_else_is_offered_before_the_answer)
{
    DelayButton& button = MakeButton();
    button.Click();
    button.WaitUntilSeen(); // the ad has gone, and now it costs coins
    Frame(0.1f);
    EXPECT_EQ(answers, 0);
    Frame(0.6f);
    button.Click();
    Frame(0.1f);
    EXPECT_EQ(answers, 1);
}

TEST_F(DelayButtonTest, without_a_delay_it_answers_within_the_tap)
{
    MakeButton(R"(<DelayButton with="Image" size="400 400" delayTime="0"/>)").Click();
    EXPECT_EQ(answers, 1);
}

TEST_F(DelayButtonTest, stays_silent_while_disabled_or_not_allowed)
{
    DelayButton& button = MakeButton();
    button.SetInteractable(false);
    Tap(At(0, 0));
    button.SetInteractable(true);
    Registration guide =
        DelayButton::TryAllowClick.Answer([&](const SceneObject& asked) { return &asked != &button.ThisObject(); });
    Tap(At(0, 0));
    EXPECT_TRUE(button.IsInteractable());
    Frame(0.1f);
    EXPECT_EQ(answers, 0);
}

TEST_F(DelayButtonTest, a_reset_forgets_the_tap_that_waits)
{
    DelayButton& button = MakeButton();
    Press(At(0, 0));
    Release(At(0, 0));
    button.OnReset();
    EXPECT_TRUE(button.IsInteractable());
    EXPECT_EQ(button.Scale(), Vec3(1, 1, 1));
    button.OnInit([this] { answers += 10; });
    Frame(0.1f);
    EXPECT_EQ(answers, 0);
}

TEST_F(DelayButtonTest, shows_how_long_it_is_held)
{
    for (auto [animation, scale] : {std::pair{"Small", 0.88f}, {"Big", 1.24f}, {"None", 1.0f}}) {
        DelayButton& button =
            MakeButton(std::string(R"(<DelayButton with="Image" size="400 400" BtnAnimType=")") + animation + R"("/>)");
        Press(At(0, 0));
        Frame(0.2f);
        EXPECT_FLOAT_EQ(button.Scale().x, scale) << animation;
        Release(At(0, 0));
        Frame(0.2f);
        EXPECT_FLOAT_EQ(button.Scale().x, 1) << animation;
        button.Destroy();
        Frame(0.2f); // the next one is not tapped in haste
        ForgetLayouts();
    }
}

TEST_F(DelayButtonTest, is_as_large_as_before_when_its_screen_is_covered_under_the_finger)
{
    DelayButton& button = MakeButton();
    Press(At(0, 0));
    button.SetActive(false);
    Release(At(0, 0));
    Frame(0.2f);
    button.SetActive(true);
    Frame(0.2f);
    EXPECT_FLOAT_EQ(button.Scale().x, 1);
}

TEST_F(DelayButtonTest, a_nameless_button_is_named_after_what_it_belongs_to)
{
    DelayButton& button = MakeButton(R"(<Object><Object name="Shop"><DelayButton name="Button"/></Object></Object>)");
    Frame();
    EXPECT_EQ(button.Name(), "Shop_Button");
}

TEST_F(DelayButtonTest, a_switch_shows_its_state_and_locks_while_the_knob_moves)
{
    SwitchButton& button = *Make(R"(<SwitchButton with="Image" size="200 100">
        <Object name="On"/><Object name="Off"/><Object name="Body" size="10"/>
    </SwitchButton>)")
                                .Get<SwitchButton>();
    button.SetStatus(false, true);
    EXPECT_FLOAT_EQ(button.Find("Body")->LocalPosition().x, -52);
    button.Clicked.Add([&] { button.ShowStatusChangeAnim(!button.IsOn(), true); });
    Tap(At(0, 0));
    EXPECT_TRUE(button.IsOn());
    EXPECT_FALSE(button.IsInteractable());
    Frame(0.3f);
    EXPECT_TRUE(button.IsInteractable());
    EXPECT_FLOAT_EQ(button.Find("Body")->LocalPosition().x, 52);

    button.ShowStatusChangeAnim(false, false);
    EXPECT_TRUE(button.Find("Off")->IsActive());
    EXPECT_FALSE(button.Find("On")->IsActive());
    EXPECT_TRUE(button.IsInteractable());
}
