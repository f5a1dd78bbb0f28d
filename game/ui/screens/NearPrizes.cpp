/*
 * Fills the row anew whenever it is enabled, with the first three prizes, in the order given, that
 * are near enough and have a picture. With none left, the row is switched off.
 */
#include "game/ui/screens/NearPrizes.h"

#include "game/rewards/NextPrize.h"
#include "game/ui/FillList.h"
#include "game/ui/screens/NearPrize.h"

COMPONENT(NearPrizes)

void NearPrizes::WhenEnabled()
{
    constexpr size_t Most = 3;
    std::vector<NextPrize> prizes = NextPrize::All();
    std::erase_if(prizes, [](const NextPrize& prize) { return prize.part < NextPrize::Near || prize.picture.empty(); });
    prizes.resize(std::min(prizes.size(), Most));
    Prizes->SetActive(!prizes.empty());
    FillList(*Prizes, prizes, [](NearPrize& row, const NextPrize& prize) { row.Show(prize); });
}
