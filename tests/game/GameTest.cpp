/*
 * Runs the whole game without a player to check its forms, its saves and the pictures taken of its
 * motion. Most tests use a fixture with a running game, while the one about separate players
 * builds engine and game itself, twice in one process.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"
#include "tests/FullDisk.h"
#include "tests/GameUnderTest.h"
#include "tests/LeftOnDisk.h"

#include <SDL_image.h>

using GameTest = GameUnderTest;

TEST_F(GameTest, has_a_layer_for_every_type_of_form)
{
    Wait(0.1f);
    // None is the only type that must have no group, so a newly added type fails here until it
    // gets one.
    for (UIFormType type : AllOf<UIFormType>())
        EXPECT_EQ(GameManager::UI().GetUIGroup(type) == nullptr, type == UIFormType::None) << ToText(type);
}

// As the next test does: nothing of one player may reach another.
TEST(Games, of_the_same_process_have_players_of_their_own)
{
    // The second round must start at level 1 with an empty state, although the first ended with 7
    // and "RewardedAd". Engine and Game are destroyed at the end of each round, the game first.
    for (int i = 0; i < 2; ++i) {
        const LogWitness log;
        const PassingFolder saves;
        Engine engine(GameUnderTest::OptionsFor(saves.path));
        Game game;
        for (int frame = 0; frame < 10; ++frame)
            engine.Frame(1 / 60.0f);
        EXPECT_EQ(GameManager::PlayerData().NowLevel(), 1);
        EXPECT_EQ(*GameManager::CurState, "");
        EXPECT_NE(SoundExtension::PlayMusic("Casual Game Music 01"), 0) << "the first game's music is over";
        GameManager::PlayerData().SetNowLevel(7);
        GameManager::CurState = "RewardedAd";
    }
}

TEST_F(GameTest, saves_by_itself_what_a_full_disk_has_refused_as_soon_as_there_is_room)
{
    const std::string home(1'000'000, 'h');
    {
        const FullDisk disk;
        PlayerPrefsPro::SetString("Home", home);
        Wait(1);
    }
    EXPECT_NE(log.Said().find("could not be saved"), std::string::npos);
    // The disk has room again, and nothing but time passes: no further value is set and no save is
    // asked for.
    Wait(2);
    // The file is read, not the running game. A plain comparison keeps a failure from printing a
    // million characters.
    EXPECT_TRUE(LeftOnDisk(saves.path).GetText("Home") == home);
}

TEST_F(GameTest, a_motion_can_be_seen_as_a_strip_of_pictures)
{
    const std::string file = engine.options.dataFolder + "/strip.png";
    const double before = engine.clock.RealTime();
    // Asks for three pictures spread over half a second, which the game's clock must really pass
    // through.
    Play("strip " + file + " 0.5 3");
    EXPECT_NEAR(engine.clock.RealTime() - before, 0.5, 0.04);
    // The deleter frees the surface even if a check below ends the test early.
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> strip(IMG_Load(file.c_str()), SDL_FreeSurface);
    ASSERT_TRUE(strip);
    EXPECT_GT(strip->w, 3 * 270);
    EXPECT_EQ(strip->h, 480);
}
