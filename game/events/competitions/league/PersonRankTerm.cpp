#include "game/events/competitions/league/PersonRankTerm.h"

#include <algorithm>

namespace {

const DateTime First{2023, 11, 10, 15}; // a Friday
constexpr int ShortTerm = 3, Week = 7;  // days

} // namespace

PersonRankTerm PersonRankTerm::Of(int number)
{
    const bool isShort = number % 2 != 0;
    const DateTime end = First.AddDays(number / 2 * Week + (isShort ? ShortTerm : 0));
    return {number, end.AddDays(isShort ? -ShortTerm : ShortTerm - Week), end};
}

// A clock that is set to years ago finds the first one.
PersonRankTerm PersonRankTerm::At(DateTime now)
{
    const int days = std::max(0, (now - First).Days());
    return Of(days / Week * 2 + (days % Week < ShortTerm ? 1 : 2));
}
