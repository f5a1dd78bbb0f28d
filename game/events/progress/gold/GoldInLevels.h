#pragma once

// Where the mine meets the levels: which of them have gold, and what a win brings home.
struct GoldInLevels {
    static int Found(); // in the level that is played; 0 unless it counts
};
