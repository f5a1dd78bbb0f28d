#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Geometry.h"
#include "engine/core/Ref.h"

#include <functional>
#include <string>
#include <vector>

class FlyReward;

// How prizes are shown, and what follows. Everything may be left out.
struct RewardShow {
    bool autoGetReward = false;  // they fly by themselves; else the player takes them with a tap
    bool allowInterrupt = false; // a player in a hurry may skip it
    bool isGiven = false;        // all are the player's already, and what another show has shown meanwhile is left out
    Action onGetRewardComplete;  // all have arrived; always called, unless a level begins
    Action onStartGetReward;     // they begin to fly
    Action onCreatePanelSuccess; // the stage is set, and not yet seen: RewardManager::GetRewardPanel<T>() is there

    float autoGetRewardDelayTime = 0.2f;                     // seconds that they are seen before they fly by themselves
    std::string companion = {};                              // a picture: who of the event stands beside its chest
    bool forceHideRewardPanelBg = false;                     // without the darkness: what is behind stays in view
    std::function<Vec3(int index)> rewardWorldPosition = {}; // where each stands, in place of the usual order
    std::vector<Ref<FlyReward>> rewardFlyObjects = {};       // on the screen already: they fly from where they are
};
