#pragma once

// The level that a developer wants to be in.
struct TargetLevel {
    static void Open(int level); // it is the one to play next, and every screen shows it
    static void Begin();         // the one to play next begins now, wherever the game stands
};
