/*
 * Decides by the device's memory which stages are allowed, and tells the analytics the tier and
 * the cap once per game. Callers give the minimums; one below 1 gives way to the usual value.
 */
#include "game/ads/chase/AdChaseMemoryTier.h"

#include "engine/device/Device.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/Log.h"

#include <algorithm>

namespace {

PerGame<bool> isTold;

int OrUsual(int minimum, int usual)
{
    return minimum < 1 ? usual : minimum;
}

void Tell(const std::string& property, const char* value)
{
    try {
        GameManager::Firebase().SetUserProperty(property, value);
    } catch (const std::exception& error) {
        Log::Warning("[AdChaseMemory] SetUserProperty " + property + " failed: " + error.what());
    }
}

} // namespace

int AdChaseMemoryTier::ReadMemMb()
{
    return Device::Get().facts.memoryMegabytes;
}

const char* AdChaseMemoryTier::LabelForMemMb(int memMb)
{
    // The label goes by the usual limits, not by the minimums passed to Evaluate.
    if (memMb < DefaultStage1MinMemoryMb)
        return "SurpLow";
    if (memMb < DefaultStage2MinMemoryMb)
        return "Low";
    return memMb < DefaultStage3MinMemoryMb ? "Normal" : "High";
}

bool AdChaseMemoryTier::IsStage1Allowed(int memMb, int stage1MinMb)
{
    return memMb >= OrUsual(stage1MinMb, DefaultStage1MinMemoryMb);
}

AdChaseMemoryTier::Decision AdChaseMemoryTier::Evaluate(int memMb, int stage2MinMb, int stage3MinMb)
{
    const int stage2 = OrUsual(stage2MinMb, DefaultStage2MinMemoryMb);
    // Stage 3 never opens before stage 2: minimums of 4000 and 3000 become 4000 and 4000.
    const int stage3 = std::max(stage2, OrUsual(stage3MinMb, DefaultStage3MinMemoryMb));
    return {memMb, stage2, stage3, memMb >= stage2, memMb >= stage3};
}

void AdChaseMemoryTier::TrySetAnalyticsUserProperties(const Decision& decision)
{
    if (isTold || !GameManager::HasFirebase() || !GameManager::Firebase().IsInitFirebaseApp())
        return;
    // Set before the calls, so a property that fails is logged and not tried again; the other one
    // is still sent.
    isTold = true;
    Tell("adchase_device_type", decision.MemoryTierLabel());
    Tell("adchase_stage_cap", decision.StageCapLabel());
}
