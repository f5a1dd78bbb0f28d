/*
 * A countdown widget is started with some time left, the clock is moved on, and the text on the
 * screen is compared. Most tests jump with Pass, while those about ticking run real frames. The
 * handler counts how often the end is announced, and two relatives of the widget are checked for
 * their font size and their pointer.
 */
#include "engine/render/ScreenCanvas.h"
#include "engine/scene/Layout.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/CountdownTimer_SetTextSize.h"
#include "tests/GameUnderTest.h"

#include <set>

namespace {

class CountdownTest : public GameUnderTest {
protected:
    CountdownTest()
    {
        screen = Scene::Get().Root().AddChild("Screen");
        screen->Add<ScreenCanvas>();
        Wait(0.1f);
        timer = Instantiate<CountdownTimer>("Countdown", screen.Get());
        timer->AddCountdownOver(countEnd);
        // Added twice on purpose: the tests still expect a single call at the end.
        timer->AddCountdownOver(countEnd);
    }

    void Start(TimeSpan left) { timer->StartCountdown(DateTime::Now() + left); }
    // When the time is hidden, the message in its place is given as its term, such as
    // "Story.Finished", and not as translated text.
    std::string Shown() const
    {
        return timer->timeText->IsActive() ? timer->timeText->GetText() : timer->GlyText().Term();
    }
    // Moves the clock without playing the seconds in between, so an hour costs one frame.
    void Pass(int seconds)
    {
        Clock::Get().Advance(TimeSpan::Seconds(seconds));
        timer->SetActive(false);
        timer->SetActive(true); // it writes the time at once when it is seen again
        engine.Frame(0);
    }

    Ref<SceneObject> screen;
    Ref<CountdownTimer> timer;
    int ends = 0;
    CountdownTimer::CountdownOverHandler countEnd = [this](CountdownTimer&) { ++ends; };
};

} // namespace

TEST_F(CountdownTest, writes_days_or_a_clock)
{
    Start(TimeSpan(26, 0, 0));
    EXPECT_EQ(Shown(), "1d 02h");
    Start(TimeSpan(2, 5, 9));
    EXPECT_EQ(Shown(), "02:05:09");
    Start(TimeSpan(0, 59, 3));
    EXPECT_EQ(Shown(), "00:59:03");
    // Needs a new start below before the text is compared; an hour that is not zero is not tried
    // here.
    timer->SetHideZeroHour(true);
    Start(TimeSpan(0, 59, 3));
    EXPECT_EQ(Shown(), "59:03");
}

// On a phone with twenty frames a second, too.
TEST_F(CountdownTest, leaves_out_no_second)
{
    Start(TimeSpan::Seconds(60.5));
    std::set<std::string> seen;
    // 1200 frames of 0.05 seconds bring the time left from 60.5 to 0.5 seconds. That passes 60
    // full seconds and so shows 61 different texts; a skipped one would make the set smaller.
    for (int frame = 0; frame < 60 * 20; ++frame) {
        engine.Frame(0.05f);
        seen.insert(Shown());
    }
    EXPECT_EQ(seen.size(), 61);
}

TEST_F(CountdownTest, says_once_that_the_time_is_up)
{
    Start(TimeSpan::Seconds(10));
    Pass(4);
    EXPECT_EQ(Shown(), "00:00:06");
    Pass(7);
    EXPECT_EQ(Shown(), "Story.Finished");
    Pass(5);
    EXPECT_EQ(ends, 1);

    // Handlers are used up by the end they were told of, so a second countdown runs out without
    // raising the count.
    Start(TimeSpan::Seconds(1)); // nobody has asked to be told again
    Pass(2);
    EXPECT_EQ(ends, 1);
}

TEST_F(CountdownTest, does_not_show_what_the_layout_does_when_it_is_too_late)
{
    // Without a tip to show instead, the time stays visible, and being ten seconds late is written
    // as zero and not as a negative time.
    timer->tipText = nullptr;
    Start(TimeSpan::Seconds(-10));
    EXPECT_EQ(Shown(), "00:00:00");
}

TEST_F(CountdownTest, whoever_starts_the_next_one_at_the_end_hears_of_its_end)
{
    // The handler adds another one and starts again while the end is still being announced. What
    // it adds must outlive the clearing of the old handlers, or the second end would go uncounted.
    timer->AddCountdownOver([this](CountdownTimer&) {
        timer->AddCountdownOver(countEnd);
        Start(TimeSpan::Seconds(5));
    });
    Start(TimeSpan::Seconds(1));
    Pass(2);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(Shown(), "00:00:05");
    Pass(6);
    EXPECT_EQ(ends, 2);
}

TEST_F(CountdownTest, says_offline_until_it_is_back)
{
    Start(TimeSpan(1, 0, 0));
    timer->SetOffline(true);
    Pass(60);
    EXPECT_EQ(Shown(), "Common.Offline");
    timer->SetOffline(false);
    Pass(60);
    // The time runs on while offline: an hour less two passes of 60 seconds leaves 58 minutes.
    EXPECT_EQ(Shown(), "00:58:00");

    timer->SetOffline(true);
    // Now the end falls into the offline time. The offline text keeps precedence, and the finish
    // shows only after the return.
    Pass(3600);
    timer->OnRefresh();
    EXPECT_EQ(Shown(), "Common.Offline");
    timer->SetOffline(false);
    timer->OnRefresh();
    EXPECT_EQ(Shown(), "Story.Finished");
}

TEST_F(CountdownTest, days_are_written_larger)
{
    SceneObject& label = screen->AddChild("Label");
    auto& sized = label.Add<CountdownTimer_SetTextSize>();
    sized.timeText = label.AddChild("timeText").Add<Text>();
    sized.StartCountdown(DateTime::Now() + TimeSpan::Days(3));
    // With days left the size is 40, and with hours only it is 32, so the same label must change
    // back as well.
    EXPECT_EQ(sized.timeText->FontSize(), 40);
    sized.StartCountdown(DateTime::Now() + TimeSpan::Hours(5));
    EXPECT_EQ(sized.timeText->FontSize(), 32);
}

TEST_F(CountdownTest, the_clock_ticks_until_the_time_is_up)
{
    auto& bar = Instantiate<ClockBar>("ClockBar", screen.Get());
    bar.OnReset();
    bar.StartCountdown(DateTime::Now() + TimeSpan::Seconds(10));
    // Half a second past the second tick, so that the check does not depend on the exact frame of
    // a tick.
    Wait(2.5f);
    EXPECT_FLOAT_EQ(bar.pointer->Rotation().z, -270); // two quarter turns on
    // Called with over seven seconds left: the finish text replaces the time without waiting for
    // the end.
    bar.SetFinishState();
    EXPECT_TRUE(bar.finishText->IsActive());
    EXPECT_FALSE(bar.timer->timeText->IsActive());
}
