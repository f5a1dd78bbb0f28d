/*
 * Keeps a saved ring of recent ad prices for each category and derives from it the price above
 * which an ad counts as high in value. Record adds a sample, saves all the rings and then logs the
 * new figures. Reads and writes both reach a ring through Window, which first fits it to the
 * configured size. The averages and thresholds are worked out afresh on each call, so a changed
 * remote setting takes effect without a restart.
 */
#include "game/ads/value/AdsLongTermEcpm.h"

#include "game/ads/value/HighValueAdLog.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"

#include <algorithm>
#include <numeric>

AdsLongTermEcpm::State::State()
{
    const std::string text = PlayerPrefsPro::GetString(PrefsKey);
    std::string problem;
    if (!text.empty() && !FromJson(data, text, &problem))
        Log::Info("[AdsLongTermEcpm] 存档解析失败，退回空窗口: " + problem);
    // Indices from a save are used to address the samples, so a window whose numbers don't fit its
    // vector is emptied. The other windows are kept.
    for (WindowData* window : {&data.Rv, &data.Int, &data.AppOpen})
        if (!window->IsSound())
            *window = {};
}

bool AdsLongTermEcpm::WindowData::IsSound() const
{
    // An empty ring is sound only with a write index of 0, hence the max.
    const int size = static_cast<int>(Samples.size());
    return SampleCount >= 0 && SampleCount <= size && WriteIndex >= 0 && WriteIndex <= std::max(0, size - 1);
}

AdsLongTermEcpm::WindowData& AdsLongTermEcpm::Window(AdEcpmCategory category)
{
    StateData& data = state->data;
    WindowData& window = category == AdEcpmCategory::RewardedVideo  ? data.Rv
                         : category == AdEcpmCategory::Interstitial ? data.Int
                                                                    : data.AppOpen;
    window.EnsureCapacity(WindowSize());
    return window;
}

void AdsLongTermEcpm::WindowData::EnsureCapacity(int size)
{
    // Resizing packs the newest samples from index 0, oldest first. With five full slots,
    // WriteIndex 2 and a new size of 3, slots 4, 0 and 1 are copied to 0, 1 and 2, and WriteIndex
    // becomes 0.
    const int before = static_cast<int>(Samples.size());
    if (before == size)
        return;
    std::vector<float> ring(static_cast<size_t>(size));
    const int kept = std::min({SampleCount, size, before});
    // Adding before keeps the left side of the modulo from going negative. When the ring was
    // empty, kept is 0 and the division by zero is never reached.
    for (int i = 0; i < kept; ++i)
        ring[static_cast<size_t>(i)] = Samples[static_cast<size_t>((WriteIndex - kept + i + before) % before)];
    Samples = std::move(ring);
    SampleCount = kept;
    WriteIndex = kept % size;
}

// Needs a ring of at least one slot, which Window provides. Once the ring is full, the write index
// points at the oldest sample, and that one is overwritten.
void AdsLongTermEcpm::WindowData::Add(float sample)
{
    const int size = static_cast<int>(Samples.size());
    Samples[static_cast<size_t>(WriteIndex)] = sample;
    WriteIndex = (WriteIndex + 1) % size;
    SampleCount = std::min(SampleCount + 1, size);
}

int AdsLongTermEcpm::WindowSize()
{
    constexpr int DefaultWindowSize = 100, Largest = 10'000; // all of it is saved with each ad
    const long size = RemoteConfig::Long("HighValue_Ecpm_WindowSize", DefaultWindowSize);
    // A size out of range falls back to the default and is not clamped: 20000 gives 100, not
    // 10000.
    return size < 1 || size > Largest ? DefaultWindowSize : static_cast<int>(size);
}

int AdsLongTermEcpm::MinSamples()
{
    constexpr int DefaultMinSamples = 10;
    const long samples = RemoteConfig::Long("HighValue_Ecpm_MinSamples", DefaultMinSamples);
    // Capped at the window size, because a ring of 5 slots could never gather 10 samples and the
    // average would stay at -1.
    return static_cast<int>(std::min<long>(samples < 1 ? DefaultMinSamples : samples, WindowSize()));
}

void AdsLongTermEcpm::Record(AdEcpmCategory category, float ecpmUsd)
{
    // Written as a negation so that NaN is turned away along with zero and negative prices.
    if (!(ecpmUsd > 0))
        return;
    Window(category).Add(ecpmUsd);
    PlayerPrefsPro::SetModel(PrefsKey, state->data);
    PlayerPrefsPro::Save();
    HighValueAdLog::Sample(category, static_cast<double>(ecpmUsd));
}

double AdsLongTermEcpm::GetAverageEcpmUsd(AdEcpmCategory category)
{
    const WindowData& window = Window(category);
    if (window.SampleCount < MinSamples())
        return -1;
    // The filled slots always start at index 0, even before the ring is full, and their order
    // doesn't matter to a sum. MinSamples is at least 1, so the count is not zero here.
    return std::accumulate(window.Samples.begin(), window.Samples.begin() + window.SampleCount, 0.0) /
           window.SampleCount;
}

int AdsLongTermEcpm::GetSampleCount(AdEcpmCategory category)
{
    return Window(category).SampleCount;
}

double AdsLongTermEcpm::FactorOf(AdEcpmCategory category)
{
    constexpr double DefaultFactor = 1.5;
    if (category == AdEcpmCategory::AppOpen)
        return -1;
    return RemoteConfig::Double(category == AdEcpmCategory::RewardedVideo ? "HighValue_RV_Ecpm_Factor"
                                                                          : "HighValue_INT_Ecpm_Factor",
                                DefaultFactor);
}

double AdsLongTermEcpm::FloorOf(AdEcpmCategory category)
{
    constexpr double DefaultThreshold = 30;
    if (category == AdEcpmCategory::AppOpen)
        return -1;
    return RemoteConfig::Double(category == AdEcpmCategory::RewardedVideo ? "HighValue_RV_Ecpm_Threshold"
                                                                          : "HighValue_INT_Ecpm_Threshold",
                                DefaultThreshold);
}

double AdsLongTermEcpm::GetHighValueThresholdEcpmUsd(AdEcpmCategory category)
{
    if (category == AdEcpmCategory::AppOpen)
        return -1;
    // With too few samples the average of -1 counts as 0, and the floor decides. With the
    // defaults, an average of 24 gives 36, while an average of 10 gives 15 and is lifted to 30.
    return std::max(FactorOf(category) * std::max(GetAverageEcpmUsd(category), 0.0), FloorOf(category));
}
