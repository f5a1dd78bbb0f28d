/*
 * Shows the story panel with a small table of its own and reads it as a player would. The
 * constructor writes the table before it opens the panel, since the lines are picked by chapter
 * and schedule at that point, and each test begins with the first line partly written.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/meta/decoration/restore/StoryOpening.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class StoryPanelTest : public GameUnderTest {
protected:
    StoryPanelTest()
    {
        // Only the first two lines match chapter 2 and schedule 3. The first has a speaker and the
        // second none, while the one of chapter 9 must not appear.
        AddTable("DTHelp", R"({"HelpDatas": [
            {"ID": 1, "Chapter": 2, "BuildSchedule": 3, "Name": "Finished", "Dialogue": "ThePoorGirlNeedsHelp"},
            {"ID": 2, "Chapter": 2, "BuildSchedule": 3, "Dialogue": "ComingSoon"},
            {"ID": 3, "Chapter": 9, "BuildSchedule": 3, "Dialogue": "ComingSoon"}]})");
        Wait(0.1f);
        GameManager::UI().ShowUIForm("StoryPanel", nullptr, nullptr, StoryOpening{.chapterID = 2, .buildSchedule = 3});
        Play("until StoryPanel");
        Wait(1.2f);
    }
    void AddTable(const std::string& name, std::string_view json)
    {
        AddLayout(name, "<Object/>"); // mounts the folder
        const std::filesystem::path folder = engine.options.dataFolder + "/own/data";
        std::filesystem::create_directories(folder);
        std::ofstream(folder / (name + ".json")) << json;
        // Mounted again once the table is written, and in front, so that it is found before the
        // game's own.
        engine.assets.MountInFront(engine.options.dataFolder + "/own");
    }
    static const Text& Label(const char* name)
    {
        return *GameManager::UI().GetUIForm("StoryPanel")->FindBelow(name)->Get<Text>();
    }
};

TEST_F(StoryPanelTest, is_told_line_by_line_at_the_readers_pace)
{
    // The story counts as shown while it is still being read, so leaving early does not bring it
    // back.
    EXPECT_TRUE(GameManager::PlayerData().IsHaveShowStory(2, 3));
    EXPECT_EQ(Label("Name_Text").GetText(), "Finished");
    const std::string first = Label("Content_Text").GetText();
    const int seen = Label("Content_Text").VisibleCharacters();
    EXPECT_GT(seen, 3);
    EXPECT_LT(seen, Label("Content_Text").CharacterCount());

    Play("tap Next_Btn; wait 0.2");
    // The value -1 means no limit. The first tap only completes the line, and the text changes
    // with the second.
    EXPECT_EQ(Label("Content_Text").VisibleCharacters(), -1);
    EXPECT_EQ(Label("Content_Text").GetText(), first);
    Play("tap Next_Btn; wait 2");
    EXPECT_EQ(Label("Content_Text").GetText(), "Coming soon");
    EXPECT_FALSE(Label("Name_Text").IsActiveInTree()) << "nobody says it";
    Play("tap Next_Btn; gone StoryPanel");
}

TEST_F(StoryPanelTest, can_be_left_with_the_back_key_once)
{
    Play("back; wait 0.3");
    // The panel is still up after 0.3 seconds, so the second key press meets it on its way out and
    // must not keep it there.
    EXPECT_TRUE(GameManager::UI().IsShown("StoryPanel"));
    Play("back; gone StoryPanel");
}

TEST_F(StoryPanelTest, can_be_left_again_after_another_screen_came_over_it_as_it_went)
{
    // The other screen interrupts the leaving. Afterwards Skip has to work once more, not be taken
    // for already pressed.
    Play("tap Skip_Btn; open ObjectivePanel; until ObjectivePanel; back; wait 2; tap Skip_Btn; gone StoryPanel");
}

} // namespace
