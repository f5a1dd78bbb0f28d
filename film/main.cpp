// Draws the clips of a puppet, or an effect, as rows of pictures side by side: how motion is judged without a display.
// Levels too, since they are judged by their looks as well.
#include "engine/core/PassingFolder.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/platform/Engine.h"
#include "engine/render/Image.h"
#include "engine/render/ScreenCanvas.h"
#include "engine/text/Text.h"
#include "film/LevelSheet.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>

namespace {

constexpr const char* Help = R"(tools/film NAME [switches]

  NAME            a puppet of content/clips, an effect of content/effects, or a level such as Level/101: it is drawn
                  with the 99 that follow
  --clip CLIP     only this clip; all of them when it is not given
  --skin SKIN
  --moments N     pictures in a row, 12 when not given
  --span UNITS    what a picture shows in width and height; as much as the thing needs when not given
  --to SECONDS    how long an effect is followed, 1.5 when not given
  --out FILE      NAME.png when not given
  --loose FOLDER  the content folder that is being edited, so that nothing needs to be baked; "content" when not given
)";

// What the command line asks for. An empty clip means all clips, an empty skin leaves the puppet's
// own, and a span of 0 lets the film choose; Read fills in an empty out.
struct Wanted {
    std::string name, clip, skin, out, loose = "content";
    int moments = 12;
    float span = 0;
    float to = 1.5f;
};

constexpr int Cell = 150;   // pixels
constexpr int Margin = 110; // for the names
// The moments of an effect run on from the end of the first row into the second.
constexpr int EffectRows = 2;

// The grid that puppets and effects are filmed on: a margin for names at the left, then square
// cells. Lengths are reckoned in pixels and turned into units, the height of the picture being
// 1920 units however many rows it has.
struct Sheet {
    Sheet(Engine& engine, int rows, const Wanted& wanted)
        : screen(engine.scene.Root().AddChild("Sheet")), height(rows * Cell), width(Margin + wanted.moments * Cell),
          unitsPerPixel(1920.0f / static_cast<float>(height)), span(wanted.span > 0 ? wanted.span : 600)
    {
        screen.Add<ScreenCanvas>();
        Image& ground = screen.AddChild("Ground").Add<Image>();
        ground.SetColor({0.32f, 0.55f, 0.62f, 1});
        ground.SetSize(Vec2{static_cast<float>(width), static_cast<float>(height)} * unitsPerPixel);
    }

    Vec2 Middle(float column, int row) const
    {
        // Pixels from the picture's middle, y upwards. With 12 moments in one row the picture is
        // 1910 by 150, and cell 0 lies at 110 + 75 - 955 = -770, 0.
        return Vec2{Margin + (column + 0.5f) * Cell - static_cast<float>(width) / 2,
                    static_cast<float>(height) / 2 - (static_cast<float>(row) + 0.5f) * Cell} *
               unitsPerPixel;
    }

    SceneObject& Add(int column, int row)
    {
        SceneObject& object = screen.AddChild("moment");
        object.SetPosition(Middle(static_cast<float>(column), row));
        // Makes span units fill a cell: with one row a cell is 150 * 12.8 = 1920 units, so a span
        // of 600 gives a scale of 3.2.
        object.SetScale(Cell * unitsPerPixel / span);
        return object;
    }

    void Label(int row, const std::string& text)
    {
        SceneObject& object = screen.AddChild("label");
        // The labels sit in the margin: (-0.87 + 0.5) * 150 + 110 = 54.5 pixels, about the middle
        // of its 110.
        object.SetPosition(Middle(-0.87f, row));
        object.SetSize(Vec2{Margin - 10, 60} * unitsPerPixel);
        Text& label = object.Add<Text>();
        label.SetFontSize(16 * unitsPerPixel);
        label.SetText(text);
    }

    SceneObject& screen;
    // Members are initialised in the order they stand here, and unitsPerPixel reads height, which
    // must stay before it.
    int height;
    int width;
    float unitsPerPixel;
    // Read by Add, so a change must come before the first cell is added.
    float span;
};

std::vector<const PuppetClip*> ClipsOf(const PuppetRig& rig, const Wanted& wanted)
{
    std::vector<const PuppetClip*> clips;
    for (const PuppetClip& clip : rig.clips)
        if (wanted.clip.empty() || clip.name == wanted.clip)
            clips.push_back(&clip);
    // Without this an unknown clip would lead to a sheet of no rows, and a division by its height
    // of 0.
    if (clips.empty())
        throw std::runtime_error(wanted.name + " has no such clip");
    return clips;
}

void FilmPuppet(Engine& engine, const Wanted& wanted)
{
    std::shared_ptr<const PuppetRig> rig = PuppetRig::Load(wanted.name);
    std::vector<const PuppetClip*> clips = ClipsOf(*rig, wanted);
    Sheet sheet(engine, static_cast<int>(clips.size()), wanted);
    // This puppet is there to be measured only; its bounds are copied before it is destroyed, so
    // it does not get into the picture.
    Puppet& model = sheet.screen.AddChild("Model").Add<Puppet>();
    model.SetRig(rig);
    model.CurrentMesh();
    Rect bounds = model.MeshBounds();
    model.Destroy();
    // The bounds are taken before any clip plays, so 1.8 leaves room for the motion: a puppet of
    // 200 by 300 gets a span of 540.
    if (wanted.span <= 0)
        sheet.span = std::max(bounds.width, bounds.height) * 1.8f;
    for (int row = 0; row < static_cast<int>(clips.size()); ++row) {
        const PuppetClip& clip = *clips[static_cast<size_t>(row)];
        sheet.Label(row, Format("{0} {1:F1} s", clip.name, clip.length));
        for (int column = 0; column < wanted.moments; ++column) {
            SceneObject& moment = sheet.Add(column, row);
            // Brings the middle of the bounds, not the puppet's origin, to the middle of the cell.
            // The centre is in the puppet's units and needs the scale: 100 up at scale 0.5 moves
            // it 50 down.
            moment.SetPosition(moment.Position() - bounds.Center() * moment.Scale().x);
            Puppet& puppet = moment.Add<Puppet>();
            puppet.SetRig(rig);
            if (!wanted.skin.empty())
                puppet.SetSkins({wanted.skin});
            // Dividing by one less than the count puts the first picture at 0 and the last at the
            // clip's end: 12 moments of 1.1 s are 0.1 s apart. Read keeps the count at 2 or more,
            // so this is never 0.
            puppet.ShowFrame(clip.name,
                             clip.length * static_cast<float>(column) / static_cast<float>(wanted.moments - 1));
        }
    }
}

void FilmEffect(Engine& engine, const Wanted& wanted)
{
    Sheet sheet(engine, EffectRows, wanted);
    int count = EffectRows * wanted.moments;
    for (int i = 0; i < count; ++i) {
        Particles& particles = sheet.Add(i % wanted.moments, i / wanted.moments).Add<Particles>();
        // One seed for all, so that the cells show moments of the same run. Each starts afresh and
        // is simulated up to its own time: 24 pictures of 1.5 s stand at 0.0625, 0.125 and so on
        // up to 1.5.
        particles.SetSeed(1);
        particles.SetEffect(LoadEffect(wanted.name));
        particles.Play();
        particles.Simulate(wanted.to * static_cast<float>(i + 1) / static_cast<float>(count));
    }
}

Wanted Read(int count, char** words)
{
    Wanted wanted;
    // Needs at least two words, which main has checked.
    wanted.name = words[1];
    // Switches come in pairs with their values, so a last word without a partner is an error.
    for (int i = 2; i < count; i += 2) {
        std::string word = words[i];
        if (i + 1 == count)
            throw std::invalid_argument(word + " needs a value after it");
        std::string value = words[i + 1];
        if (word == "--clip")
            wanted.clip = value;
        else if (word == "--skin")
            wanted.skin = value;
        else if (word == "--moments")
            wanted.moments = std::max(2, std::stoi(value));
        else if (word == "--span")
            wanted.span = std::stof(value);
        else if (word == "--to")
            wanted.to = std::stof(value);
        else if (word == "--out")
            wanted.out = value;
        else if (word == "--loose")
            wanted.loose = value;
        else
            throw std::invalid_argument("There is no switch " + word + "; --help lists them all");
    }
    // A slash would point into a folder, so "Level/101" is saved as Level_101.png. A name given
    // with --out is kept as it is.
    if (wanted.out.empty()) {
        wanted.out = wanted.name + ".png";
        std::replace(wanted.out.begin(), wanted.out.end(), '/', '_');
    }
    return wanted;
}

bool IsLevel(const Wanted& wanted)
{
    // The slash alone decides; whether the level exists shows only when it is drawn.
    return wanted.name.find('/') != std::string::npos;
}

EngineOptions OptionsFor(const Wanted& wanted, int rows, const PassingFolder& saves)
{
    EngineOptions options;
    // 12 moments in 2 rows make 1910 by 300 pixels. A level sheet has a fixed size, and rows and
    // moments don't count for it.
    options.window = {.width = Margin + wanted.moments * Cell, .height = rows * Cell, .isOffscreen = true};
    if (IsLevel(wanted))
        options.window = {.width = LevelSheet::Across * LevelSheet::Width,
                          .height = LevelSheet::Down * LevelSheet::Height,
                          .isOffscreen = true};
    options.isByHand = true;
    options.dataFolder = saves.path;
    if (std::filesystem::is_directory(wanted.loose))
        options.looseFolder = wanted.loose;
    return options;
}

// The window's size must be known before the engine starts, but the number of clips only after. So
// a first engine opens just to look, and is gone on return. A name that is neither clip nor effect
// also gets EffectRows here; main turns it down later.
int CountRows(const Wanted& wanted, const PassingFolder& saves)
{
    if (IsLevel(wanted))
        return 1;
    Engine engine(OptionsFor(wanted, 1, saves));
    bool isPuppet = engine.assets.Has(AssetKind::Clip, wanted.name);
    return isPuppet ? static_cast<int>(ClipsOf(*PuppetRig::Load(wanted.name), wanted).size()) : EffectRows;
}

} // namespace

int main(int count, char** words)
{
    if (count < 2 || std::string(words[1]) == "--help") {
        std::fputs(Help, stdout);
        return 0;
    }
    try {
        Wanted wanted = Read(count, words);
        // Declared before the engine and so destroyed after it: the engine has its data folder for
        // as long as it lives.
        const PassingFolder saves;
        Engine engine(OptionsFor(wanted, CountRows(wanted, saves), saves));
        // Levels are told by name, before the assets are asked. A name that is both clip and
        // effect is filmed as a puppet, in line with CountRows.
        if (IsLevel(wanted))
            LevelSheet::Draw(engine, wanted.name);
        else if (engine.assets.Has(AssetKind::Clip, wanted.name))
            FilmPuppet(engine, wanted);
        else if (engine.assets.Has(AssetKind::Effect, wanted.name))
            FilmEffect(engine, wanted);
        else
            throw std::invalid_argument("There is no clip, effect or level " + wanted.name);
        engine.SaveScreenshot(wanted.out);
        return 0;
    } catch (const std::exception& error) {
        // Wrong switches, numbers that can't be read and missing names all end here, as one line
        // and an exit code of 1.
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
