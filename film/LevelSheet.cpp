/*
 * Lays out up to a hundred consecutive levels in a grid, each with a sky, a board and a label.
 * Draw loads them by number and stops at the first that does not exist. AddBoard deals a level's
 * tiles and stacks their images layer by layer through AddImage.
 */
#include "film/LevelSheet.h"

#include "engine/render/Image.h"
#include "engine/render/ScreenCanvas.h"
#include "engine/text/Text.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/deal/PlinketDeal.h"

#include <algorithm>

namespace {

// The picture is 10 * 236 = 2360 pixels high and 1920 units, so a pixel is about 0.81 units.
constexpr float UnitsPerPixel = 1920.0f / (LevelSheet::Down * LevelSheet::Height);
constexpr float BoardUnits = 1130; // that a board needs in width

const char* AttachmentSprite(int attachID)
{
    constexpr const char* sprites[] = {nullptr, "Ice", "Glue", nullptr, "OilDrum", "MysteryTile_Circle"};
    // The id must lie in 0 to 5. Null means that AddBoard adds no picture for it.
    return sprites[attachID];
}

void AddImage(SceneObject& parent, const std::string& sprite, Vec2 place, float size, Color color)
{
    SceneObject& object = parent.AddChild(sprite);
    object.SetPosition(place);
    Image& image = object.Add<Image>();
    image.SetSprite(Assets::Get().LoadSprite(sprite));
    image.SetSize({size, size});
    image.SetColor(color);
}

void AddBoard(SceneObject& board, Plinket_LevelData level)
{
    constexpr float TileSize = 134, FaceSize = 92, FaceHeight = 8;
    // The seed is fixed so that a level is dealt alike on each run and its pictures can be
    // compared.
    Random random(1);
    PlinketUtil::GetNewData(level, {}, random);
    std::vector<int> layers = level.AllLayerTileDict.Keys();
    // Lower layers are added first, so that the higher ones lie over them.
    std::ranges::sort(layers);
    for (int layer : layers)
        for (const auto& [cell, tile] : level.AllLayerTileDict.At(layer)) {
            const float light = PlinketUtil::IsBeCover(layer, cell, level) ? 0.5f : 1;
            const Color color{light, light, light, 1};
            // The level's shift counts in tile steps with y turned round: a MoveVect.x of 0.5
            // moves the tiles by half of EachWidth, divided by the level's scale.
            const Vec2 place =
                PlinketUtil::GetTilePos(layer, cell, level).XY() +
                Vec2{level.MoveVect.x * PlinketUtil::EachWidth, -level.MoveVect.y * PlinketUtil::EachHeight} *
                    (1 / level.Scale);
            AddImage(board, "TileItem_Bg_1", place, TileSize, color);
            // A mystery tile gets no face, only its circle, so the sheet does not give it away.
            if (tile.AttachID != Attach::Mystery)
                AddImage(board, Format("TileIcons101[{0}]", tile.TileID), place + Vec2{0, FaceHeight}, FaceSize, color);
            if (const char* sprite = AttachmentSprite(tile.AttachID))
                AddImage(board, sprite, place + Vec2{0, FaceHeight}, FaceSize + 20, color);
        }
}

} // namespace

void LevelSheet::Draw(Engine& engine, const std::string& firstLevel)
{
    const size_t slash = firstLevel.rfind('/');
    // "Level/101" splits into "Level/" and 101. Without a slash, rfind's npos + 1 wraps to 0, and
    // the whole name is read as the number.
    const std::string folder = firstLevel.substr(0, slash + 1);
    const int first = std::stoi(firstLevel.substr(slash + 1));
    SceneObject& screen = engine.scene.Root().AddChild("Sheet");
    screen.Add<ScreenCanvas>();
    for (int i = 0; i < Across * Down; ++i) {
        const std::string name = folder + std::to_string(first + i);
        if (!engine.assets.Has(AssetKind::Level, name))
            break;
        Plinket_LevelData level = Plinket_LevelData::FromJson(engine.assets.LoadText(AssetKind::Level, name));
        // Must come before AddBoard, which reads MoveVect.
        level.SetMoveVect();
        const Color skies[] = {{0.56f, 0.82f, 0.86f, 1}, {0.72f, 0.61f, 0.88f, 1}, {0.91f, 0.6f, 0.53f, 1}};
        SceneObject& cell = screen.AddChild(name);
        // Measured from the middle of the picture: i = 13 is column 3, row 1, so x is (3.5 - 5) *
        // 220 = -330 pixels and y is (4.5 - 1) * 236 = 826.
        cell.SetPosition(Vec2{(static_cast<float>(i % Across) + 0.5f - Across / 2) * Width,
                              (Down / 2 - 0.5f - static_cast<float>(i / Across)) * Height} *
                         UnitsPerPixel);
        Image& sky = cell.AddChild("Sky").Add<Image>();
        sky.SetSize(Vec2{Width - 4, Height - 4} * UnitsPerPixel);
        sky.SetColor(skies[static_cast<size_t>(level.TileLevelHardType)]);
        SceneObject& board = cell.AddChild("Board");
        board.SetScale(Width * UnitsPerPixel / BoardUnits);
        AddBoard(board, level);
        SceneObject& label = cell.AddChild("Label");
        label.SetPosition(Vec2{0, Height / 2 - 10} * UnitsPerPixel);
        label.SetSize(Vec2{Width, 20} * UnitsPerPixel);
        Text& text = label.Add<Text>();
        text.SetFontSize(12 * UnitsPerPixel);
        text.SetText(Format("{0}   {1} tiles", first + i, level.TotalCount()));
    }
}
