/*
 * Checks which graphic ends up on top and how much of it is seen, as sibling order, canvases,
 * groups and clip areas decide it. The shapes overlap on purpose, so one pixel tells which of them
 * was drawn last or whether it was cut.
 */
#include "engine/render/Canvas.h"
#include "engine/render/ClipArea.h"
#include "engine/render/Group.h"
#include "tests/engine/render/DrawingTest.h"

class Broken : public Graphic {
protected:
    void FillMesh(Mesh&) override { throw std::runtime_error("it cannot be drawn"); }
    FIELDS(Broken, Graphic)
};

class DrawOrderTest : public DrawingTest {};

TEST_F(DrawOrderTest, a_graphic_that_fails_leaves_the_others_alone)
{
    // Comes before the red image, so the exception is thrown with the red one still to be drawn.
    canvas->AddChild("broken").Add<Broken>();
    Add({-100, -100, 200, 200}, Red);
    Draw();
    EXPECT_EQ(At(0, 0), "#FF0000");
}

TEST_F(DrawOrderTest, later_siblings_cover_earlier_ones_unless_a_canvas_lifts_them)
{
    Image& red = Add({-100, -100, 200, 200}, Red);
    Image& green = Add({-100, -100, 200, 200}, Green);
    Draw();
    EXPECT_EQ(At(0, 0), "#00FF00");
    green.SetAsFirstSibling();
    Draw();
    EXPECT_EQ(At(0, 0), "#FF0000");
    // Green is still the first sibling, so it can come out on top only through the order of its
    // canvas.
    green.Add<Canvas>().SetOrder(1);
    Draw();
    EXPECT_EQ(At(0, 0), "#00FF00");
    red.Add<Canvas>().SetOrder(2);
    Draw();
    EXPECT_EQ(At(0, 0), "#FF0000");
}

TEST_F(DrawOrderTest, what_is_lifted_on_a_ground_stays_with_it)
{
    // Hides the fixture's screen within this test; Draw still uses the fixture's.
    Image& screen = Add({-100, -100, 200, 200}, Red);
    screen.Add<Canvas>().SetOrder(9);
    Canvas& popup = canvas->AddChild("popup").Add<Canvas>();
    popup.SetOrder(10);
    popup.SetGround(true);
    // The order 1 counts within the popup. Counted among all canvases, it would lie below the red
    // one's 9.
    Add({-50, -50, 100, 100}, Green, &popup.ThisObject()).Add<Canvas>().SetOrder(1);
    // A later sibling that overlaps the green one from x -50 to 0, where green's order still wins.
    Add({-100, -100, 100, 200}, Blue, &popup.ThisObject());
    Draw();
    EXPECT_EQ(At(-20, 0), "#00FF00");
    EXPECT_EQ(At(-80, 0), "#0000FF");
    EXPECT_EQ(At(80, 0), "#FF0000");
}

TEST_F(DrawOrderTest, groups_fade_what_is_below_them)
{
    SceneObject& outer = canvas->AddChild("outer");
    SceneObject& inner = outer.AddChild("inner");
    Group& outerGroup = outer.Add<Group>();
    Group& innerGroup = inner.Add<Group>();
    Add({-100, -100, 200, 200}, White.WithAlpha(0.8f), &inner);
    outerGroup.SetAlpha(0.5f);
    innerGroup.SetAlpha(0.5f);
    Draw();
    // 0.8 * 0.5 * 0.5 = 0.2 over black. Without the outer group it is 0.8 * 0.5 = 0.4.
    EXPECT_NEAR(ColorAt({}).r, 0.2f, 0.01f);
    innerGroup.SetIgnoresParents(true);
    Draw();
    EXPECT_NEAR(ColorAt({}).r, 0.4f, 0.01f);
}

TEST_F(DrawOrderTest, clip_areas_cut_what_crosses_their_edge)
{
    SceneObject& outer = canvas->AddChild("outer");
    SceneObject& inner = outer.AddChild("inner");
    outer.SetSize({400, 400});
    inner.SetSize({400, 400});
    inner.SetPosition({200, 0});
    outer.Add<ClipArea>();
    inner.Add<ClipArea>(); // what they share is x from 0 to 200
    Image& wide = Add({-1000, -50, 2000, 100}, Red, &inner);
    Image& turned = Add({-1000, -50, 2000, 100}, Green, &inner);
    // Upright, it is 100 wide around x 200 - 100 = 100 on the canvas, so it covers x 50 to 150 and
    // is cut at y 200 and -200.
    turned.SetRotation(90);
    turned.SetPosition({-100, 0});
    Draw();
    EXPECT_EQ(At(20, 0), "#FF0000");
    EXPECT_EQ(At(180, 0), "#FF0000");
    EXPECT_EQ(At(-20, 0), "#000000");
    EXPECT_EQ(At(220, 0), "#000000");
    EXPECT_EQ(At(100, 180), "#00FF00");
    EXPECT_EQ(At(100, 220), "#000000");
    EXPECT_EQ(DrawCalls(), 1) << "clipping needs no call of its own";

    wide.SetIgnoresClipping(true);
    Draw();
    EXPECT_EQ(At(-20, 0), "#FF0000");
}
