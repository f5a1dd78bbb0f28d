/*
 * Lets a script walk from the map into the settings while a diary is kept, then looks for the
 * panels, the tap and the click in its text.
 */
#include "game/data/PlayerDataComponent.h"
#include "tests/GameUnderTest.h"

class DiaryTest : public GameUnderTest {};

TEST_F(DiaryTest, tells_what_comes_and_what_is_heard)
{
    const std::string file = saves.path + "/walk.txt";
    GameManager::PlayerData().SetNowLevel(5); // nobody guides them any more
    game.Start();
    Play("diary " + file + "; until MapTopPanelManager; wait 1; tap Setting_Btn; until MapSettingMenuPanel; wait 0.2");
    std::stringstream diary;
    diary << std::ifstream(file).rdbuf();
    for (const char* expected : {"+ MapTopPanelManager", "tap Setting_Btn", "♪ SFX_Click", "+ MapSettingMenuPanel"})
        EXPECT_NE(diary.str().find(expected), std::string::npos) << expected;
    // The waits of the script alone come to 1.2 seconds, so the sound must fill more than one.
    constexpr size_t SecondOfSound = 22050 * 4;
    EXPECT_GT(std::filesystem::file_size(file + ".wav"), SecondOfSound);
}
