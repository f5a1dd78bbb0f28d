#pragma once

// Coins that are the player's, but still on their way: counters show them as they land. However the flight ends, none
// of them stays hidden.
class CoinsInFlight {
public:
    CoinsInFlight() = default;
    CoinsInFlight(const CoinsInFlight&) = delete;
    ~CoinsInFlight() { Abort(); }

    void Reserve(int num);
    void Release(int num); // they have landed
    void ReleaseAll() { Release(reserved); }
    void Abort(); // they are shown at once
    int Left() const { return reserved; }

private:
    int reserved = 0;
};
