/*
 * Shows a map button made from a layout of its own and checks its countdown, progress, warning
 * sign and taps, first in the open and then covered.
 */
#include "game/meta/map/entrances/MapButtonBase.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

// Gives the test access to the parts that the base class fills from the layout, and counts the
// taps that get through to OnButtonClick().
class MapButtonOfTest : public MapButtonBase {
public:
    void OnButtonClick() override { ++taps; }
    CountdownTimer& Timer() const { return *timer; }
    SimpleSlider& Progress() const { return *slider; }
    SceneObject& Sign() const { return warningSign->ThisObject(); }
    int taps = 0;

    FIELDS(MapButtonOfTest, MapButtonBase)
};
FORM(MapButtonOfTest)

using MapButtonTest = GameUnderTest;

TEST_F(MapButtonTest, shows_time_progress_and_its_sign_and_can_be_tapped_unless_covered)
{
    AddLayout(
        "MapButtonOfTest",
        R"(<MapButtonOfTest extends="MapButton" picture="personRankEntrance" progress="true" lock="Story.Finished"/>)");
    Wait(0.1f);
    GameManager::UI().ShowUIForm<MapButtonOfTest>();
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MapButtonOfTest"); }));
    auto& entrance = *GameManager::UI().GetUIForm<MapButtonOfTest>();
    // After the 31 seconds below about 59 are left, so the text must begin with "00:00:5". The
    // last digit stays open because showing and waiting take a little time too.
    entrance.Timer().StartCountdown(DateTime::Now() + TimeSpan::Seconds(90.5));
    entrance.Progress().SetTotalNum(5);
    entrance.Progress().SetCurrentNum(3);
    entrance.SetWarningSign(true);
    Wait(31);
    EXPECT_EQ(entrance.Timer().timeText->GetText().substr(0, 7), "00:00:5");
    EXPECT_EQ(entrance.Progress().sliderText->GetText(), "3 / 5");
    EXPECT_TRUE(entrance.Sign().IsActive());

    Play("tap button");
    Wait(0.2f);
    EXPECT_EQ(entrance.taps, 1);
    // The button still lies under the finger, but a covered form must not take the tap, so the
    // count stays at 1.
    entrance.OnCover();
    entrance.SetWarningSign(false);
    Play("tap button");
    Wait(0.2f);
    EXPECT_EQ(entrance.taps, 1);
    EXPECT_FALSE(entrance.Sign().IsActive());
}
