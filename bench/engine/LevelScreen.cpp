/*
 * Fills an offscreen engine with a crowded level for the benchmarks to move and draw. The
 * constructor hangs one canvas under the scene's root and adds the background, tiles, panels and
 * particles to it in that order. The tweens begin here but advance only when the owner of the
 * screen updates the engine.
 */
#include "bench/engine/LevelScreen.h"

#include "bench/Offscreen.h"
#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/render/ScreenCanvas.h"
#include "engine/text/Text.h"

namespace {

constexpr int Layers = 5;
constexpr int Columns = 6;
constexpr int Rows = 5;
constexpr float CellWidth = 134;
constexpr float CellHeight = 136;

Image& AddImage(SceneObject& parent, const char* name, const std::string& sprite)
{
    Image& image = parent.AddChild(name).Add<Image>();
    image.SetSprite(std::string_view(sprite));
    // The native size is that of the sprite, so the sprite is set first. Callers that want another
    // size set it on the image returned.
    image.UseNativeSize();
    return image;
}

void AddLabel(SceneObject& parent, const std::string& words)
{
    Text& text = parent.AddChild("label").Add<Text>();
    text.SetSize({140, 60});
    text.SetPreset("Btn_Green");
    text.SetText(words);
}

void SwingForEver(Placed& object)
{
    // There and back by (12, 8), 1.5 seconds each way; -1 loops means no end.
    object.MoveTo(object.Position() + Vec2{12, 8}, 1.5f).Loops(-1, LoopKind::Yoyo);
}

} // namespace

LevelScreen::LevelScreen() : engine(Offscreen())
{
    SceneObject& canvas = engine.scene.Root().AddChild("Screen");
    canvas.Add<ScreenCanvas>();
    AddImage(canvas, "background", "Kit[bg_level_0]").SetSize(canvas.Size());
    AddTiles(canvas);
    AddPanels(canvas);
    AddParticles(canvas);
}

void LevelScreen::AddTiles(SceneObject& canvas)
{
    // One index stands for layer, row and column. Tile 47 is in layer 47 / 30 = 1, column 47 % 6 =
    // 5 and row 47 / 6 % 5 = 2; with the shift of 0.5 its x is 5 - 3 + 0.5 = 2.5 cells and its y
    // is 2 - 2.5 + 0.5 = 0.
    for (int i = 0; i < Layers * Rows * Columns; ++i) {
        int layer = i / (Rows * Columns);
        float shift = layer % 2 ? 0.5f : 0.0f; // each layer lies on the joints of the one below
        float x = static_cast<float>(i % Columns) - Columns / 2.0f + shift;
        float y = static_cast<float>(i / Columns % Rows) - Rows / 2.0f + shift;
        SceneObject& tile = canvas.AddChild("tile");
        tile.SetPosition({x * CellWidth, y * CellHeight});
        AddImage(tile, "plate", "TileItem_Bg_1");
        // Twenty pictures in turn, numbers 20 to 39.
        AddImage(tile, "picture", "TileIcons101[" + std::to_string(i % 20 + 20) + "]");
        AddImage(tile, "mark", "MysteryTile_Circle").SetSize({40, 40});
        SwingForEver(tile);
        if (i % 5 == 0)
            AddLabel(tile, std::to_string(i + 100));
    }
}

void LevelScreen::AddPanels(SceneObject& canvas)
{
    for (int i = 0; i < 30; ++i) {
        SceneObject& panel = canvas.AddChild("panel");
        panel.SetPosition({static_cast<float>(i % 6) * 175 - 437, 520 + static_cast<float>(i / 6) * 84});
        Image& pill = AddImage(panel, "pill", "Kit[pill]");
        pill.SetSize({165, 74});
        SwingForEver(panel);
        // 150 tiles, 30 panels and these 20 pills make the 200 tweens.
        if (i < 20)
            SwingForEver(pill);
        AddLabel(panel, std::to_string(i * 137));
    }
}

void LevelScreen::AddParticles(SceneObject& canvas)
{
    ParticlePreset confetti;
    confetti.sprites = {"Kit[star]"};
    confetti.burst = 200;
    // So long a life that the 200 particles of the burst last through a measurement, and late
    // frames cost as much as early ones.
    confetti.life = {1e6f, 1e6f};
    confetti.speed = {1, 3};
    confetti.area = {1000, 1400};
    confetti.turn = {20, 90};
    Particles& particles = canvas.AddChild("particles").Add<Particles>();
    particles.SetEffect(std::make_shared<ParticleEffect>(ParticleEffect{confetti}));
    particles.Play();
}
