/*
 * Checks toggles, sliders and input fields that are built from layout text, partly by calls and
 * partly by presses that go through the pointer. Each test makes its objects, fetches the control
 * from them and then compares its value with what its child objects show. Listeners are added
 * after the building, so they hear nothing of the state a control starts with.
 */
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "tests/engine/ui/InterfaceTest.h"

namespace {

using ControlsTest = InterfaceTest;

} // namespace

TEST_F(ControlsTest, one_toggle_of_a_group_is_on)
{
    SceneObject& made = Make(R"(<ToggleGroup>
        <Toggle name="a" with="Image" isOn="true" size="100 100" at="-100 0"><Object name="On"/></Toggle>
        <Toggle name="b" with="Image" isOn="true" size="100 100" at="100 0"><Object name="On"/></Toggle>
    </ToggleGroup>)");
    Toggle& a = *made.Find("a")->Get<Toggle>();
    Toggle& b = *made.Find("b")->Get<Toggle>();
    std::string told;
    a.Changed.Add([&](bool on) { told += on ? "a on, " : "a off, "; });
    b.Changed.Add([&](bool on) { told += on ? "b on, " : "b off, "; });
    // Both toggles ask to be on. The group keeps the first and turns b off, together with its
    // child On.
    EXPECT_EQ(made.Get<ToggleGroup>()->Chosen(), &a);
    EXPECT_FALSE(b.Find("On")->IsActive());

    // b spans 50 to 150, so both taps hit it. The first turns a off before b goes on, and the
    // second adds nothing to told.
    Tap(At(100, 0));
    Tap(At(100, 0)); // one must stay on
    EXPECT_EQ(told, "a off, b on, ");
    EXPECT_TRUE(b.Find("On")->IsActive());

    // When the chosen toggle goes, the group is left without one: a is not turned on in its place.
    b.Destroy();
    EXPECT_EQ(made.Get<ToggleGroup>()->Chosen(), nullptr);
}

TEST_F(ControlsTest, a_slider_shows_and_follows_its_value)
{
    Slider& slider =
        *Make(R"(<Slider with="Image" size="220 40" to="10" value="25" isWhole="true" isInteractable="true">
        <Image name="Fill" stretch="10"/><Object name="Handle" size="20 20"/>
    </Slider>)")
             .Get<Slider>();
    // 25 lies above the upper end of the range and is cut to 10.
    EXPECT_EQ(slider.Value(), 10);
    slider.SetValue(5);
    // The fill keeps 10 units from each side, so it is 200 by 20 when full, and 5 of 10 makes it
    // 100 wide.
    EXPECT_EQ(slider.Find("Fill")->Size(), (Vec2{100, 20}));
    EXPECT_EQ(slider.Find("Handle")->LocalPosition(), Vec3(0, 0));

    // The track runs from -100 to 100, so 42 is (42 + 100) / 200 = 0.71 of it, or 7.1, which
    // isWhole rounds to 7. Beyond its end the value stays at 10.
    Press(At(42, 0));
    EXPECT_EQ(slider.Value(), 7);
    Move(At(500, 0));
    EXPECT_EQ(slider.Value(), 10);
    Release(At(500, 0));
}

// Rows of lists are copies of one that may be in use.
TEST_F(ControlsTest, the_copy_of_a_slider_can_be_as_full)
{
    Slider& slider =
        *Make(R"(<Slider size="220 40" value="0.1"><Image name="Fill" stretch="10"/></Slider>)").Get<Slider>();
    // The fill is only 20 wide when it is copied. The copy must still know the full 200, not take
    // the 20 it was copied with for full.
    SceneObject& copy = slider.Clone();
    copy.Get<Slider>()->SetValue(1);
    EXPECT_EQ(copy.Find("Fill")->Size(), (Vec2{200, 20}));
}

TEST_F(ControlsTest, a_slider_that_was_set_in_its_sleep_can_be_as_full)
{
    SceneObject& bar =
        Make(R"(<Slider size="220 40" value="0.5" active="false"><Image name="Fill" stretch="10"/></Slider>)");
    // The value changes while the slider is inactive. The full width must not be taken from a fill
    // that is already narrowed to a tenth.
    bar.Get<Slider>()->SetValue(0.1f);
    bar.SetActive(true);
    bar.Get<Slider>()->SetValue(1);
    EXPECT_EQ(bar.Find("Fill")->Size(), (Vec2{200, 20}));
}

TEST_F(ControlsTest, text_is_edited_by_whole_characters)
{
    InputField& field = *Make(R"(<InputField with="Image" size="400 80"/>)").Get<InputField>();
    std::string finished;
    field.Finished.Add([&](const std::string& text) { finished = text; });
    field.SetLimit(4);
    Tap({0, 0});
    ASSERT_EQ(InputField::Focused(), &field);

    // The line break becomes a space, and the limit of 4 cuts off "def".
    field.TakeText("ab\ncdef");
    EXPECT_EQ(field.GetText(), "ab c");
    field.TakeKey(EditKey::Backspace);
    field.TakeKey(EditKey::Backspace);
    field.TakeText("e\u0301👍🏽"); // a letter with its accent and a hand with its colour: two characters
    EXPECT_EQ(field.GetText(), "abe\u0301👍🏽");
    // The caret steps over the whole hand, so Backspace removes the letter together with its
    // accent. Home and Delete then take the "a".
    field.TakeKey(EditKey::Left);
    field.TakeKey(EditKey::Backspace);
    field.TakeKey(EditKey::Home);
    field.TakeKey(EditKey::Delete);
    EXPECT_EQ(field.GetText(), "b👍🏽");

    // The field reaches only 40 units up, so this tap lands outside it, which takes the focus away
    // and raises Finished.
    Tap(At(0, 300));
    EXPECT_FALSE(field.HasFocus());
    EXPECT_EQ(finished, "b👍🏽");
}

TEST_F(ControlsTest, a_number_that_is_typed_takes_the_place_of_the_old_one)
{
    InputField& field =
        *Make(R"(<InputField with="Image" text="12" startsAnew="true" size="400 80"/>)").Get<InputField>();
    field.Focus();
    // With startsAnew the first text after the focus replaces "12", and the next is appended.
    field.TakeText("3");
    field.TakeText("5");
    EXPECT_EQ(field.GetText(), "35");
    field.Leave();
    field.Focus();
    // Moving the caret first keeps the old text: "4" goes in between "3" and "5".
    field.TakeKey(EditKey::Left);
    field.TakeText("4");
    EXPECT_EQ(field.GetText(), "345");
}
