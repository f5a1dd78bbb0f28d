/*
 * Rates the device by its memory and derives from that the choice of assets and the frame rate.
 * Answers are worked out when first asked for and kept in one Rating, which lasts until the game
 * ends or Forget is called. IsLowEndDevice stands apart: it goes by the model's name and neither
 * uses nor changes the type.
 */
#include "game/framework/device/SystemInfoManager.h"

#include "engine/core/LowerCase.h"
#include "engine/device/Device.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"
#include "game/framework/RemoteConfig.h"

#include <algorithm>
#include <optional>

namespace {

// None and the empty optionals mean "not asked yet", which keeps a known false apart from an open
// question.
struct Rating {
    ::DeviceType type = DeviceType::None;
    std::optional<bool> usesLowAssetsByRemote;
    std::optional<bool> isKnownLowEnd;
};
PerGame<Rating> rating;

} // namespace

DeviceType SystemInfoManager::DeviceType()
{
    if (rating->type == ::DeviceType::None)
        rating->type = GetDeviceType();
    return rating->type;
}

DeviceType SystemInfoManager::GetDeviceType()
{
    int memory = Device::Get().facts.memoryMegabytes;
    int graphics = Device::Get().facts.graphicsMemoryMegabytes;
    // The poorer of the two values decides: 4096 MB of memory with 200 MB for graphics is still
    // SurpLow. The tests go from the lowest rating up, and each relies on those before it.
    if (memory <= 1024 || graphics <= 200)
        return ::DeviceType::SurpLow;
    if (memory <= 2048 || graphics <= 512)
        return ::DeviceType::Low;
    // Graphics memory no longer counts here: 3072 MB is Normal and 3073 MB is High.
    return memory > 3072 ? ::DeviceType::High : ::DeviceType::Normal;
}

bool SystemInfoManager::IsUseLowAsset()
{
    // The first answer is kept, so a value that arrives later has no effect until the rating is
    // forgotten. Without a remote value, devices rated Low or below use the low assets.
    if (!rating->usesLowAssetsByRemote)
        rating->usesLowAssetsByRemote = RemoteConfig::PersistedBool("Is_Use_Low_Asset_By_Low_Device", true);
    return DeviceType() <= ::DeviceType::Low && *rating->usesLowAssetsByRemote;
}

int SystemInfoManager::GetTargetFrameRate()
{
    // Only a rate of exactly 90 is treated specially; a screen of 120 gets 60 like the others. The
    // 45 below shows each frame for two refreshes of a 90 Hz screen.
    if (Device::Get().facts.refreshRate != 90)
        return 60;
    return DeviceType() == ::DeviceType::High ? 90 : 45; // anything between would stutter on such a screen
}

int SystemInfoManager::GetSystemMemory()
{
    // Whole thousands, rounded down: 4096 gives 4 and 3900 gives 3.
    return Device::Get().facts.memoryMegabytes / 1000;
}

void SystemInfoManager::Forget()
{
    // Also drops the remote answer and the result of the model search, so all three are worked out
    // afresh.
    rating = Rating();
}

const std::vector<std::string>& SystemInfoManager::DeviceHelper::LowEndDeviceModelNames()
{
    // Parts of model names, in any case and order; a name listed twice changes nothing. A short
    // entry such as Y02 also matches longer names that contain it.
    static const std::vector<std::string> names{
        "moto g pure",    "Lenovo TB-X306F", "LM-K410",     "LM-K200",           "ZTE Blade L9",
        "moto e13",       "moto e(7)",       "vivo 1904",   "RMX3063",           "Infinix X6512",
        "Infinix X6511E", "Infinix X6823C",  "RMX2185",     "TECNO BG6m",        "itel A662LM",
        "GFY-LX3",        "GFY-LX2",         "GFY-LX2P",    "GFY-LX3",           "Infinix X6525D",
        "V2026",          "RMX1911",         "RMX3201",     "nokia 1.3",         "sm-j260",
        "moto e13",       "Redmi 9A",        "vivo 2015",   "itel A50",          "Lenovo Tab M10 HD (2nd Gen)",
        "moto e13",       "realme C12",      "Y02",         "itel A60s",         "Infinix SMART 7 HD",
        "vivo 1906",      "Redmi A1",        "TECNO POP 7", "motorola one macro"};
    return names;
}

bool SystemInfoManager::DeviceHelper::IsLowEndDevice()
{
    if (!rating->isKnownLowEnd) {
        std::string model = LowerCase(Device::Get().facts.model);
        Log::Info("DeviceModel:" + model);
        const std::vector<std::string>& names = LowEndDeviceModelNames();
        // Both sides are put in lower case, because the list and the devices need not agree on
        // capitals.
        rating->isKnownLowEnd = std::any_of(names.begin(), names.end(), [&](const std::string& name) {
            return model.find(LowerCase(name)) != std::string::npos;
        });
    }
    return *rating->isKnownLowEnd;
}
