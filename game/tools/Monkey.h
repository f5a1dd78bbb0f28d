#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Random.h"
#include "game/tools/Belongings.h"
#include "game/tools/Ledger.h"

#include <deque>
#include <map>
#include <string>
#include <utility>

class PointerListener;

// Plays without a plan: it taps, drags, presses back, turns the language, the network and the clock, and now and then
// plays a level properly or merges, so that it gets on. It is curious: what it has tapped least attracts it most. The
// same seed does the same. It outlives the game, to go on in the next one.
class Monkey {
public:
    explicit Monkey(uint64_t seed) : random(seed) {}

    void Act(); // does one thing, and watches what comes of it for a moment

    // What the player owned at the end of the last frames, each change once. A game that is killed now must remember
    // one of these.
    const std::deque<std::pair<double, Belongings>>& Memory() const { return memory; }
    const std::string& Riddles() const { return riddles; } // what the player got or lost for no known reason
    void Forget();                                         // another game begins
    std::string LastDeeds() const;                         // and what the player got or lost by them

private:
    void Choose();
    void TapSomething(int times);
    void PlayTile();
    bool Merge(); // two of a kind; false: there are none
    bool Buy();   // anything that has a price here; false: nothing has
    void DragSomewhere();
    void Fold();
    void TurnClock();
    void TurnLanguage();
    void SwitchNetwork();
    void Disturb(); // a service, the store or the ads have a bad day
    void Wait(float seconds);
    void Watch();
    void Note(std::string deed);
    PointerListener* MostAttractive();
    Vec2 Anywhere();

    Random random;
    std::map<std::string, int> known; // how often each thing was tapped
    std::deque<std::pair<double, Belongings>> memory;
    std::deque<std::string> deeds;
    Ledger ledger;
    std::string riddles;
};
