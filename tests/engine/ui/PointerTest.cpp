/*
 * Checks which button gets a tap when things overlap, are clipped or masked, and how a button
 * behaves when its press ends in an unusual way. MakeButtons lets each button append its name to
 * clicked, and TapAndTell empties that string, taps and returns what was added, so an empty answer
 * means that no button was clicked.
 */
#include "engine/ui/Button.h"
#include "engine/ui/HoleMask.h"
#include "tests/engine/ui/InterfaceTest.h"

namespace {

class PointerTest : public InterfaceTest {
protected:
    SceneObject& MakeButtons(std::string_view layout)
    {
        SceneObject& made = Make(layout);
        // The made object itself is included, so a layout that is a single button reports as "Made
        // ".
        for (Button* button : made.GetAllBelow<Button>(true))
            button->Clicked.Add([this, button] { clicked += button->Name() + " "; });
        return made;
    }

    std::string TapAndTell(Vec2 world)
    {
        clicked.clear();
        Tap(world);
        return clicked;
    }

    std::string clicked;
};

} // namespace

TEST_F(PointerTest, whoever_polls_sees_the_shortest_tap)
{
    // All three events arrive before the first frame. Each frame takes just one of them, so a tap
    // shorter than a frame is still seen as down and then up.
    pointer.Press({10, 10});
    pointer.Release({10, 10});
    pointer.Press({10, 10});
    std::string seen;
    for (int i = 0; i < 5; ++i) {
        Frame();
        // WentDown is asked before IsDown, so that the frame of the press reads "down" and not
        // "held".
        seen += pointer.WentDown() ? "down " : pointer.WentUp() ? "up " : pointer.IsDown() ? "held " : "- ";
    }
    EXPECT_EQ(seen, "down up down held held ");
}

TEST_F(PointerTest, what_has_shrunk_to_nothing_is_in_nobodys_way)
{
    // The image comes after the button and would cover it, but at scale 0 it has no area to catch
    // a tap.
    MakeButtons(R"(<Object><Button name="back" with="Image" size="400"/><Image size="400" scale="0"/></Object>)");
    EXPECT_EQ(TapAndTell({0, 0}), "back ");
}

TEST_F(PointerTest, what_is_drawn_last_gets_the_tap)
{
    SceneObject& made = MakeButtons(R"(<Object>
        <Button name="back" with="Image Canvas" Canvas.overridesOrder="false" size="400 400"/>
        <Button name="front" with="Image Group" size="400 400"/>
    </Object>)");
    Canvas& back = *made.Find("back")->Get<Canvas>();
    Button& front = *made.Find("front")->Get<Button>();
    EXPECT_EQ(TapAndTell({0, 0}), "front ");

    // With an order of its own the canvas rises above its later sibling; without one it is drawn
    // in its place among the siblings.
    back.SetOverridesOrder(true);
    back.SetOrder(5);
    EXPECT_EQ(TapAndTell({0, 0}), "back ");

    back.SetActive(false);
    EXPECT_EQ(TapAndTell({0, 0}), "front ");

    back.SetActive(true);
    back.SetOrder(-1);
    front.SetInteractable(false); // still covers what lies behind
    EXPECT_EQ(TapAndTell({0, 0}), "");

    // Unlike a button that is not interactable, a group that takes no taps lets them through to
    // what lies behind.
    front.Get<Group>()->SetTakesTaps(false);
    EXPECT_EQ(TapAndTell({0, 0}), "back ");
}

TEST_F(PointerTest, taps_miss_what_a_clip_area_hides)
{
    MakeButtons(R"(<ClipArea size="200 200"><Button name="row" with="Image" size="400 400"/></ClipArea>)");
    EXPECT_EQ(TapAndTell({0, 0}), "row ");
    // The button reaches to 200 but the window only to 100, so 150 is on the hidden part.
    EXPECT_EQ(TapAndTell(At(150, 0)), "");
}

TEST_F(PointerTest, a_mask_lets_taps_through_its_hole_only)
{
    SceneObject& made = MakeButtons(R"(<Object>
        <Button name="target" with="Image" size="400 400"/>
        <HoleMask size="1080 1920"/>
    </Object>)");
    HoleMask& mask = *made.GetBelow<HoleMask>();
    // Until a hole is opened the mask stops every tap.
    EXPECT_EQ(TapAndTell({0, 0}), "");
    // The size is the full width, so the hole ends 100 units from its middle.
    mask.OpenRectangle({0, 0}, At(200, 200));
    EXPECT_EQ(TapAndTell(At(99, 0)), "target ");
    EXPECT_EQ(TapAndTell(At(101, 0)), "");
    // The circle replaces the rectangle. The point (80, 80) lay inside that, but is about 113
    // units from the middle, outside the radius of 100.
    mask.OpenCircle({0, 0}, At(100, 0).x);
    EXPECT_EQ(TapAndTell(At(80, 80)), "");
}

TEST_F(PointerTest, a_button_springs_back_however_its_press_ends)
{
    Button& button = *MakeButtons(R"(<Button with="Image" size="400 400" scale="0.5"/>)").Get<Button>();
    auto press = [&] {
        Press({0, 0});
        Frame(0.2f);
        // A pressed button shrinks to 0.88 of its own scale, not to a fixed one: 0.5 * 0.88 =
        // 0.44.
        EXPECT_FLOAT_EQ(button.Scale().x, 0.44f);
    };

    press();
    Release({0.5f, 0});
    Frame(0.3f);
    EXPECT_EQ(clicked, "");
    EXPECT_FLOAT_EQ(button.Scale().x, 0.5f);

    press();
    pointer.Cancel();
    // The first frame takes in the cancelled press, and the long one lets the spring back finish.
    Frame();
    Frame(0.3f);
    EXPECT_FLOAT_EQ(button.Scale().x, 0.5f);

    press();
    // No tween may be left to finish here, so the scale must be back at once, without a frame.
    button.SetActive(false);
    EXPECT_FLOAT_EQ(button.Scale().x, 0.5f);
    button.SetActive(true);
    Release({0, 0});
    EXPECT_FLOAT_EQ(button.Scale().x, 0.5f);
}

TEST_F(PointerTest, a_tap_on_the_very_edge_of_a_button_counts)
{
    MakeButtons(R"(<Button with="Image" size="400 400"/>)");
    // At 0.88 of its size the half width goes from 200 to 176, so the finger at 198 is outside
    // when it lifts. The click must still count.
    Press(At(198, 0));
    Frame(0.2f); // it shrinks away from under the finger
    Release(At(198, 0));
    EXPECT_EQ(clicked, "Made ");
}

TEST_F(PointerTest, a_handler_may_destroy_what_was_tapped)
{
    Button& button = *MakeButtons(R"(<Button with="Image" size="400 400"/>)").Get<Button>();
    // This handler runs after the one that notes the name, and destroys the button while its own
    // event is being raised.
    button.Clicked.Add([&] { button.Destroy(); });
    EXPECT_EQ(TapAndTell({0, 0}), "Made ");
    EXPECT_EQ(TapAndTell({0, 0}), "");
}
