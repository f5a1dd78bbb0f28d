/*
 * Checks which background assets are to be fetched, under which tag and with which priority. The
 * sources that the planner asks, such as events, the background table, merge themes and the card
 * schedule, are answered by the tests themselves, at a fixed moment. Plans are written out as one
 * text and compared whole, so that order, tag, priority and missing or doubled keys count at once.
 */
#include "game/resources/BackgroundDownloadPlanner.h"

#include "game/resources/CardBackgroundDownloadContributor.h"
#include "game/resources/DecorationAreas.h"
#include "game/resources/MergeBackgroundDownloadContributor.h"

#include <gtest/gtest.h>

namespace {

using Planner = BackgroundDownloadPlanner;

class BackgroundDownloadPlannerTest : public testing::Test {
protected:
    struct Event : IBackgroundDownloadContributor {
        explicit Event(std::string asset) : asset(std::move(asset)) {}
        std::string TryGetAssetToDownload(DateTime, int) override { return asset; }
        std::string asset;
    };

    static std::string Told(const std::vector<PlanItem>& plan)
    {
        std::string text;
        for (const PlanItem& item : plan)
            text += item.AssetKey + " " + item.Tag + " " + std::to_string(item.Priority) + "; ";
        return text;
    }

    const DateTime now{2026, 3, 1, 10}; // a Sunday: no event has anything fetched
};

TEST_F(BackgroundDownloadPlannerTest, each_key_is_planned_once_for_its_best_reason)
{
    std::vector<Registration> events;
    // DecorationArea_12 and BG_3 have a second reason to be planned, as an area ahead of 10 and as
    // a background that opens at level 60. Here is local already.
    for (const char* asset : {"DecorationArea_12", "BG_3", "Here"})
        events.push_back(BackgroundDownloadRegistry::Contributors.Add(BackgroundDownloadRegistry::Events, asset,
                                                                      std::make_shared<Event>(asset)));
    Registration table = Planner::LoadBackgroundTable.Answer([this] {
        return std::vector<BackgroundRow>{{3, 60, now}, {4, 10, now}};
    });
    Registration needed = MergeThemes::NeededTheme.Answer([](DateTime, int) { return "Ocean"; });
    Registration ready = MergeThemes::IsThemeReady.Answer([](const std::string& theme) { return theme == "Lily"; });
    Registration unlock = MergeThemes::UnlockLevel.Answer([] { return 15; });
    // Lily is ready and drops out, so Xmas is the one substitute left to fetch.
    Registration others = MergeThemes::SubstituteThemes.Answer([] { return std::vector<std::string>{"Lily", "Xmas"}; });
    auto isLocal = [](const std::string& key) { return key == "Here" || key == "Merge"; };
    // The items do not stand in order of priority: the 50 of Merge_Xmas follows three of 40. Merge
    // is planned although isLocal knows it, as the needed Ocean is not ready.
    EXPECT_EQ(Told(Planner::BuildMapPlan(50, 10, 0, now, isLocal)),
              "BG_3 BgActivity 40; DecorationArea_12 BgActivity 40; Merge BgActivity 40; Merge_Xmas BgMergeSub 50; "
              "DecorationArea_10 BgDecorNear 30; DecorationArea_11 BgDecorNear 30; BG_4 BgOwned 15; DecorationArea_13 "
              "BgDecorFill 10; ");
    // With the unlock level at 15, substitutes join at level 10 and not yet at 9.
    EXPECT_EQ(Told(Planner::BuildEarlyActivityPlan(9, now, isLocal)), "Merge BgActivity 40; ");
    EXPECT_EQ(Told(Planner::BuildEarlyActivityPlan(10, now, isLocal)),
              "Merge BgActivity 40; Merge_Xmas BgMergeSub 50; ");
}

TEST_F(BackgroundDownloadPlannerTest, the_last_area_has_only_the_one_before_it)
{
    EXPECT_EQ(Planner::GetNearDecorationAssetKeys(79),
              (std::vector<std::string>{"DecorationArea_79", "DecorationArea_78"}));
    EXPECT_TRUE(Planner::GetDecorationAheadAssetKeys(79, 3).empty());
    EXPECT_EQ(Planner::GetNearDecorationAssetKeys(0),
              (std::vector<std::string>{"DecorationArea_1", "DecorationArea_2"}));
}

TEST_F(BackgroundDownloadPlannerTest, backgrounds_that_open_soon_go_before_those_that_are_open)
{
    // At level 50 with a reach of 30, level 80 is still in and 81 is out. BG_6 opens one second
    // after now, so its level does not help it.
    const std::vector<BackgroundRow> rows{
        {1, 1, now}, {2, 50, now}, {3, 80, now}, {4, 81, now}, {5, 51, now}, {6, 55, now.AddSeconds(1)}, {7, 40, now},
    };
    auto plan = [&](int current, int count) {
        return Told(Planner::BuildBgPlanItems(50, current, rows, now, 30, count, nullptr));
    };
    // Future ones rise by level (51, 80), owned ones fall (50, 40, 1).
    EXPECT_EQ(plan(0, 5), "BG_5 BgFuture 20; BG_3 BgFuture 20; BG_2 BgOwned 15; BG_7 BgOwned 15; BG_1 BgOwned 15; ");
    // The current background takes one of the two places.
    EXPECT_EQ(plan(7, 2), "BG_7 BgCurrent 25; BG_5 BgFuture 20; ");
}

TEST_F(BackgroundDownloadPlannerTest, cards_come_a_day_before_their_season_and_stay_five_days_longer)
{
    const auto key = Planner::GetStartupCardSetAssetKey;
    EXPECT_EQ(key(25, now), "CardSet") << "without a table";
    EXPECT_EQ(key(24, now), "");
    Registration schedule = CardBackgroundDownloadContributor::LoadCardSchedule.Answer([] {
        return CardBackgroundDownloadContributor::Seasons{{7, DateTime(2026, 3, 1), DateTime(2026, 3, 31)}};
    });
    // One day before 1 March and five after 31 March; both moments themselves still count.
    const DateTime begin(2026, 2, 28), end(2026, 4, 5);
    EXPECT_EQ(key(25, begin.AddSeconds(-1)), "");
    EXPECT_EQ(key(25, begin), "CardSet");
    EXPECT_EQ(key(24, begin), "");
    EXPECT_EQ(key(25, end), "CardSet");
    EXPECT_EQ(key(25, end.AddSeconds(1)), "");
}

} // namespace
