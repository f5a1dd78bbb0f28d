/*
 * Turns draw numbers and serial texts into league seats, and seats into the document paths that
 * belong to them.
 */
#include "game/events/competitions/league/PersonRankSeat.h"

#include "engine/core/Format.h"

#include <cstdio>

PersonRankSeat PersonRankSeat::AtPosition(int term, int position)
{
    // Fifty to a group: position 50 gives group 1, index 50, and position 51 gives group 2, index
    // 1.
    return {term, (position - 1) / PerGroup + 1, (position - 1) % PerGroup + 1};
}

PersonRankSeat PersonRankSeat::Of(const std::string& serialNumber)
{
    PersonRankSeat seat;
    const int found = std::sscanf(serialNumber.c_str(), "%d_%d_%d", &seat.term, &seat.group, &seat.index);
    // A text read only in part counts for nothing, so the group stays 0.
    return found == 3 ? seat : PersonRankSeat();
}

std::string PersonRankSeat::SerialNumber() const
{
    return Format("{0:D4}_{1:D4}_{2:D2}", term, group, index);
}

std::string PersonRankSeat::TermPath(int term)
{
    return Format("PersonRank/{0:D8}", term);
}

std::string PersonRankSeat::GroupPath(PersonRankLevel level) const
{
    return Format("{0}/{1}/Group{2:D8}", TermPath(term), ToText(level), group);
}
