/*
 * Checks how an object's rectangle follows from its anchors, pivot, position and size, and what
 * becomes of it when its parent or its place among its siblings changes. The tests set the numbers
 * through the setters and compare corners in world space, or read back the local numbers where
 * these must survive exactly. No frame is run: a new size or parent has to show at the next
 * question.
 */
#include "tests/FrameRunner.h"

namespace {

class PlacedTest : public FrameRunner {
protected:
    static void ExpectNear(Vec2 a, Vec2 b, const std::string& what)
    {
        EXPECT_NEAR(a.x, b.x, 1e-3) << what;
        EXPECT_NEAR(a.y, b.y, 1e-3) << what;
    }
};

} // namespace

// In a parent of 200 by 100 whose pivot lies at its lower left corner.
TEST_F(PlacedTest, rectangles_follow_their_anchors)
{
    struct Case {
        Vec2 anchorMin, anchorMax, pivot, position, sizeDelta;
        Vec2 lowerLeft, upperRight;
    };
    // In the last row the anchors span 50 to 150 of the 200, so the width is 100 + 0. The pivot
    // sits in the middle of that span at 100, moved by 3 to 103, which gives 53 to 153. At the
    // bottom both anchors are 0, so the height is the 30 of sizeDelta alone.
    const Case cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {20, 10}, {90, 45}, {110, 55}},
        {{1, 1}, {1, 1}, {1, 1}, {-5, -5}, {20, 10}, {175, 85}, {195, 95}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {-20, -10}, {10, 5}, {190, 95}},
        {{0, 0}, {1, 1}, {0, 0}, {10, 5}, {-20, -10}, {10, 5}, {190, 95}},
        {{0.25f, 0}, {0.75f, 0}, {0.5f, 0}, {3, 0}, {0, 30}, {53, 0}, {153, 30}},
    };
    SceneObject& parent = Add("parent");
    parent.SetPivot({0, 0});
    SceneObject& child = parent.AddChild("child");
    for (const Case& c : cases) {
        // The child gets its numbers while the parent has another size, so the corners are right
        // only if they follow the later SetSize.
        parent.SetSize({50, 50}); // whatever came before
        child.SetAnchors(c.anchorMin, c.anchorMax);
        child.SetPivot(c.pivot);
        child.SetPosition(c.position);
        child.SetSizeDelta(c.sizeDelta);
        parent.SetSize({200, 100});
        EXPECT_EQ(child.WorldCorners()[0], c.lowerLeft);
        EXPECT_EQ(child.WorldCorners()[2], c.upperRight);
        EXPECT_EQ(child.Size(), c.upperRight - c.lowerLeft);

        // Offsets run from the anchors to the two corners, so the size is the span of the anchors
        // less 1 + 3 and 2 + 4. In the first row the span is nothing and the size becomes (-4,
        // -6): it is not cut off at zero.
        child.SetOffsets({1, 2}, {-3, -4});
        Vec2 anchorsSize = (c.anchorMax - c.anchorMin) * Vec2{200, 100};
        EXPECT_EQ(child.Size(), anchorsSize - (Vec2{4, 6}));
        EXPECT_EQ(child.WorldCorners()[0], c.anchorMin * (Vec2{200, 100}) + (Vec2{1, 2}));
    }
}

TEST_F(PlacedTest, another_parent_changes_nothing_that_is_seen)
{
    struct Turn {
        const char* name;
        Vec3 rotation, scale;
    };
    // In each row x and y are scaled by the same amount apart from the sign. A turned child is
    // therefore never skewed, and some rotation and scale can always show it unchanged under the
    // new parent.
    const Turn turns[] = {
        {"plain", {}, {1, 1, 1}},
        {"canvas", {}, {1 / 960.0f, 1 / 960.0f, 1}},
        {"turned", {0, 0, 200}, {2, 2, 1}},
        {"mirrored", {0, 0, 30}, {-1, 1, 1}},
        {"flipped", {0, 180, 30}, {1, 1, 1}},
    };
    for (const Turn& from : turns)
        for (const Turn& to : turns)
            for (const Turn& own : turns) {
                SceneObject& oldParent = Add("from");
                SceneObject& newParent = Add("to");
                for (auto [parent, turn] : {std::pair(&oldParent, &from), std::pair(&newParent, &to)}) {
                    parent->SetPosition({10, 20});
                    parent->SetSize({300, 200});
                    parent->SetRotation(turn->rotation);
                    parent->SetScale(turn->scale);
                }
                SceneObject& object = oldParent.AddChild("object");
                object.SetRotation(own.rotation);
                object.SetScale(own.scale);
                object.SetAnchors({0, 0}, {1, 0.5f});
                // The anchors span 300 by 100 of the parent, so this size is kept as a difference
                // of (-230, -50), which must also hold under the new parent.
                object.SetSize({70, 50});
                SceneObject& below = object.AddChild("below");
                below.SetPosition({3, 4});
                // Copies, taken before SetParent works out new local numbers.
                const std::array<Vec2, 4> before = object.WorldCorners();
                const Vec3 belowBefore = below.WorldPosition();

                object.SetParent(&newParent);
                const std::string what = std::string(own.name) + " from " + from.name + " to " + to.name;
                for (size_t i = 0; i < before.size(); ++i)
                    ExpectNear(object.WorldCorners()[i], before[i], what);
                ExpectNear(below.WorldPosition().XY(), belowBefore.XY(), what);
            }
}

TEST_F(PlacedTest, another_parent_leaves_plain_numbers_plain)
{
    SceneObject& canvas = Add("canvas");
    canvas.SetScale(1 / 960.0f);
    SceneObject& growing = canvas.AddChild("growing");
    SceneObject& coin = canvas.AddChild("coin");
    coin.SetScale(Vec3(-1, 1, 1));
    // Two full turns look like none, and a mirrored x could also be told as a turn with a mirrored
    // y. The numbers must come back as they were set, not merely as something that looks the same.
    coin.SetRotation(-720);
    coin.SetParent(&scene.Root());
    coin.SetParent(&canvas);
    EXPECT_EQ(coin.Scale(), Vec3(-1, 1, 1));
    EXPECT_EQ(coin.Rotation().z, -720);
    growing.SetScale(0); // nothing can be seen in it; what arrives keeps its scale for later
    coin.SetParent(&growing);
    EXPECT_EQ(coin.Scale(), Vec3(-1, 1, 1));
    coin.SetScale(0); // nor what comes from nothing
    coin.SetParent(&canvas);
    EXPECT_EQ(coin.Scale(), Vec3(0, 0, 0));
    EXPECT_EQ(coin.Rotation().z, -720);
}

TEST_F(PlacedTest, siblings_are_drawn_in_their_order)
{
    SceneObject& parent = Add("parent");
    for (const char* name : {"a", "b", "c", "d"})
        parent.AddChild(name);
    auto order = [&parent] {
        std::string names;
        for (const SceneObject* child : parent.Children())
            names += child->Name();
        return names;
    };
    parent.Find("a")->SetAsLastSibling();
    EXPECT_EQ(order(), "bcda");
    parent.Find("d")->SetSiblingIndex(0);
    EXPECT_EQ(order(), "dbca");
    // An index beyond the end means the last place.
    parent.Find("b")->SetSiblingIndex(99);
    EXPECT_EQ(order(), "dcab");
    parent.Find("c")->SetParent(&parent); // it is there already
    EXPECT_EQ(order(), "dcab");
    // An object cannot go below its own child, as the tree would then run in a circle.
    EXPECT_THROW(parent.SetParent(parent.Find("a")), std::logic_error);
}
