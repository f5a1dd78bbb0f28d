/*
 * Each override is set, read back through its getter and then taken back or moved on, so that a
 * test sees both its effect and its end.
 */
#include "game/ads/AdChaseDebugOverride.h"
#include "game/data/overrides/DebuggerFloatingWidgetLayout.h"
#include "game/data/overrides/LevelContinueSimplifyDebugOverride.h"
#include "game/data/overrides/RemoteConfigDebugForceOn.h"
#include "tests/GameUnderTest.h"

class Overrides : public GameUnderTest {};

TEST_F(Overrides, decide_for_this_device_until_they_are_taken_back)
{
    // Here true resolves to false. One cycle later false stays false, and after a second cycle
    // even false resolves to true.
    AdChaseDebugOverride::SetLocalMode(7);
    EXPECT_FALSE(AdChaseDebugOverride::ResolveEnabled(true));
    AdChaseDebugOverride::CycleMode();
    EXPECT_FALSE(AdChaseDebugOverride::ResolveEnabled(false));
    AdChaseDebugOverride::CycleMode();
    EXPECT_TRUE(AdChaseDebugOverride::ResolveEnabled(false));

    LevelContinueSimplifyDebugOverride::ToggleLocalEnabled();
    EXPECT_TRUE(LevelContinueSimplifyDebugOverride::IsEnabled());
    LevelContinueSimplifyDebugOverride::ClearLocalOverride();
    EXPECT_FALSE(LevelContinueSimplifyDebugOverride::IsEnabled());

    RemoteConfigDebugForceOn::ToggleLocalForceOn("Some_Switch");
    EXPECT_TRUE(RemoteConfigDebugForceOn::GetBool("Some_Switch", false));
    // The second toggle has to leave no stored key behind, which is more than storing false.
    RemoteConfigDebugForceOn::ToggleLocalForceOn("Some_Switch");
    EXPECT_FALSE(PlayerPrefsPro::HasKey("RemoteConfigDebugForceOn_Some_Switch"));

    EXPECT_EQ(DebuggerFloatingWidgetLayout::GetDdaAnchorX(), 72);
    // Expanding the recorder pushes the neighbouring anchor from 72 to 226, 154 further along.
    RecorderFloatingWidgetDebugOverride::ToggleExpanded();
    EXPECT_EQ(DebuggerFloatingWidgetLayout::GetDdaAnchorX(), 226);
}
