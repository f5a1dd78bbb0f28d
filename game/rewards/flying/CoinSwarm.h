#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/rewards/flying/CoinsInFlight.h"

#include <vector>

class RotateCoin;

// Seven coins that fly into the coin counter, one after another, while the amount rises and fades. The counter counts
// up as they land, and ends on all of them.
class CoinSwarm : public Component {
public:
    void Reserve(int num); // once for each flight; more when there are more
    void SetAmount(int num);
    Routine Fly(int num, Vec3 targetPos); // ends when the counter has all
    void OnReset();

    static int GetNeedRotateCoinsCount(int coinNum) { return 7; }

protected:
    void WhenDisabled() override { inFlight.Abort(); }

private:
    void TakeCoins(int count);
    void ShowAmount();
    void Launch(RotateCoin& coin, Vec3 place, Vec3 targetPos, Action land);
    void Land(int num);

    CoinsInFlight inFlight;
    std::vector<Ref<RotateCoin>> rotateCoins;
    Ref<Text> fadeText;

    FIELDS(CoinSwarm, Component, fadeText)
};
