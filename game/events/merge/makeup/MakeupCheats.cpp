/*
 * Adds three cheats that dress the Posy of the menu now open, without touching the Makeover
 * progress. Each one goes through Change, which finds her skin controller, applies the change and
 * logs the result. With no merge menu open, or none that has her, they do nothing.
 */
#include "game/events/merge/makeup/Makeover.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/scrolling/outfits/RigformSkinController.h"
#include "game/framework/Cheats.h"

#include <numeric>

// To look at Posy in all that she can put on. Nothing of it is saved.

namespace {

// Looked up anew for each cheat, since the menu may have closed in between; null when any link of
// the chain is absent.
RigformSkinController* Posy()
{
    const MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    SceneObject* girl = menu ? menu->FindBelow("girlController") : nullptr;
    return girl ? girl->Get<RigformSkinController>() : nullptr;
}

// And says what she wears then.
void Change(const std::function<void(RigformSkinController& posy)>& change)
{
    RigformSkinController* posy = Posy();
    if (!posy)
        return;
    change(*posy);
    posy->LogCurrentSkins();
}

void Wear(int pieces)
{
    // Pieces count from 1: 3 gives 1, 2, 3, and 0 gives an empty set. The lowest value of the
    // cheat keeps the size from going negative.
    std::vector<int> worn(static_cast<size_t>(pieces));
    std::iota(worn.begin(), worn.end(), 1);
    Change([&worn](RigformSkinController& posy) { posy.Wear({worn.begin(), worn.end()}); });
}

void PutOn(int piece)
{
    Change([piece](RigformSkinController& posy) { posy.PutOn(piece); });
}

void TakeOff(int piece)
{
    Change([piece](RigformSkinController& posy) { posy.TakeOff(piece); });
}

} // namespace

CHEATS(Merge, {{.order = 50,
                .name = "PosyWears",
                .label = "Posy, on her screen, with the first so many pieces",
                .pressWith = Wear,
                .number = {.usual = [] { return Makeover::Steps; }, .lowest = 0, .highest = Makeover::Steps}},
               {.order = 55,
                .name = "PosyPutsOn",
                .label = "Posy, on her screen, puts on this piece",
                .pressWith = PutOn,
                .number = {.usual = [] { return 1; }, .lowest = 1, .highest = Makeover::Steps}},
               {.order = 56,
                .name = "PosyTakesOff",
                .label = "Posy, on her screen, takes off this piece",
                .pressWith = TakeOff,
                .number = {.usual = [] { return 1; }, .lowest = 1, .highest = Makeover::Steps}}})
