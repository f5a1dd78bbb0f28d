/*
 * Plays one session through absences of different lengths and checks after each whether it still
 * runs the same game. The steps build on each other: where a new game is expected, the start
 * script follows the absence, so that the next one begins on the map again.
 */
#include "app/Session.h"

#include "engine/core/Files.h"
#include "engine/platform/Script.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/LogWitness.h"
#include "tests/MachineSetting.h"

#include <gtest/gtest.h>
#include <iterator>

// As when the phone has closed it meanwhile.
TEST(SessionTest, begins_the_game_anew_for_who_comes_back_to_the_map_after_a_night)
{
    const LogWitness log;
    const MachineSetting home("TZ", "UTC");
    const char* const words[] = {"plinket",  "--fresh", "--date",  "2026-05-04 22:00",
                                 "--script", "back",    "--cheat", "Level 9"};
    const CommandLine line = CommandLine::Parse(std::size(words), words);
    Session session(line, {270, 480}, "en");
    const auto isAnewAfter = [&](const std::string& steps) {
        // Goes empty when the UI it refers to is destroyed, which shows that a new game has
        // replaced the old.
        const Ref<GameUIComponent> before(&GameManager::UI());
        Script(steps).Play(session.engine);
        return !before;
    };
    const std::string start = "until SplashLoadingMenuManager; cheat Quiet; until MapTopPanelManager; wait 6";
    session.Start();
    EXPECT_FALSE(isAnewAfter(start));
    EXPECT_FALSE(isAnewAfter("away 3; wait 1"));
    EXPECT_FALSE(isAnewAfter("away -9; wait 1")) << "the clock was set back";
    // As long as the next absence, but with the settings open, and the game stays.
    EXPECT_FALSE(isAnewAfter("tap Setting_Btn; wait 1; away 8; wait 1; tap MapSettingMenuPanel/Close_Btn; wait 1"));
    EXPECT_TRUE(isAnewAfter("away 8; " + start));
    setenv("TZ", "Asia/Tokyo", 1); // by plane
    const std::string diary = session.engine.device.dataFolder + "/walk.txt";
    EXPECT_TRUE(isAnewAfter("diary " + diary + "; away 12; " + start));
    // Tokyo is nine hours ahead of UTC all year, so the clock has taken up the new zone.
    EXPECT_EQ((session.engine.clock.Now() - session.engine.clock.UtcNow()).TotalHours(), 9);
    EXPECT_NE(ReadWhole(diary).find("♪"), std::string::npos) << "the music of the new game is noted, too";
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, 5);
    EXPECT_FALSE(isAnewAfter("away 8; wait 1")) << "nobody would see what has just been given";
}
