#pragma once

#include "engine/scene/SceneObject.h"
#include "game/rewards/flying/CoinsInFlight.h"

// Lets coins fly from somewhere on a screen into its counter, one by one. They are the player's before they do.
class CoinFlyer : public Component {
public:
    void Reserve(int coins) { inFlight.Reserve(coins); } // before they are booked: the counter waits for them
    void FlyFrom(const Placed& start);                   // one of them

protected:
    void WhenDisabled() override { inFlight.Abort(); } // the counter shows them at once

private:
    void Land();

    CoinsInFlight inFlight;

    FIELDS(CoinFlyer, Component)
};
