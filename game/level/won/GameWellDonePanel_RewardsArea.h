#pragma once

#include "engine/core/Registry.h"
#include "engine/scene/Component.h"
#include "game/level/won/WinReward.h"

#include <functional>
#include <vector>

class WinRewardSlot;

// What a won level gave, side by side: coins, and the goods of running events. After a win at the first try a medal
// turns over, and each count is doubled by a leap of it.
class GameWellDonePanel_RewardsArea : public Component {
public:
    // An event that pays for won levels adds itself; the difficulty is 0, 1 or 2.
    static inline Registry<std::function<WinReward(int difficulty)>> OfEvents;

    void Prepare(int coinNum, bool isFirstWin, int difficulty);
    Tween Appear();
    Sequence PlayFirstWin();                         // nothing when no count is doubled
    void ShowCoinTextAnim(int startNum, int endNum); // an advertisement has multiplied the coins

private:
    void TurnMedal();
    Sequence Leap(WinRewardSlot& slot, bool isFirst);

    Ref<SceneObject> RewardRoot;
    Ref<SceneObject> Slots;
    Ref<SceneObject> DoubleImage;
    Ref<SceneObject> DoubleText; // "x2"
    std::vector<WinReward> rewards;
    std::vector<Ref<WinRewardSlot>> slots;

    FIELDS(GameWellDonePanel_RewardsArea, Component, RewardRoot, Slots, DoubleImage, DoubleText)
};
