/*
 * Checks the screens around the game itself: loading progress, the splash with its logo, the
 * loading sign, the mask that blocks input and the filled sides of a wide window. LoadingProgress
 * is tested on its own first, stepped by hand through Advance, and then as part of the splash.
 * Forms are opened through Show, which returns once they are up, so the times in a test count from
 * about that moment. The expected times are close to the limits on purpose, so a change to a
 * duration in a screen will show here.
 */
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIGroup.h"
#include "game/ui/screens/LoadingMenu.h"
#include "game/ui/screens/LoadingProgress.h"
#include "game/ui/screens/SplashLoadingMenuManager.h"
#include "tests/GameUnderTest.h"

namespace {

class ShellScreensTest : public GameUnderTest {
protected:
    template <class Form> Form& Show(const Value& userData = {})
    {
        Wait(0.1f);
        GameManager::UI().ShowUIForm<Form>(nullptr, nullptr, userData);
        // This is an EXPECT because ASSERT_TRUE can't be used in a function that returns a value.
        EXPECT_TRUE(WaitUntil([] { return IsShown<Form>(); }));
        return *GameManager::UI().GetUIForm<Form>();
    }
    template <class Form> static bool IsShown() { return GameManager::UI().IsShown(ClassOf<Form>().name); }
    static bool IsMaskShown() { return GameManager::UI().IsShown("GlobalMaskPanel"); }

    // Until the progress is as wanted; the seconds it took.
    float Advance(LoadingProgress& progress, const std::function<bool()>& isDone)
    {
        // The engine runs its frame first, then the progress is stepped by the same length, as no
        // form does it here. The fill may not drop in any step, and after 20 seconds the loop
        // gives up, so a stuck progress fails instead of hanging.
        float seconds = 0;
        for (; !isDone() && seconds < 20; seconds += FrameLength) {
            engine.Frame(FrameLength);
            const float before = progress.Fill();
            progress.Advance(FrameLength, FrameLength);
            EXPECT_GE(progress.Fill(), before);
        }
        return seconds;
    }
};

} // namespace

TEST_F(ShellScreensTest, progress_eases_to_its_target_and_refuses_to_go_back)
{
    LoadingProgress progress;
    progress.SetTargetValue(0.02f);
    progress.Advance(FrameLength, FrameLength);
    EXPECT_LT(progress.Fill(), 0.03f);
    progress.SetTargetValue(0.5f);
    // Even a step of no time lifts the fill to 0.03 once the target allows it. With the target at
    // 0.02 it had to stay below that.
    progress.Advance(0, 0);
    EXPECT_GE(progress.Fill(), 0.03f);
    Advance(progress, [&] { return progress.Fill() == 0.5f; });
    EXPECT_EQ(progress.Percent(), 50);

    log.Said();
    // A target below the current one is refused with a message in the log.
    progress.SetTargetValue(0.4f);
    EXPECT_NE(log.Said().find("invalid target value"), std::string::npos);
    progress.BeginTimedProgress(7);
    // The clock of the timed progress starts at zero while the fill is already 0.5. The fill waits
    // until the clock has passed it, and 0.51 of 7 seconds is about 3.6.
    EXPECT_NEAR(Advance(progress, [&] { return progress.Fill() > 0.51f; }), 3.6f, 0.1f) << "the clock catches up first";
}

TEST_F(ShellScreensTest, timed_progress_hurries_once_loading_is_over)
{
    LoadingProgress slow;
    slow.BeginTimedProgress(7);
    EXPECT_NEAR(Advance(slow, [&] { return slow.Fill() == 1; }), 7, 0.1f);
    // A full bar is not enough: the progress is complete when loading has been marked as over too.
    EXPECT_FALSE(slow.IsComplete());
    slow.MarkLoadingComplete();
    EXPECT_TRUE(slow.IsComplete());

    LoadingProgress quick;
    quick.BeginTimedProgress(7);
    float waited = 0;
    Advance(quick, [&] { return (waited += FrameLength) > 2; });
    quick.MarkLoadingComplete();
    // After 2 of 7 seconds the bar is at about 0.29 and would need 5 more. Once loading is over it
    // takes about 1.65 instead.
    EXPECT_NEAR(Advance(quick, [&] { return quick.IsComplete(); }), 1.65f, 0.1f);
}

TEST_F(ShellScreensTest, splash_shows_its_progress_and_tells_when_its_logo_is_gone)
{
    auto& splash = Show<SplashLoadingMenuManager>();
    splash.SetTargetValue(0.5f);
    EXPECT_FALSE(splash.LogoShowAnimComplete());
    Wait(3);
    EXPECT_TRUE(splash.LogoShowAnimComplete());
    EXPECT_NE(splash.FindBelow("loadingText")->Get<Text>()->GetText().find("50"), std::string::npos);
    EXPECT_FLOAT_EQ(splash.FindBelow("slider")->Get<Slider>()->Value(), 0.5f);

    splash.MarkLoadingComplete();
    EXPECT_TRUE(WaitUntil([&] { return splash.CheckSliderAnimComplete(); }));
    GameManager::UI().HideUIForm(&splash);
    EXPECT_FALSE(splash.IsActive());
    // The form is inactive at once, so the logo can't fly as its child. It is found in the form's
    // group instead, where it rises and is gone after half a second.
    SceneObject* flying = splash.Group()->Find("logo");
    ASSERT_TRUE(flying) << "it leaves in sight";
    const float height = flying->WorldPosition().y;
    Wait(0.2f);
    EXPECT_GT(flying->WorldPosition().y, height);
    EXPECT_FALSE(splash.LogoHideAnimComplete());
    Wait(0.3f);
    EXPECT_TRUE(splash.LogoHideAnimComplete());
    EXPECT_FALSE(splash.Group()->Find("logo"));
    EXPECT_FALSE(Scene::Get().Find("MapBGImage"));
}

TEST_F(ShellScreensTest, splash_brings_the_logo_of_the_language)
{
    for (auto [language, width] : {std::pair{Language::Korean, 828.0f}, {Language::Polish, 842.0f}}) {
        Wait(0.1f);
        GameManager::Localization().SetLanguage(language);
        auto& splash = Show<SplashLoadingMenuManager>();
        Wait(2);
        auto& picture = *splash.FindBelow("Logo_Image")->Get<Image>();
        // The width tells which picture was loaded, as the two languages have logos of different
        // sizes.
        EXPECT_EQ(picture.Size().x, width);
        EXPECT_EQ(picture.Alpha(), 1);
        EXPECT_TRUE(picture.GetSprite());
        EXPECT_EQ(splash.FindBelow("logo")->Scale().x, 1);
        // All forms are released, so the next language gets a splash that is built anew and not
        // the one that is already there.
        GameManager::UI().ReleaseAllUIForm();
    }
}

TEST_F(ShellScreensTest, unfolding_the_phone_fills_the_sides)
{
    // The mask form has to exist first, so that the resize comes after the shell has been set up.
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().HasUIForm("GlobalMaskPanel"); }));
    EXPECT_FALSE(GameManager::UI().IsShown("FuzzyBoundary"));
    engine.window.Resize(640, 480);
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("FuzzyBoundary"); }));
}

TEST_F(ShellScreensTest, loading_sign_gives_up_after_three_seconds_at_least)
{
    // The first number is the time asked for, the second the time expected: 1.5 is raised to 3,
    // while 5 stays 5.
    for (auto [wanted, seconds] : {std::pair{1.5f, 3.0f}, {5.0f, 5.0f}}) {
        auto& sign = Show<LoadingMenu>(wanted);
        int timeOuts = 0;
        sign.SetTimeOutAction([&] {
            ++timeOuts;
            // The action runs before the sign closes, so it still finds the sign on screen.
            EXPECT_TRUE(IsShown<LoadingMenu>());
        });
        Play("tap blackBG"); // in vain
        // The 0.6 seconds make up for what Show and the tap have used. The next wait goes just
        // past the limit.
        Wait(seconds - 0.6f);
        EXPECT_TRUE(IsShown<LoadingMenu>());
        Wait(0.7f);
        EXPECT_EQ(timeOuts, 1);
        EXPECT_FALSE(IsShown<LoadingMenu>());
    }
}

TEST_F(ShellScreensTest, a_stuck_mask_yields_to_three_quick_taps)
{
    Wait(0.5f);
    GameManager::UI().ShowUIForm("GlobalMaskPanel");
    EXPECT_TRUE(WaitUntil(IsMaskShown));
    // The button is clicked directly, so the taps take no time of their own and the pauses are
    // exactly those given.
    auto tap = [&] { GameManager::UI().GetUIForm("GlobalMaskPanel")->FindBelow("blackBG")->Get<Button>()->Click(); };
    auto tapThrice = [&](float pause) {
        tap();
        tap();
        Wait(pause);
        tap();
        Wait(0.1f);
    };
    tapThrice(0);
    EXPECT_TRUE(IsMaskShown()) << "it has just come";
    Wait(3);
    tapThrice(1.5f);
    EXPECT_TRUE(IsMaskShown()) << "too slow";
    // The late third tap could count as the first of a new series. This wait lets it expire, so
    // the three taps that follow stand alone.
    Wait(1.2f);
    tapThrice(0);
    EXPECT_FALSE(IsMaskShown());
}
