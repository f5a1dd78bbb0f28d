/*
 * Asks the registered sources how near their prizes are and sorts the answers.
 */
#include "game/rewards/NextPrize.h"

#include <algorithm>

float NextPrize::Part(int done, int whole)
{
    // 7 of 10 gives 0.7, 12 of 10 is cut to 1.
    return whole > 0 ? std::min(1.0f, static_cast<float>(done) / static_cast<float>(whole)) : None;
}

std::vector<NextPrize> NextPrize::All()
{
    std::vector<NextPrize> prizes;
    for (const auto& source : Sources)
        if (NextPrize prize = source.what(); prize.part >= 0) {
            prize.name = source.name;
            prizes.push_back(std::move(prize));
        }
    std::ranges::stable_sort(prizes, std::greater(), &NextPrize::part);
    return prizes;
}
