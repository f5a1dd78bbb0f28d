/*
 * Checks what the effects make of a graphic's mesh: colours from gradients, mirrored halves and
 * quarters, and text bent round a circle, and also how Packer puts several small values into one
 * float. The fixture holds one Image, which Drawn redraws; ColorAt then looks at its vertices and
 * UvAt at its triangles. The tests of the patch and the ring use a component or a mesh of their
 * own instead.
 */
#include "game/framework/graphics/CircleTextMesh.h"
#include "game/framework/graphics/ImageGhostExtension.h"
#include "game/framework/graphics/Packer.h"
#include "game/framework/graphics/SymmetricPatchImage.h"
#include "game/framework/graphics/UIImageGradient.h"
#include "game/framework/graphics/UIImageGradientEx.h"
#include "tests/FrameRunner.h"

#include <numbers>

namespace {

class MeshEffectsTest : public FrameRunner {
protected:
    // The graphic lies round the origin, so its corners are at x -100 and 100 and at y -50 and 50,
    // with y upwards. The points in the tests build on this.
    MeshEffectsTest() { image.SetSize({200, 100}); }

    // The tests set fields of the effects directly, so the mesh is built anew at each call to take
    // the changes in.
    const Mesh& Drawn()
    {
        image.Redraw();
        return image.CurrentMesh();
    }

    // The colour where the mesh has a vertex.
    uint32_t ColorAt(Vec2 position)
    {
        // The first vertex within a hundredth of the point decides. Without one the result is 0,
        // which matches none of the opaque colours, so a colour check also proves that the mesh
        // was cut at that place.
        for (const Vertex& vertex : Drawn().vertices)
            if ((vertex.position - position).Length() < 0.01f)
                return vertex.color;
        return 0;
    }

    // Which part of the picture is seen at a point, by the triangle that covers it.
    Vec2 UvAt(Vec2 point)
    {
        const Mesh& mesh = Drawn();
        // Three indices make a triangle; the bound also copes with an empty mesh, since nothing is
        // subtracted from the unsigned size.
        for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
            const Vertex& a = mesh.vertices[mesh.indices[i]];
            const Vertex& b = mesh.vertices[mesh.indices[i + 1]];
            const Vertex& c = mesh.vertices[mesh.indices[i + 2]];
            // This matrix takes (0, 0) to a, (1, 0) to b and (0, 1) to c. Its inverse therefore
            // tells how far a point lies along the two edges that leave a.
            Matrix corners{b.position.x - a.position.x,
                           b.position.y - a.position.y,
                           c.position.x - a.position.x,
                           c.position.y - a.position.y,
                           a.position.x,
                           a.position.y};
            Vec2 at = corners.Inverse() * point;
            // Inside means that neither share is negative and both together are at most 1; edges
            // count as inside, and the first such triangle wins. The same shares then blend the uv
            // of the corners.
            if (at.x >= 0 && at.y >= 0 && at.x + at.y <= 1)
                return a.uv + (b.uv - a.uv) * at.x + (c.uv - a.uv) * at.y;
        }
        // No uv in these tests is negative, so this stands for a point that no triangle covers.
        return {-1, -1};
    }

    // The picture measures 100 by 100, and trimmed is the part of it that has pixels. The uv from
    // 0 to 1 span only that part.
    static Sprite Picture(const Rect& trimmed = {0, 0, 100, 100})
    {
        auto data = std::make_shared<SpriteData>();
        data->uv = {0, 0, 1, 1};
        data->size = {100, 100};
        data->trimmed = trimmed;
        return Sprite(data);
    }

    Image& image = Add("image").Add<Image>();
    static constexpr Color Red{1, 0, 0, 1};
    static constexpr Color Blue{0, 0, 1, 1};
    static constexpr Color Green{0, 1, 0, 1};
};

} // namespace

TEST_F(MeshEffectsTest, a_gradient_keeps_its_inner_colours)
{
    UIImageGradient& gradient = image.Add<UIImageGradient>();
    gradient.gradientColor = Gradient({{0, Red}, {0.5f, Green}, {0.75f, Blue}, {1, Red}});
    // Four colours bound three bands, each with six vertices of its own for two triangles.
    EXPECT_EQ(Drawn().vertices.size(), 3 * 6);
    EXPECT_EQ(ColorAt({-100, -50}), Red.Packed());
    EXPECT_EQ(ColorAt({100, 0}), Green.Packed());
    // The first cut at 0.5 falls on y 0 and leaves 50 above it. The next takes 0.75 of those 50,
    // so blue sits at 37.5 and not at 25.
    EXPECT_EQ(ColorAt({100, 37.5f}), Blue.Packed()) << "each cut is a part of what is left";
    EXPECT_TRUE(Drawn().hasOwnColors);

    gradient.isVertical = false;
    EXPECT_EQ(ColorAt({0, 50}), Green.Packed());
    // A single colour bounds no band, so nothing at all is drawn.
    gradient.gradientColor = Gradient({{0, Red}});
    EXPECT_TRUE(Drawn().vertices.empty());
}

TEST_F(MeshEffectsTest, corners_and_directions_colour_a_graphic)
{
    UIImageGradientEx& gradient = image.Add<UIImageGradientEx>();
    gradient.topLeft = gradient.topRight = Red;
    gradient.bottomLeft = gradient.bottomRight = Blue;
    EXPECT_EQ(ColorAt({100, 50}), Red.Packed());
    EXPECT_EQ(ColorAt({-100, -50}), Blue.Packed());
    // Left and right have the same colours, so 0.3 makes no difference; 0.5 is halfway from blue
    // to red.
    EXPECT_EQ(gradient.EvaluateFourCorners(0.3f, 0.5f), (Color{0.5f, 0, 0.5f, 1}));

    gradient.mode = UIImageGradientEx::GradientMode::TwoColor;
    gradient.twoColorDirection = UIImageGradientBase::Direction::Horizontal;
    gradient.gradient = Gradient({{0, Green}, {1, Red}});
    EXPECT_EQ(ColorAt({-100, 50}), Green.Packed());
    gradient.multiplyGraphicColor = true;
    // The product of two channels is divided by 256 and cut: 255 * 255 / 256 gives 254, or fe.
    // Full channels thus lose one even against white, and empty ones stay 0.
    EXPECT_EQ(ColorAt({-100, 50}), 0xfe00fe00u);
    EXPECT_EQ(UIImageGradientBase::Multiply(0xffffffff, 0xffffffff), 0xfefefefeu);

    using enum UIImageGradientBase::Direction;
    struct {
        UIImageGradientBase::Direction direction;
        Vec2 custom;
        float expected;
    } cases[] = {{Vertical, {}, 0.25f},        {Horizontal, {}, 1},     {DiagonalBLToTR, {}, 0.625f},
                 {DiagonalTLToBR, {}, 0.875f}, {Custom, {0, 0}, 0.25f}, {Custom, {-2, 0}, 0}};
    // At x 1 and y 0.25 the diagonals take the mean of both ways: (1 + 0.25) / 2 is 0.625, and
    // from the top (1 + 0.75) / 2 is 0.875. A custom direction without length falls back to
    // vertical, and one pointing left starts at the right edge with 0.
    for (auto [direction, custom, expected] : cases)
        EXPECT_FLOAT_EQ(UIImageGradientBase::EvaluateT(direction, custom, 1, 0.25f), expected) << ToText(direction);
}

TEST_F(MeshEffectsTest, folded_graphics_mirror_what_is_painted)
{
    ImageGhostExtension& ghost = image.Add<ImageGhostExtension>();
    // Each half, 100 wide, shows the whole picture from its outer edge to the middle: x -90 and x
    // 90 are both 10 in, so u is 0.1. Downwards it is not folded, and y 25 is a quarter of the way
    // from the top.
    EXPECT_NEAR(UvAt({-50, 25}).x, 0.5f, 1e-4);
    EXPECT_NEAR(UvAt({-90, 25}).x, 0.1f, 1e-4);
    EXPECT_NEAR(UvAt({90, 25}).x, 0.1f, 1e-4);
    EXPECT_NEAR(UvAt({90, 25}).y, 0.25f, 1e-4);
    ghost.SetGhostType(ImageGhostExtension::Type::Quad);
    for (Vec2 corner : {Vec2{-90, 45}, Vec2{90, 45}, Vec2{-90, -45}, Vec2{90, -45}}) {
        EXPECT_NEAR(UvAt(corner).x, 0.1f, 1e-4);
        EXPECT_NEAR(UvAt(corner).y, 0.1f, 1e-4) << corner.x << " " << corner.y;
    }
    image.SetSprite(Picture({50, 0, 50, 100})); // its left half is empty
    EXPECT_EQ(UvAt({-60, 25}), Vec2(-1, -1));
    // x 25 is 75 in from the right edge, or 0.75 of the picture. The painted part begins at 0.5,
    // so this is the middle of it, u 0.5. On the other side x -60 is only 0.4 in and falls on the
    // empty half.
    EXPECT_NEAR(UvAt({25, 25}).x, 0.5f, 1e-4);
}

TEST_F(MeshEffectsTest, a_patch_is_laid_out_on_both_sides)
{
    image.SetEnabled(false);
    auto& patch = Add("patch").Add<SymmetricPatchImage>();
    patch.SetSize({200, 100});
    using enum SymmetricPatchImage::PatchMode;
    patch.SetSymmetricMode(MirrorQuarter);
    EXPECT_EQ(patch.CurrentMesh().vertices.size(), 4) << "nothing to mirror without a sprite";
    patch.SetSprite(Picture());
    // Each mode is checked for four vertices a quad and for filling the same rectangle.
    // MirrorQuarter has to stay last, because the loop below looks at the mesh it leaves behind.
    for (auto [mode, quads] : {std::pair(None, 1), std::pair(MirrorHorizontal, 2), std::pair(MirrorVertical, 2),
                               std::pair(MirrorQuarter, 4)}) {
        patch.SetSymmetricMode(mode);
        EXPECT_EQ(patch.CurrentMesh().vertices.size(), 4 * quads) << ToText(mode);
        EXPECT_EQ(patch.CurrentMesh().Bounds(), (Rect{-100, -50, 200, 100}));
    }
    // All four quads meet in the middle with uv 1 and have 0 at the outer edges, so each quarter
    // holds the whole picture.
    for (const Vertex& vertex : patch.CurrentMesh().vertices) {
        EXPECT_EQ(vertex.uv.x, vertex.position.x == 0 ? 1 : 0);
        EXPECT_EQ(vertex.uv.y, vertex.position.y == 0 ? 1 : 0);
    }
}

TEST_F(MeshEffectsTest, text_runs_round_a_circle)
{
    CircleTextMesh& ring = image.Add<CircleTextMesh>();
    ring.radius = 100;
    Mesh mesh;
    // The circumference is 200 pi, so 50 pi is a quarter of it. The x of a vertex is its way along
    // the circle, whose centre lies at (0, -100): one quarter leads to (100, -100), two lead to
    // the bottom at y -200.
    float quarter = 50 * std::numbers::pi_v<float>;
    mesh.vertices = {{{0, 0}}, {{quarter, 0}}, {{2 * quarter, 0}}, {{-3 * quarter, 0}}};
    ring.RingText(mesh);
    EXPECT_NEAR(mesh.vertices[0].position.y, 0, 1e-3) << "straight above the middle";
    EXPECT_NEAR(mesh.vertices[1].position.x, 100, 1e-3);
    EXPECT_NEAR(mesh.vertices[1].position.y, -100, 1e-3);
    EXPECT_NEAR(mesh.vertices[2].position.y, -200, 1e-3);
}

TEST(Packer, packs_small_values_exactly)
{
    // The values share 24 bits, as many as a float holds exactly, and the first takes the lowest.
    // Two get 12 bits each: 4095 + 4095 * 4096 is 16777215.
    EXPECT_EQ(Packer::ToFloat(1, 1), 16777215);
    // 0.5 * 4095 is 2047.5, and the fraction is cut off.
    EXPECT_EQ(Packer::ToFloat(0.5f, 0), 2047);
    EXPECT_EQ(Packer::ToFloat(0, 1, 0), 255 * 256);
    // Four values get 6 bits each. What lies outside 0 to 1 is limited, so -1 gives 0 and 2 gives
    // 63, which in third place counts 64 * 64 times.
    EXPECT_EQ(Packer::ToFloat({-1, 0, 2, 0}), 63 * 4096);
}
