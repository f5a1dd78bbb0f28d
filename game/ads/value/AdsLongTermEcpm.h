#pragma once

#include "engine/core/Enums.h"
#include "engine/core/Fields.h"
#include "game/framework/PerGame.h"

#include <string>
#include <vector>

ENUM(AdEcpmCategory, RewardedVideo, Interstitial, AppOpen)

// What the last hundred ads of each kind brought, over all runs, in dollars for a thousand views. An ad that beats
// their average by half is worth a special reward.
class AdsLongTermEcpm {
public:
    static void Record(AdEcpmCategory category, float ecpmUsd);
    static double GetAverageEcpmUsd(AdEcpmCategory category); // -1 while there are too few
    static double GetHighValueThresholdEcpmUsd(AdEcpmCategory category);
    static int GetSampleCount(AdEcpmCategory category);
    static double FactorOf(AdEcpmCategory category);
    static double FloorOf(AdEcpmCategory category);
    static int WindowSize();
    static int MinSamples();

    // A ring of samples.
    struct WindowData {
        std::vector<float> Samples;
        int WriteIndex = 0;
        int SampleCount = 0;

        bool IsSound() const;          // a save may hold anything
        void EnsureCapacity(int size); // keeps the newest
        void Add(float sample);

        FIELDS(WindowData, void, Samples, WriteIndex, SampleCount)
    };

private:
    struct StateData {
        WindowData Rv, Int, AppOpen;

        FIELDS(StateData, void, Rv, Int, AppOpen)
    };
    struct State {
        StateData data;
        State();
    };
    static WindowData& Window(AdEcpmCategory category);

    static constexpr const char* PrefsKey = "Ads_LongTermEcpm_Windows";
    static inline PerGame<State> state;
};
