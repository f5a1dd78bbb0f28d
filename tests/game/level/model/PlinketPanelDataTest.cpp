/*
 * Turns level numbers into PlinketPanelData and checks what a level is then played with: which
 * file serves, whether the chest is on, and which special tiles lie on the board. A test passes
 * the level through the shared LevelModel, builds the data and counts tiles in its Run. Features
 * outside the level are played by answers, held in locals, so they must be registered before the
 * data is built.
 */
#include "game/level/model/PlinketPanelData.h"
#include "game/data/models/LevelModel.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/model/mystery/MysteryTileDefine.h"
#include "tests/GameUnderTest.h"

#include <algorithm>
#include <filesystem>

namespace {

class PlinketPanelDataTest : public GameUnderTest {
protected:
    static std::unique_ptr<PlinketPanelData> Enter(int level)
    {
        // InitData is given no level number, so the shared model has to be set first.
        LevelModel::Instance().Data.Level = level;
        return PlinketPanelData::InitData(true);
    }
    static int Mysteries(PlinketPanelData& data)
    {
        int count = 0;
        for (const TileItem& tile : data.Run->Board())
            count += tile.IsMysteryTile();
        return count;
    }
};

TEST_F(PlinketPanelDataTest, levels_come_from_their_files_and_a_chest_comes_once)
{
    std::unique_ptr<PlinketPanelData> data = Enter(10);
    EXPECT_EQ(data->RealLevel, 10);
    EXPECT_EQ(data->Run->TotalNum(), data->RealLevelData.TotalCount());
    EXPECT_TRUE(data->IsCoinPattern);
    EXPECT_EQ(data->CoinPatternTileNum, 6);
    // The first call for level 10 has used up the chest, so building the same level again gives
    // none.
    EXPECT_FALSE(Enter(10)->IsCoinPattern);
    EXPECT_GT(Enter(12345)->Run->TotalNum(), 0);
}

TEST_F(PlinketPanelDataTest, a_level_that_cannot_be_read_gives_way_to_the_one_before_it)
{
    const std::filesystem::path folder = saves.path + "/levels/Level";
    std::filesystem::create_directories(folder);
    // The unnamed stream is closed at the end of this statement, so the half-written object is on
    // disk before level 13 is read.
    std::ofstream(folder / "13.json") << "{";
    EXPECT_EQ(Enter(13)->Run->TotalNum(), Enter(12)->Run->TotalNum());
    EXPECT_NE(log.Said().find("Level/13"), std::string::npos);
}

TEST_F(PlinketPanelDataTest, oil_drums_come_as_long_as_the_season_pass_counts_them_and_no_gold_is_counted)
{
    const auto drums = [](const PlinketPanelData& data) {
        return std::ranges::count(data.Run->Tiles(), Attach::OilDrum,
                                  [](const TileItem& tile) { return tile.Data.AttachID; });
    };
    EXPECT_EQ(drums(*Enter(150)), 0);
    const Registration pass = PlinketPanelData::OilDrumNum.Answer([] { return 3; });
    EXPECT_EQ(drums(*Enter(150)), 3);
    // The answer is still 3 here: level 150 gets three drums, 151 one and 152 none.
    EXPECT_EQ(drums(*Enter(151)), 1);
    EXPECT_EQ(drums(*Enter(152)), 0);

    const Registration mine = DTLevelUtil::IsGoldCollected.Answer([] { return true; });
    // Level 151 had one drum under the same answer, so the zero below comes from the gold.
    DTLevelID::Get().SetAsSpecialGoldTile(151); // as when the mine opens there
    std::unique_ptr<PlinketPanelData> gold = Enter(151);
    EXPECT_GT(gold->PlinketData.GoldTileCount, 0);
    EXPECT_EQ(drums(*gold), 0);
}

TEST_F(PlinketPanelDataTest, mystery_tiles_can_be_switched_off_and_never_come_in_challenges)
{
    EXPECT_GT(Mysteries(*Enter(16)), 0);
    MysteryTileDefine::SetLocalOverride(MysteryTileDefine::LocalForceOff);
    EXPECT_EQ(Mysteries(*Enter(16)), 0);
    // Cleared before the challenge, or the zero at the end could come from the switch. Level 16
    // has mystery tiles when played normally.
    MysteryTileDefine::ClearLocalOverride();

    const Registration calendar = LevelFirstWinUtil::IsCalendarPlaying.Answer([] { return true; });
    const Registration challenge = PlinketPanelData::CalendarChallengeLevel.Answer([] { return 9000777; });
    std::unique_ptr<PlinketPanelData> data = Enter(16);
    EXPECT_EQ(data->LevelNum, 9000777); // the last file serves where one is missing
    EXPECT_EQ(data->RealLevel, 0);
    EXPECT_EQ(Mysteries(*data), 0);
}

TEST_F(PlinketPanelDataTest, an_edited_level_is_played_on_this_device)
{
    // A copy of an existing level keeps the other fields filled; just the tile list is replaced,
    // and it must come back when level 2 is entered.
    Plinket_LevelData edited = Plinket_LevelData::GetPlinketLevelTypeData(1);
    edited.TileItemArray = {7, 8, 9};
    Plinket_LevelData::SaveLocal(2, edited);
    EXPECT_EQ(Enter(2)->RealLevelData.TileItemArray, edited.TileItemArray);
}

} // namespace
