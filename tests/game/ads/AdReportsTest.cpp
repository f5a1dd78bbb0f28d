/*
 * Checks the bookkeeping around ads: the tracker's funnel of steps for a show, the reasons for not
 * showing one, the sampling of devices, and the milestones that are reported once. The funnel
 * tests run on a clock they move by hand and read what the tracker passed to Steps as one line of
 * text. The record tests hand in dates instead, so no test has to wait for real time.
 */
#include "game/ads/diagnostics/AdDiagnosticShowBinding.h"
#include "game/ads/diagnostics/AdShowGateEvaluator.h"
#include "game/ads/diagnostics/AdTelemetrySampling.h"
#include "game/ads/value/AnalyticsMilestoneEvaluator.h"
#include "game/ads/value/Return168hWin3AdValueRecord.h"

#include <gtest/gtest.h>
#include <thread>

namespace {

// Writes events down as "step:result " in the order they come. This relies on the step standing
// before the result among the parameters, and the lock is needed because the tracker is also
// called from several threads.
struct Steps : IAdDiagnosticEventSink {
    void Record(const AdDiagnosticEvent& event) override
    {
        std::lock_guard lock(mutex);
        for (const auto& [name, value] : event.Parameters)
            if (name == "step" || name == "result")
                said += value.As<std::string>() + (name == "step" ? ":" : " ");
    }
    std::mutex mutex;
    std::string said;
};

class AdFunnel : public testing::Test {
protected:
    // Empties the text, so each check sees only what was said since the last one. It takes no lock
    // and must not run while other threads still record.
    std::string Said() { return std::exchange(steps->said, ""); }

    int64_t now = 1000;
    std::shared_ptr<Steps> steps = std::make_shared<Steps>();
    // Built from the steps above and used by the binding below, so the order of these members
    // matters.
    AdDiagnosticTracker tracker{[this] { return now; }, true, steps};
    AdShowAttemptRef attempt = AdShowAttemptContext::Create(12, false, 0, "");
    AdDiagnosticShowBinding binding{{.Attempt = attempt, .Tracker = &tracker}, [this] { return now; }};
};

TEST_F(AdFunnel, tells_each_sign_of_life_once_and_how_it_ended)
{
    tracker.RecordShow(attempt, {.step = "sdk_show_returned", .result = "true"});
    binding.Record("sdk_impression", "impression");
    binding.Record("sdk_impression", "impression");
    binding.TerminalOnClose();
    // The attempt has ended with the impression already, so this second ending is dropped.
    binding.Terminal("show_failed", "late");
    EXPECT_EQ(Said(), "sdk_show_returned:true sdk_impression:impression attempt_terminal:impression ");
    // Payment is still heard exactly 30000 after the end, and no longer at 30001.
    now += 30000;
    binding.Record("paid_accepted", "accepted");
    EXPECT_EQ(Said(), "paid_accepted:accepted ");
    now += 1;
    binding.Record("paid_rejected", "rejected");
    EXPECT_EQ(Said(), "");
}

TEST_F(AdFunnel, ends_shows_of_which_nobody_has_heard)
{
    tracker.RecordShow(attempt, {.step = "sdk_show_returned", .result = "true"});
    Said();
    // The watchdog waits until more than 90000 have passed: at the limit it is silent, one later
    // it ends the attempt, and the second tick adds nothing.
    now += 90000;
    tracker.TickWatchdog();
    EXPECT_EQ(Said(), "");
    now += 1;
    tracker.TickWatchdog();
    tracker.TickWatchdog();
    EXPECT_EQ(Said(), "attempt_terminal:timeout ");
}

TEST_F(AdFunnel, knows_which_load_a_show_was_fed_from_and_hears_several_threads)
{
    const AdLoadContextRef load = AdLoadContext::Create({.Stack = "native"});
    tracker.RegisterLoad(load);
    EXPECT_TRUE(tracker.BindSelection(attempt, load->LoadId));
    EXPECT_EQ(tracker.TryGetAttribution(attempt->AttemptId)->Stack, "native");
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([&] {
            for (int n = 0; n < 100; ++n) {
                tracker.RecordLoad(load, "sdk_loaded", "success");
                tracker.RecordShow(attempt, {.step = "sdk_opened", .result = "opened"});
                tracker.TickWatchdog();
            }
        });
    for (std::thread& thread : threads)
        thread.join();
    const std::string said = Said();
    // The first and the last place where it is found are the same, so 400 recordings from four
    // threads were told once.
    EXPECT_EQ(said.find("sdk_opened"), said.rfind("sdk_opened"));
    EXPECT_NE(said.find("sdk_opened"), said.npos);
}

TEST(AdShowGate, names_the_first_reason)
{
    // The limit is fixed at 10 and the level has to be above it, so 10 itself is refused and 11
    // goes on to the next check.
    const auto reason = [](int level, bool removed, bool isReady, float seconds, bool exists) {
        return AdShowGateEvaluator::Evaluate(level, 10, removed, isReady, seconds, exists).Reason;
    };
    EXPECT_EQ(reason(10, true, true, 0, true), "below_level");
    EXPECT_EQ(reason(11, true, true, 0, true), "remove_ads");
    // The grace includes its last moment: 300 seconds still count as starting up, 300.1 do not. An
    // ad that is ready passes without regard to the time.
    EXPECT_EQ(reason(11, false, false, 300, true), "init_grace");
    EXPECT_EQ(reason(11, false, false, 300.1f, false), "no_manager");
    EXPECT_EQ(reason(11, false, true, 0, true), "na");
}

TEST(AdTelemetrySampling, goes_by_the_device)
{
    EXPECT_EQ(AdTelemetrySampling::Fnv1a("abc"), 0x1A47E90Bu);
    // The hash is 440920331 in decimal. Its last two digits, 31, lie inside a share of 32 but not
    // inside one of 31.
    EXPECT_TRUE(AdTelemetrySampling::IsSampled("abc", 32));
    EXPECT_FALSE(AdTelemetrySampling::IsSampled("abc", 31));
    EXPECT_FALSE(AdTelemetrySampling::IsSampled("", 100));
}

class FirstWeek : public testing::Test {
protected:
    // The times in Win and Pay are hours after this start, which must be set before either is
    // recorded.
    FirstWeek() { record.EnsureT0(start); }
    void Win(double hours, int times = 1)
    {
        for (int i = 0; i < times; ++i)
            record.OnLevelWin(start.AddHours(hours));
    }
    void Pay(double hours, double dollars) { record.OnAdPaid(dollars, start.AddHours(hours)); }

    DateTime start{2026, 5, 4, 9};
    Return168hWin3AdValueRecord record;
};

TEST_F(FirstWeek, counts_for_those_who_come_back_and_win_three_times)
{
    Win(1, 5);
    Pay(2, 0.5);
    EXPECT_TRUE(record.Pending.empty()) << "the first day never counts";
    Win(47, 2);
    Pay(47, 0.25);
    // Hour 48 begins the third day, so the two wins at 47 and this one are not added together.
    Win(49);
    EXPECT_TRUE(record.Pending.empty()) << "the wins fall into two days";
    Win(50, 2);
    EXPECT_TRUE(record.Pending.empty()) << "no ad on this day";
    Pay(51, 0.25);
    ASSERT_EQ(record.Pending.size(), 1u);
    // The sum of 0.5, 0.25 and 0.25: money from the first day is part of the value although that
    // day cannot qualify.
    EXPECT_EQ(record.Pending[0].Value, 1);
    // Once qualified, a later payment makes an entry of its own without new wins. The zero after
    // it adds none, nor does the payment at hour 168, when the week is over.
    Pay(167, 0.1);
    Pay(167, 0);
    Pay(168, 0.1);
    ASSERT_EQ(record.Pending.size(), 2u);
    EXPECT_EQ(record.Pending[1].Seq, 2);
}

TEST(AnalyticsMilestones, are_reached_once_and_on_their_day)
{
    const DateTime day(2026, 5, 4, 9);
    AnalyticsMilestoneData record;
    std::string events;
    for (int i = 0; i < 12; ++i)
        events += AnalyticsMilestoneEvaluator::RecordRewardOpportunityShown(record, day);
    EXPECT_EQ(events, "Daily_RV_10");
    // A start on the next day is refused without using the milestone up, so the same level still
    // counts in the call after it.
    EXPECT_EQ(AnalyticsMilestoneEvaluator::TryRecordMainLevelStart(record, 15, day, day.AddDays(1)), "");
    EXPECT_EQ(AnalyticsMilestoneEvaluator::TryRecordMainLevelStart(record, 15, day, day), "First_Day_Level_15_Start");
    EXPECT_EQ(AnalyticsMilestoneEvaluator::TryRecordMainLevelStart(record, 15, day, day), "");
}

} // namespace
