#pragma once

#include "engine/scene/SceneObject.h"
#include "game/rewards/flying/CoinsInFlight.h"

// Lets coins fly from the beds into the counter, one by one. They are the player's before they do.
class FarmSudokuCoinFlyer : public Component {
public:
    void Earn(int coins);
    void FlyFrom(const Placed& bed); // one of them

protected:
    void WhenDisabled() override { inFlight.Abort(); } // the counter shows them at once

private:
    void Land();

    CoinsInFlight inFlight;

    FIELDS(FarmSudokuCoinFlyer, Component)
};
