/*
 * Checks how the game gets harder or easier with the player's results. Events move a score and
 * wins or losses move a tier, both kept in DdaModelData. Before a deal, DdaStreakInjector turns
 * the tier into more kinds, or takes kinds away to ease the level; after the deal it corrects the
 * tier to what was really placed. The last test covers the choice of kind for a single tile.
 */
#include "game/framework/Analytics.h"
#include "game/level/model/difficulty/DdaStreakInjector.h"
#include "game/level/model/difficulty/DdaStreakManager.h"
#include "game/level/model/rules/difficulty/DDATileAssigner.h"

#include <gtest/gtest.h>

TEST(Difficulty, the_score_stays_within_its_bounds)
{
    // A win adds 10, as 74 to 84 shows, so 95 stops at 100 instead of reaching 105. The new level
    // is empty when the change stays within one level: 60 to 55 does, 50 to 45 drops to level 1.
    const struct {
        int before;
        DdaScoreEvent event;
        int after;
        std::optional<int> newLevel;
    } cases[] = {{95, DdaScoreEvent::Win, 100, {}},   {10, DdaScoreEvent::Fail, 0, {}},
                 {50, DdaScoreEvent::UseProp, 45, 1}, {74, DdaScoreEvent::Win, 84, 3},
                 {60, DdaScoreEvent::Quit, 55, {}},   {90, DdaScoreEvent::UseContinue, 80, 3}};
    for (const auto& c : cases) {
        DdaModelData data;
        data.Score = c.before;
        DdaScoreManager::AddScore(data, c.event);
        EXPECT_EQ(data.Score, c.after);
        EXPECT_EQ(DdaScoreManager::TryGetLevelTransition(c.before, c.after), c.newLevel);
    }
}

TEST(Difficulty, every_third_win_adds_a_kind_and_a_loss_takes_one)
{
    DdaModelData data;
    // Twelve wins would make 12 / 3 = 4 tiers, so the last round checks the cap of 3.
    for (int win = 1; win <= 12; ++win) {
        DdaStreakManager::OnWin(data, 3, 3);
        EXPECT_EQ(data.DdaTier, std::min(win / 3, 3));
    }
    // Using a booster leaves the tier alone. Quitting takes one tier and clears the count of wins.
    DdaStreakManager::ProcessSettlement(data, DdaScoreEvent::UseProp, 3, 3);
    EXPECT_EQ(data.DdaTier, 3);
    DdaStreakManager::ProcessSettlement(data, DdaScoreEvent::Quit, 3, 3);
    EXPECT_EQ(data.DdaTier, 2);
    EXPECT_EQ(data.WinCounter, 0);
}

TEST(Difficulty, a_level_loses_kinds_for_who_needs_it_or_gets_some_after_many_wins)
{
    using Action = DdaStreakInjector::ActionKind;
    const LevelItemData row{.TryCount = 3, .TypeCountMin = 4};
    // Easing goes before the tier: the first row has tier 2 and still loses kinds. Entering more
    // often takes more away, but never below TypeCountMin: 20 entries leave 4. Tier 2 would make
    // 10 + 2 = 12 kinds and is held to 11. A coin pattern is skipped even on the first level of
    // the day.
    const struct {
        int today, entered, tier;
        bool isCoinPattern;
        Action action;
        int kinds;
    } cases[] = {
        {0, 1, 2, false, Action::EaseApplied, 8}, // the first one of the day
        {1, 5, 2, false, Action::EaseApplied, 8}, {1, 20, 0, false, Action::EaseApplied, 4},
        {1, 1, 2, false, Action::ApplyTier, 11}, // no more than there may be
        {1, 1, 0, false, Action::NoOp, 10},       {0, 9, 2, true, Action::Skip, 10},
    };
    for (const auto& c : cases) {
        PlinketPanelData data;
        data.RealLevelData.TotalItemNum = 10;
        for (int cell = 0; cell < 60; ++cell)
            data.RealLevelData.AllLayerTileDict[1][cell] = {};
        // The callback runs only while no level has been counted today: 0 becomes 1, and 1 stays
        // 1. A coin pattern does not count, so 0 stays 0.
        int levelsToday = c.today;
        DdaStreakInjector::ApplyTier(data, {false, c.isCoinPattern, true, c.tier, 3, 11},
                                     {c.today, c.entered, &row, [&] { ++levelsToday; }});
        EXPECT_EQ(data.RealLevelData.TotalItemNum, c.kinds);
        EXPECT_EQ(DdaStreakInjector::LastDiagnostics->LastAction, c.action);
        EXPECT_EQ(levelsToday, c.isCoinPattern ? 0 : 1);
        // The tier asked for is recorded, although the limit let in only one more kind.
        EXPECT_EQ(data.AppliedDdaTier, c.action == Action::ApplyTier ? 2 : 0);
    }
}

TEST(Difficulty, fewer_roadblocks_than_asked_for_count)
{
    std::string told;
    const Registration recorder =
        Analytics::Recorder.Answer([&](const std::string& event, auto&) { told += event + " "; });
    PlinketPanelData data;
    // Two tiers were asked for but the deal placed one, so the tier drops to 1, the kinds become
    // 10 + 1, and the events report the corrected tier.
    data.AppliedDdaTier = 2;
    data.DdaBaseTypeCount = 10;
    DdaStreakInjector::FinalizeAfterDeal(data, 1);
    EXPECT_EQ(data.AppliedDdaTier, 1);
    EXPECT_EQ(data.PlinketData.TotalItemNum, 11);
    EXPECT_EQ(told, "DDA_Streak_Active DDA_Streak_Tier1 ");
}

TEST(Difficulty, helps_with_what_the_rack_needs_and_hinders_with_what_nobody_sees)
{
    constexpr int A = 2, B = 3, C = 4;
    Random random(1);
    DDATileAssigner assigner;
    const DdaProfile easy{2, true, 0.7f, true, 0.4f, true};
    EXPECT_EQ(DDATileAssigner::SelectStrategy(easy, 0.3f, 3), DdaStrategy::Ease);
    EXPECT_EQ(DDATileAssigner::SelectStrategy(easy, 0.3f, 2), DdaStrategy::None);
    EXPECT_EQ(DDATileAssigner::SelectStrategy(easy, 0.8f, 3), DdaStrategy::Harden);
    // C was intended, but the rack has two of A and one more completes it. With the flag set in
    // the next call, C is kept, and kind 99 is not exchanged either.
    EXPECT_EQ(assigner.Assign(C, easy, 0.3f, {{A, 2}, {B, 1}}, {C}, {}, false, random), A);
    EXPECT_EQ(assigner.Assign(C, easy, 0.3f, {{A, 2}, {B, 1}}, {C}, {}, true, random), C);
    EXPECT_EQ(assigner.Assign(99, easy, 0.3f, {{A, 2}, {B, 1}}, {C}, {}, false, random), 99);
    // With an empty rack, the kind that is there most often wins: B, twice.
    EXPECT_EQ(assigner.AssignEase(C, {}, {A, B, B, C}, random), B);
    // A is in the rack and B is in the list of the third argument, which leaves C.
    EXPECT_EQ(assigner.AssignHarden(A, {{A, 1}}, {B}, {A, B, C}, random), C);
    EXPECT_TRUE(DDATileAssigner::ShouldHarden(A, {{A, 1}}, {A, A}, true, 2));
    EXPECT_FALSE(DDATileAssigner::ShouldHarden(A, {}, {A}, false, 2));
}
