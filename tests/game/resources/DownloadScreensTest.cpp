/*
 * Tests how packages are sorted and named, and three pieces of the download interface in the
 * running game: the list of packages, the failure panel and the offline button. The naming rules
 * are plain functions and need no game. The screens are driven by fired events, clicks and changed
 * device facts, with waits where the game has to run some frames before it reacts.
 */
#include "engine/device/Device.h"
#include "engine/scene/Layout.h"
#include "engine/scene/Scene.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/resources/DownloadAsset.h"
#include "game/resources/DownloadFailPanel.h"
#include "game/resources/DownloadPanel.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class DownloadScreensTest : public GameUnderTest {
protected:
    // Static, so that the lambdas given to WaitUntil can call it without a capture.
    static bool IsShown(const std::string& form) { return GameManager::UI().IsShown(form); }
};

} // namespace

TEST(DownloadAssetTest, sorts_and_names_packages)
{
    using enum DownloadAssetCategory;
    const Registration merge = DownloadAsset::MergeThemeByName.Answer(
        [](const std::string& theme) { return theme == "Halloween" ? std::optional(4) : std::nullopt; });
    // The greatest int: a theme without a number sorts behind those that have one.
    constexpr int Last = 2147483647;
    const struct {
        const char* name;
        DownloadAssetCategory category;
        int sortKey;
        // Labels are cut short: eight letters of an unknown name (Decorati), six of a theme
        // (Hallow). DecorationArea_x has no number and so falls to Other; a name with _Low keeps
        // its number 12 but gets a category of its own.
        const char* label;
    } cases[] = {{"DecorationArea_7", Chapter, 7, "De_7"},
                 {"DecorationArea_12_Low", ChapterLow, 12, "DeL_12"},
                 {"DecorationArea_x", Other, 0, "Decorati"},
                 {"BG_3", Background, 3, "BG_3"},
                 {"Merge", Merge, 0, "Mg_Ocean"},
                 {"Merge_Halloween", Merge, 4, "Mg_Hallow"},
                 {"Merge_Nothing", Merge, Last, "Mg_Nothin"},
                 {"CardSet3", Activity, 3, "Card_3"},
                 {"LavaDungeon", Activity, 100000, "Act_Lava"},
                 {"ClimbBeanstalk", Activity, 100000, "Act_Climb"},
                 {"ClimbBeanstalk_Midsummer", Activity, 100000, "Act_Mids"},
                 {"Sounds", Other, 0, "Sounds"}};
    for (const auto& expected : cases) {
        EXPECT_EQ(DownloadAsset::GetCategory(expected.name), expected.category) << expected.name;
        EXPECT_EQ(DownloadAsset::GetSortKey(expected.name, expected.category), expected.sortKey) << expected.name;
        EXPECT_EQ(DownloadAsset::GetShortLabel(expected.name), expected.label);
    }
    // Compared by number, 7 comes before 12; as plain text, 12 would come first.
    EXPECT_TRUE(DownloadAsset::CompareAssetNames("DecorationArea_7", "DecorationArea_12", Chapter));
}

TEST_F(DownloadScreensTest, a_failed_package_turns_red_and_can_be_tried_again)
{
    Wait(0.5f);
    GameManager::UI().ShowUIForm<DownloadPanel>();
    EXPECT_TRUE(WaitUntil([] { return Scene::Get().Find("Section_Background"); }));
    UICommonController& row =
        *Scene::Get().Find("Section_Background")->Find("Grid")->Child(0).Get<UICommonController>();
    GameManager::Event().Fire(nullptr, DownloadFailureEventArgs::Create(1, "BG_5", "", {}));
    Wait(0.1f);
    EXPECT_EQ(row.Texts.front()->GetText(), "Fail");
    EXPECT_TRUE(row.Btns.front()->IsInteractable());
    row.Btns.front()->Click();
    // No wait before this: the click itself changes the text.
    EXPECT_EQ(row.Texts.front()->GetText(), "DL..");
}

TEST_F(DownloadScreensTest, retry_runs_the_latest_action_and_closes)
{
    Wait(0.5f);
    std::string ran;
    for (std::string name : {"first", "second"}) {
        // The name is captured by value, since it ends with its turn of the loop, while ran is
        // shared by both. The first panel is closed without a retry; were its action kept, ran
        // would hold first as well.
        GameManager::UI().ShowUIForm<DownloadFailPanel>({.retry = [&ran, name] { ran += name; }});
        EXPECT_TRUE(WaitUntil([] { return IsShown("DownloadFailPanel"); }));
        Play(name == "first" ? "tap Close_Btn; wait 0.5" : "tap Retry_Btn; wait 0.5");
        EXPECT_FALSE(IsShown("DownloadFailPanel"));
    }
    EXPECT_EQ(ran, "second");
}

TEST_F(DownloadScreensTest, the_offline_button_follows_the_connection)
{
    Wait(0.5f);
    SceneObject& button = *Instantiate("OfflineButton", &GameManager::UI()).FindBelow("Btn");
    EXPECT_FALSE(button.IsActive());
    Device::Get().facts.reachability = Reachability::None;
    Wait(0.6f);
    EXPECT_TRUE(button.IsActive());
    button.Get<DelayButton>()->Click();
    EXPECT_TRUE(WaitUntil([] { return IsShown("WeakHintMenu"); }));
    // A mobile connection is enough to hide the button again.
    Device::Get().facts.reachability = Reachability::Mobile;
    Wait(0.6f);
    EXPECT_FALSE(button.IsActive());
}
