/*
 * Lets a tile fly and looks at the mesh of the ribbon behind it: how it grows, draws in and stays
 * away. The trail is a child of the same board as the tile, and its mesh changes as frames pass,
 * so Fly moves the tile by one step and then runs a frame.
 */
#include "game/framework/graphics/UITrailRenderer.h"
#include "tests/FrameRunner.h"

namespace {

class UITrailTest : public FrameRunner {
protected:
    // 960 units of the board make 1 in the world; the last test divides by 960 for the same
    // reason.
    UITrailTest() { board.SetScale(1 / 960.0f); }

    UITrailRenderer& Follow(SceneObject& tile)
    {
        UITrailRenderer& trail = board.AddChild("trail").Add<UITrailRenderer>();
        trail.SetTarget(tile);
        return trail;
    }

    void Fly(SceneObject& tile, float distance, int frames)
    {
        for (int i = 0; i < frames; ++i) {
            tile.SetPosition(tile.Position() + Vec2{distance, 0});
            Frame(1 / 60.0f);
        }
    }

    SceneObject& board = Add("board");
    SceneObject& tile = board.AddChild("tile");
};

} // namespace

TEST_F(UITrailTest, a_ribbon_grows_behind_a_flight_and_draws_in_after_it)
{
    UITrailRenderer& trail = Follow(tile);
    Fly(tile, 40, 12);
    const Mesh& mesh = trail.CurrentMesh();
    // Twelve steps of 40 make 480 units, and eight cross-sections of four vertices are the least
    // expected of them.
    ASSERT_GE(mesh.vertices.size(), 4 * 8) << "one cross-section for each place it passed";
    Rect bounds = mesh.Bounds();
    EXPECT_NEAR(bounds.Right(), 0, 0.01f) << "its head is at the tile";
    EXPECT_LT(bounds.x, -250);
    EXPECT_NEAR(bounds.height, 30, 0.5f);
    EXPECT_LT(trail.SiblingIndex(), tile.SiblingIndex());

    trail.StopFollow(0);
    Fly(tile, 40, 15);
    float half = -trail.CurrentMesh().Bounds().x;
    EXPECT_GT(half, 60);
    EXPECT_LT(half, 300);
    Fly(tile, 0, 20);
    EXPECT_TRUE(trail.CurrentMesh().vertices.empty());
}

TEST_F(UITrailTest, what_hardly_moves_has_no_ribbon)
{
    UITrailRenderer& trail = Follow(tile);
    Fly(tile, 0.04f, 10);
    EXPECT_TRUE(trail.CurrentMesh().vertices.empty());
    trail.SetActive(false);
    trail.SetActive(true);
    Fly(tile, 40, 10);
    EXPECT_TRUE(trail.CurrentMesh().vertices.empty()) << "after it was hidden it waits to be started again";
}

TEST_F(UITrailTest, places_close_to_each_other_count_once)
{
    UITrailMesh mesh;
    mesh.Init(30, 5, 6, 1);
    // Ten places within 4.9 units, less than the 5 given to Init, make one point; the ten below, 6
    // units apart, are cut to the 6 points it allows.
    for (int i = 0; i < 10; ++i)
        mesh.AddPoint(Vec3(static_cast<float>(i) * 4.9f / 9 / 960, 0), 0);
    EXPECT_EQ(mesh.PointCount(), 1);
    for (int i = 0; i < 10; ++i)
        mesh.AddPoint(Vec3(static_cast<float>(i) * 6 / 960, 0), 0);
    EXPECT_EQ(mesh.PointCount(), 6);
    mesh.ExpirePoints(1);
    EXPECT_EQ(mesh.PointCount(), 0);
}
