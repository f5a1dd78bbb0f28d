/*
 * Checks what the game derives from the facts of a device: its class, its frame rate, whether it
 * counts as weak, and which vibrations it gives. A test writes into the facts of a bare Device and
 * asks static helpers, which are not handed that device but find it by themselves.
 */
#include "engine/device/Device.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/PerGame.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/device/SystemInfoManager.h"

#include <gtest/gtest.h>

namespace {

class SystemInfoTest : public testing::Test {
protected:
    // The body runs before the member device is destroyed, so what the game keeps ends while its
    // device still exists.
    ~SystemInfoTest() override { GameLife::End(); }
    Device device;
};

} // namespace

TEST_F(SystemInfoTest, memory_rates_the_device)
{
    struct Case {
        int memory, graphics;
        DeviceType type;
    };
    // The weaker of the two numbers decides: 1024 of memory is SurpLow even with 4000 of graphics.
    // Neighbours such as 3072 and 3073 pin down a limit from both sides.
    for (const Case& c :
         {Case{1024, 4000, DeviceType::SurpLow}, Case{8000, 200, DeviceType::SurpLow}, Case{1025, 256, DeviceType::Low},
          Case{2049, 512, DeviceType::Low}, Case{3072, 1024, DeviceType::Normal}, Case{3073, 513, DeviceType::High}}) {
        device.facts.memoryMegabytes = c.memory;
        device.facts.graphicsMemoryMegabytes = c.graphics;
        EXPECT_EQ(SystemInfoManager::GetDeviceType(), c.type) << c.memory << " " << c.graphics;
    }
    device.facts.memoryMegabytes = 3000;
    device.facts.graphicsMemoryMegabytes = 1024;
    device.facts.refreshRate = 90;
    EXPECT_EQ(SystemInfoManager::GetTargetFrameRate(), 45);
    device.facts.memoryMegabytes = 8000; // rated once
    EXPECT_EQ(SystemInfoManager::GetTargetFrameRate(), 45);
    // Unlike the rating, the refresh rate is read afresh and halved: 90 gives 45, and 120 gives
    // 60.
    device.facts.refreshRate = 120;
    EXPECT_EQ(SystemInfoManager::GetTargetFrameRate(), 60);
}

TEST_F(SystemInfoTest, weak_phones_are_known_by_part_of_their_name)
{
    device.facts.model = "Xiaomi REDMI 9A Pro";
    EXPECT_TRUE(SystemInfoManager::DeviceHelper::IsLowEndDevice());
    SystemInfoManager::Forget();
    device.facts.model = "";
    EXPECT_FALSE(SystemInfoManager::DeviceHelper::IsLowEndDevice());
}

TEST_F(SystemInfoTest, nothing_vibrates_when_the_player_does_not_want_it)
{
    bool isMuted = true;
    Registration player = PlayerSettings::ShakeMuted.Answer([&] { return isMuted; });
    std::vector<Haptic> felt;
    device.Vibrated.Add([&](Haptic haptic) { felt.push_back(haptic); });
    AnviloUtility::PlayerVibrator(EVibatorType::Heavy);
    isMuted = false;
    for (EVibatorType type : AllOf<EVibatorType>())
        AnviloUtility::PlayerVibrator(type);
    // A Heavy felt while muted would stand in front of Selection and break the match.
    EXPECT_EQ(felt, (std::vector{Haptic::Selection, Haptic::Light, Haptic::Medium, Haptic::Heavy, Haptic::Success,
                                 Haptic::Failure}));
}
