#pragma once

// Somebody who plays a little every day, as well as people do. They spend nothing but coins.
struct Person {
    int levels = 0; // that they begin in a day
    int ads = 0;    // that they choose to watch in a day, at most
};
