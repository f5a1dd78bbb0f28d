/*
 * Checks dragging, flicking and scrolling by code on a list of buttons. The content is 1000 units
 * high and the window 400, which leaves 600 to scroll: the content's local y is 200 at the top and
 * 800 at the bottom. Presses go through the pointer, so the same finger may click a row or move
 * the list, and clicked tells which rows were hit.
 */
#include "engine/ui/ScrollView.h"
#include "engine/ui/Button.h"
#include "tests/engine/ui/InterfaceTest.h"

namespace {

// Ten rows of 100 units seen through a window of 400.
class ScrollViewTest : public InterfaceTest {
protected:
    ScrollViewTest()
    {
        std::string rows;
        for (int i = 0; i < 10; ++i)
            rows += R"(<Button name=")" + std::to_string(i) + R"(" with="Image" size="400 100"/>)";
        view = Make(R"(<ScrollView with="Image ClipArea" size="400 400">
            <ColumnGroup name="Content" size="400 0" anchor="top" pivot="0.5 1" fitsHeight="true">)" +
                    rows + "</ColumnGroup></ScrollView>")
                   .Get<ScrollView>();
        for (Button* button : view->GetAllBelow<Button>())
            button->Clicked.Add([this, button] { clicked += button->Name(); });
        // The column starts with height 0 and gets its 1000 units only when this frame rebuilds
        // the layout.
        Frame();
    }

    void Swipe(Vec2 from, Vec2 step, int frames)
    {
        // The finger moves one step per frame and lifts while still at speed, so the list keeps a
        // velocity. A step of 30 in 0.02 seconds is 1500 units a second.
        Press(from);
        for (int i = 1; i <= frames; ++i)
            Move(from + step * static_cast<float>(i));
        Release(from + step * static_cast<float>(frames));
    }

    // Normalized positions count from the bottom, so this turns them round: 0 is the top and 1 the
    // bottom.
    float Scrolled() const { return 1 - view->NormalizedPosition().y; }

    Ref<ScrollView> view;
    std::string clicked;
};

} // namespace

TEST_F(ScrollViewTest, a_drag_scrolls_and_does_not_click)
{
    Tap(At(0, 150));
    EXPECT_EQ(clicked, "0");

    Press(At(0, 150));
    // These 20 units only make it a drag. The list then follows the 110 from 170 to 280.
    Move(At(0, 170));
    Move(At(0, 280));
    EXPECT_TRUE(view->IsDragged());
    EXPECT_NEAR(Scrolled(), 110 / 600.0f, 0.001f); // counted from where the drag was recognised
    // The finger rests before it lifts, so the list does not run on, and the next tap is a click
    // and not a stop.
    Frame(0.3f);
    Release(At(0, 280));
    Frame();
    EXPECT_EQ(clicked, "0");
    // The list has moved by 110, so this point is 50 + 110 = 160 below the top of the content, in
    // row 1.
    Tap(At(0, 150));
    EXPECT_EQ(clicked, "01");
}

TEST_F(ScrollViewTest, a_flick_runs_on_and_comes_to_rest_inside)
{
    Swipe(At(0, -150), At(0, 30), 6);
    float let = Scrolled();
    Frame(0.1f);
    EXPECT_GT(Scrolled(), let);

    Swipe(At(0, 150), At(0, -60), 12); // far beyond the top
    float beyond = view->GetContent().LocalPosition().y;
    EXPECT_LT(beyond, 200);
    // A hundred frames of 0.02 seconds give it two seconds to spring back.
    for (int i = 0; i < 100; ++i)
        Frame();
    EXPECT_FLOAT_EQ(view->GetContent().LocalPosition().y, 200);
    EXPECT_EQ(view->Velocity(), Vec2());

    unsigned changes = Scene::Changes();
    Frame();
    EXPECT_EQ(Scene::Changes(), changes);
}

TEST_F(ScrollViewTest, a_tap_that_stops_it_means_no_row)
{
    Swipe(At(0, -150), At(0, 30), 6);
    // The list is still running, so this tap only stops it. The second one finds it at rest and
    // clicks.
    Tap(At(0, 0));
    EXPECT_EQ(clicked, "");
    EXPECT_EQ(view->Velocity(), Vec2());
    Tap(At(0, 0));
    EXPECT_NE(clicked, "");
}

TEST_F(ScrollViewTest, code_scrolls_too)
{
    view->SetNormalizedPosition({0, 0});
    EXPECT_FLOAT_EQ(view->GetContent().LocalPosition().y, 800);

    // Row 4 begins 400 below the top, while the window shows 600 to 1000. The list goes back just
    // until the row's upper edge is visible: 200 + 400 = 600.
    view->ShowChild(view->GetContent().Child(4));
    EXPECT_FLOAT_EQ(view->GetContent().LocalPosition().y, 600);

    // Disabled axes do not hold back scrolling by code.
    view->SetEnabledAxes(false, false); // as long as a guide scrolls
    view->ScrollTo({0, 1}, 0.1f);
    Frame(0.2f);
    EXPECT_FLOAT_EQ(Scrolled(), 0);

    for (int i = 2; i < 10; ++i) // what is left fits
        view->GetContent().Child(i).SetActive(false);
    Frame();
    // Two rows of 100 are shorter than the window, and such a list counts as being at its top.
    EXPECT_EQ(view->NormalizedPosition(), (Vec2{0, 1}));
}
