#pragma once

// Phones lose their time and wake up years ago, and players set the clock ahead and right again. The game's calendar
// follows the device's clock, but does not go back with it: where the device shows a time that has passed already, the
// calendar goes on from where it was, until the clock is right again or has kept to its new time for a day.
//
// A clock that was ahead gives itself away: it comes back to a time over which it had leapt, and is followed at once.
struct ClockKeeper {
    static void Look();   // when the game begins, and in each frame
    static void Forget(); // before it begins: somebody has set the date by hand, and wants that one
};
