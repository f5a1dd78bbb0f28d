#pragma once

#include <map>
#include <string>

// How near somebody is to what comes next, wherever something is collected: a cart of the mine, a set of cards, a
// chapter at home. Who leaves the game in the evening with one of them nearly full comes back.
//
//     NextPrizes::Shares()["Gold"]     0.8: two tenths are missing
struct NextPrizes {
    static std::map<std::string, float> Shares(); // without what is not on, or complete
};
