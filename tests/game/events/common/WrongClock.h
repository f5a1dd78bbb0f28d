#pragma once

#include "game/data/PlayerDataComponent.h"
#include "tests/GameUnderTest.h"

#include <ostream>

// What a player does with an event who looks in once a day: takes leave of the one that is over, and joins the next.
struct VisitedEvent {
    DateTime (*visit)(); // says when the event ends that the player is in
    void (*finish)();    // before its time

    friend void PrintTo(const VisitedEvent&, std::ostream* to) { *to << "an event"; }
};

// Somebody sets the clock months ahead, takes part in what is on there, and sets it right again. Each event adds itself
// to this test among its own:
//
//     INSTANTIATE_TEST_SUITE_P(Gold, WrongClock, testing::Values(VisitedEvent{VisitGold, SettleGold}));
class WrongClock : public GameUnderTest, public testing::WithParamInterface<VisitedEvent> {
protected:
    WrongClock() { GameManager::PlayerData().SetNowLevel(120); }

    std::vector<std::string> EndsFrom(DateTime first, int days)
    {
        std::vector<std::string> ends;
        for (int day = 0; day < days; ++day) {
            engine.clock.RunByHand(first.AddDays(day));
            GetParam().visit();
            ends.push_back(GetParam().visit().ToText());
        }
        return ends;
    }
};
