/*
 * Plays the opening story at normal speed, on a slow phone, without an answer to the config
 * request and with a broken part. The tests prepare what they need and then start the game
 * themselves, since the story begins with the start. Scripts stand for the player's taps, and the
 * forms that are shown, or the blur camera that has gone, mark how far the story has come.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/guides/story/BlurBgPanel.h"
#include "game/guides/story/BlurCameraSystem.h"
#include "game/level/tiles/TileItemView.h"
#include "game/resources/ResourceManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "services/Replies.h"
#include "tests/GameUnderTest.h"

namespace {

// As fast as nobody can: all tiles, in each frame.
bool TapTiles()
{
    // Serves as a condition that is asked again and again: it taps whatever tiles there are and is
    // true once the win panel is shown. The board may still be missing when it is asked.
    if (UIForm* board = GameManager::UI().GetUIForm("GuideLevelPanel"))
        for (TileItemView* tile : board->GetAllBelow<TileItemView>())
            tile->HandleClickEvent();
    return GameManager::UI().IsShown("GuideWinPanel");
}

} // namespace

// Three levels of three, six and twelve tiles, and the morning on the map, which begins with a first thing at home.
TEST_F(GameUnderTest, the_opening_story_leads_a_new_player_to_the_map)
{
    Play("story");
    game.Start();
    const int stars = GameManager::PlayerData().StarNum();
    for (int level = 1; level <= 3; ++level) {
        ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("GuideUIPanel"); })) << level;
        Play("wait 1; tap GuideUIPanel/button; until GuideLevelPanel; wait 4");
        EXPECT_TRUE(WaitUntil(TapTiles)) << level;
        EXPECT_EQ(GameManager::PlayerData().NowLevel(), level + 1);
    }
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MapTopPanelManager"); }));
    EXPECT_FALSE(Finger::FindButton("Level_Btn")) << "it cannot be seen yet";
    EXPECT_TRUE(WaitUntil([] { return !BlurCameraSystem::Current(); }));
    EXPECT_FALSE(GameManager::UI().IsShown("BlurBgPanel"));
    EXPECT_EQ(GameManager::PlayerData().StarNum(), stars + 3) << "as for any three levels";
    Play("until CommonGuideMenu; wait 1; tap Help_Btn; until StoryPanel");
}

TEST_F(GameUnderTest, the_opening_story_is_told_on_a_slow_phone_too)
{
    Play("story");
    ResourceManager::Lateness = 6;
    game.Start();
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("BlurBgPanel"); }));

    constexpr int Morning = 4;
    ResourceManager::Lateness = 2;
    // The morning is asked for directly, without playing the levels before it.
    GameManager::UI().GetUIForm<BlurBgPanel>()->ShowAnim(Morning);
    EXPECT_TRUE(WaitUntil([] { return !BlurCameraSystem::Current(); }));
    EXPECT_TRUE(GameManager::UI().IsShown("MapDecorationBGPanel")) << "the morning opens on nothing";
}

TEST(OpeningStory, is_told_before_anybody_has_answered_from_afar)
{
    LogWitness log;
    // Locals are destroyed in reverse order, so the folder outlasts the engine and the game
    // declared after it.
    const PassingFolder saves;
    Engine engine{GameUnderTest::OptionsFor(saves.path)};
    Game game;
    Replies::Get().SetMood("config", Replies::Mood::Silent);
    game.Start();
    EXPECT_NO_THROW(Script("until BlurBgPanel").Play(engine));
}

TEST_F(GameUnderTest, a_story_that_lacks_a_part_ends_on_the_map)
{
    Play("story");
    // The story shows this panel before each level, so it meets the broken layout before the first
    // one can be played.
    AddLayout("GuideUIPanel", "<Nonsense/>");
    game.Start();
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MapTopPanelManager"); }));
    log.Said();
}
