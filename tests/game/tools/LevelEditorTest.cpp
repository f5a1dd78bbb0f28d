/*
 * Tests the level editor in two halves. The LevelDraft tests lay, mirror and save tiles in memory,
 * without a running game; the LevelEditor tests work the panel by taps and drags and then look at
 * the level data, the texts shown or the files below the data folder. One rule runs through both:
 * what is saved is what was painted, so an untouched level gets no file and a damaged file keeps
 * its bytes.
 */
#include "engine/assets/Assets.h"
#include "engine/core/Files.h"
#include "engine/render/Camera.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Cheats.h"
#include "game/level/model/LevelFiles.h"
#include "game/tools/editor/LevelDraft.h"
#include "game/tools/editor/Plinket_LevelTypePanel.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <fstream>
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::Pair;

namespace {

constexpr auto Layer = TileEditMode::CurrentLayer;
constexpr auto Column = TileEditMode::Column;
// Row 7, column 7, counted from 0 in rows of 16 cells: 7 * 16 + 7. A tile is two cells wide, so it
// can stand at columns 0 to 14, of which 7 is the middle.
constexpr int Middle = 119;

// "3: 5_2" for a tile of kind 5 with glue on layer 3.
std::vector<std::string> PileAt(const LevelDraft& draft, int cell)
{
    std::vector<std::string> pile;
    for (const auto& [layer, cells] : draft.AllLayerTileDict())
        if (cells.contains(cell))
            pile.push_back(std::to_string(layer) + ": " + cells.at(cell).ToText());
    return pile;
}

} // namespace

TEST(LevelDraft, lays_tiles_where_there_is_room)
{
    LevelDraft draft;
    draft.SetTile(3, Middle, 5, 0, Layer);
    // 17 cells on is one row and one column further, where the two tiles would overlap. Two
    // columns on, they merely touch.
    EXPECT_FALSE(draft.IsCanAddTile(3, Middle + 17));
    EXPECT_TRUE(draft.IsCanAddTile(3, Middle)) << "it would be replaced";
    EXPECT_TRUE(draft.IsCanAddTile(3, Middle + 2));
    // Column also fills the gap beneath: with layer 3 taken and 5 aimed at, layer 4 gets a 6 too.
    // A second time there is nothing to change, hence false.
    EXPECT_TRUE(draft.SetTile(5, Middle, 6, 0, Column));
    EXPECT_FALSE(draft.SetTile(5, Middle, 6, 0, Column));
    EXPECT_THAT(PileAt(draft, Middle), ElementsAre("3: 5", "4: 6", "5: 6"));
    // Column takes the whole pile away, the 5 at its bottom included.
    draft.RemoveTile(5, Middle, Column);
    EXPECT_THAT(PileAt(draft, Middle), ElementsAre());
}

TEST(LevelDraft, keeps_piles_and_glue_together)
{
    LevelDraft draft;
    draft.SetTile(2, Middle, 1, Attach::Ice, Layer);
    draft.SetTile(3, Middle, 1, 0, Layer);
    // Kind 0 on top turns the tiles beneath it to 0 as well, while the ice on layer 2 stays and is
    // written as _1.
    draft.SetTile(4, Middle, 0, 0, Layer);
    EXPECT_THAT(PileAt(draft, Middle), ElementsAre("2: 0_1", "3: 0", "4: 0"));
    draft.SetTile(4, Middle + 2, 7, 0, Layer);
    // Glue holds two neighbours: it is set on the left tile, and the right one, two columns on,
    // has it too.
    draft.SetTile(4, Middle, 7, Attach::Glue, Layer);
    EXPECT_THAT(PileAt(draft, Middle + 2), ElementsAre("4: 7_2"));
}

TEST(LevelDraft, mirrors_a_layer_and_makes_room_for_another)
{
    LevelDraft draft;
    for (int cell : {2, 7, 64}) // the second is in the middle
        draft.SetTile(1, cell, 5, 0, Layer);
    // A tile at column c gets its image at 14 - c: 2 gives 12, 7 stays where it is, and 64, which
    // is row 4, column 0, gives 78. Images are added to what is there, so a second call finds both
    // sides alike and five tiles remain.
    draft.Mirror(1, false);
    draft.Mirror(1, false);
    EXPECT_THAT(draft.AllLayerTileDict().at(1),
                ElementsAre(Pair(2, testing::_), Pair(7, testing::_), Pair(12, testing::_), Pair(64, testing::_),
                            Pair(78, testing::_)));
    // The new layer 1 is empty, and the five tiles move up to layer 2.
    draft.InsertLayer(1);
    EXPECT_EQ(draft.GetTileNumByLayer(1, 1), 0);
    EXPECT_EQ(draft.GetTileNumByLayer(2, 2), 5);
}

TEST(LevelDraft, is_saved_without_empty_layers)
{
    LevelDraft draft;
    for (int layer : {2, 4})
        for (int cell : {0, 2, 4})
            draft.SetTile(layer, cell, 2, 0, Layer);
    draft.AddLayer(5);
    // Only layers 2 and 4 hold tiles, and they are saved as 1 and 2. The bands follow them: 1 to 2
    // shrinks to the new layer 1, 3 to 3 covers nothing and is dropped, and 4 to 4 becomes 2 to 2.
    draft.LayerDatas = {{1, 2, 1}, {3, 3, 1}, {4, 4, 1}};
    const Plinket_LevelData level = draft.Level();
    EXPECT_THAT(level.AllLayerTileDict.Keys(), ElementsAre(1, 2));
    ASSERT_EQ(level.TileLevelRandomLayerDataList.size(), 2u);
    EXPECT_EQ(level.TileLevelRandomLayerDataList[0].Layer2, 1);
    EXPECT_EQ(level.TileLevelRandomLayerDataList[1].Layer1, 2);
}

TEST(LevelDraft, keeps_bands_of_layers_in_order)
{
    LevelDraft draft;
    for (int layer = 1; layer <= 4; ++layer)
        for (int cell : {0, 2, 4, 6, 8, 10})
            draft.SetTile(layer, cell, 2, 0, Layer);
    draft.SetTotalItemNum(200, 30);
    EXPECT_EQ(draft.TotalItemNum(), 30);
    draft.LayerDatas = {{1, 3, 9}, {2, 4, 9}, {3, 4, 9}};
    // A band begins above the one before it and has at most one kind for three tiles. The first
    // keeps layers 1 to 3 with 18 tiles, so 9 kinds become 6. The second is left with layer 4 and
    // its 6 tiles, so 2 kinds. For the third no layer remains, and it is dropped.
    draft.RefreshLayerData();
    ASSERT_EQ(draft.LayerDatas.size(), 2u);
    EXPECT_EQ(draft.LayerDatas[0].TileTypeNum, 6);
    EXPECT_EQ(draft.LayerDatas[1].Layer1, 4);
    EXPECT_EQ(draft.LayerDatas[1].TileTypeNum, 2);
    draft.ToggleKind(2);
    EXPECT_THAT(draft.ChooseTileItems(), ElementsAre(2)) << "it lies on the board";
}

class LevelEditor : public GameUnderTest {
protected:
    LevelEditor()
    {
        GameManager::PlayerData().SetNowLevel(12);
        game.Show("Plinket_LevelTypePanel");
        Play("until Plinket_LevelTypePanel; wait 0.2");
    }
    static int CountIn(int level) { return Plinket_LevelData::GetPlinketLevelTypeData(level).TotalCount(); }
};

using LevelEditorAtTheStart = GameUnderTest;

TEST_F(LevelEditorAtTheStart, stays_when_the_map_comes_and_leads_into_its_level)
{
    // Opens the editor before the game starts, so that the map arrives with the editor already
    // there.
    Cheats::Do("Level 12; EditLevel");
    game.Start();
    Play("until MapTopPanelManager; wait 3; until Plinket_LevelTypePanel; tap PlayLevelBtn; until PlinketPanel");
    EXPECT_FALSE(GameManager::UI().IsShown("Plinket_LevelTypePanel"));
}

TEST_F(LevelEditor, writes_levels_as_they_were)
{
    // Compares text with text, so that a changed order of keys or way of writing numbers shows as
    // well as changed tiles.
    for (int level = 1; level <= LevelModel::TotalLevelNum(); ++level) {
        const std::string text = Assets::Get().LoadText(AssetKind::Level, "Level/" + std::to_string(level));
        EXPECT_EQ(Plinket_LevelData::ToJson(LevelDraft(Plinket_LevelData::FromJson(text)).Level()), text) << level;
    }
}

TEST_F(LevelEditor, saves_what_was_painted_and_nothing_else)
{
    const int before = CountIn(12);
    Play("tap LayerNumRight_Btn; tap TileGroup/2; drag TileMap_Point 260 0; wait 0.1");
    // Goes on from 12 over 13 to 14. Level 12 was painted and gets a file; 13 was only looked at
    // and gets none.
    Play("tap LevelTypeRight_Btn; wait 0.2; tap LevelTypeRight_Btn; wait 0.2; tap Close_Btn; wait 1");
    EXPECT_EQ(CountIn(12), before + 3);
    EXPECT_EQ(GameManager::PlayerData().NowLevel(), 14);
    const std::filesystem::path saved = engine.options.dataFolder + "/levels/Level";
    EXPECT_TRUE(std::filesystem::exists(saved / "12.json"));
    EXPECT_FALSE(std::filesystem::exists(saved / "13.json"));
}

TEST_F(LevelEditor, wipes_with_the_right_button_and_with_a_finger)
{
    const int before = CountIn(12);
    const SceneObject& tile = *engine.scene.Find("131");
    // Two ways to wipe, one tile each: button 1 on tile 131, then a plain tap on 139 with the tool
    // -4 chosen.
    engine.pointer.Press(Camera::Main().WorldToScreen(tile.WorldBounds().Center()), 1);
    Wait(0.1f);
    engine.pointer.Release(engine.pointer.Screen(), 1);
    Play("wait 0.1; tap TileGroup/-4; tap 139; wait 0.1; tap Close_Btn; wait 1");
    EXPECT_EQ(CountIn(12), before - 2);
}

TEST_F(LevelEditor, paints_and_wipes_all_that_a_quick_pointer_passes)
{
    const auto total = [&] { return engine.scene.Find("TotalTileNum_Text")->Get<Text>()->GetText(); };
    const std::string before = total();
    const Vec2 middle = engine.scene.Find("TileMap_Point")->WorldBounds().Center();
    // Crosses the whole distance in one move, so no frame sees the pointer in between. The tiles
    // on the way are met only if the panel fills in the path from the last place to the new one.
    const auto sweep = [&](int button) {
        engine.pointer.Press(Camera::Main().WorldToScreen(middle), button);
        Wait(2 * FrameLength);
        engine.pointer.Move(Camera::Main().WorldToScreen(middle + Vec2{260 / Camera::UnitsPerWorldUnit, 0}));
        Wait(2 * FrameLength);
        engine.pointer.Release(engine.pointer.Screen(), button);
    };
    Play("tap LayerNumRight_Btn; tap TileGroup/2");
    sweep(0);
    EXPECT_EQ(total(), "总数:60") << "three side by side";
    sweep(1);
    // The same sweep with the other button must take away just the three tiles it laid, and none
    // that lay there before.
    EXPECT_EQ(total(), before);
}

TEST_F(LevelEditor, clears_a_level_and_says_where)
{
    Play("tap ClearLevelBtn; tap Btns; wait 0.1"); // the last one: yes
    EXPECT_EQ(CountIn(12), 0);
    EXPECT_THAT(engine.scene.Find("Saved_Text")->Get<Text>()->GetText(), testing::HasSubstr("12.json"));
}

TEST_F(LevelEditor, says_that_a_file_is_damaged_and_leaves_it_alone)
{
    const std::filesystem::path file = EditedLevelFile(13);
    std::filesystem::create_directories(file.parent_path());
    // Breaks off after the first key, so it is no JSON. The board is then shown empty, and closing
    // the panel must not write that emptiness over the file.
    const std::string typed = R"({"AllLayerTileDict": )";
    // The stream is a temporary and closes at the end of this statement, so the text is written
    // out before the panel reads it.
    std::ofstream(file) << typed;
    Play("tap LevelTypeRight_Btn; wait 0.1");
    EXPECT_THAT(engine.scene.Find("Saved_Text")->Get<Text>()->GetText(), testing::HasSubstr("cannot be read"));
    EXPECT_EQ(engine.scene.Find("TotalTileNum_Text")->Get<Text>()->GetText(), "总数:0");
    Play("tap Close_Btn; wait 1");
    EXPECT_EQ(ReadWhole(file.string()), typed);
    log.Said();
}
