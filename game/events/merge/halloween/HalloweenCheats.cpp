#include "game/events/merge/halloween/MergeMainMenu_Halloween.h"
#include "game/tools/cheats/Cheats.h"

namespace {

void AddThread(int amount)
{
    Costumes::AddThread(amount);
    if (auto* menu = dynamic_cast<MergeMainMenu_Halloween*>(MergeMainMenuBase::Current()))
        menu->ShowThread();
}

// Before their board is opened.
void Dress(int pieces)
{
    const Costumes clothes(MergeTables::Of(MergeTheme::Halloween));
    while (clothes.Stage() < pieces && !clothes.Next().empty()) {
        const DRCharacterDecorateItem piece = clothes.Next().front();
        Costumes::AddThread(piece.Cost);
        clothes.Sew(piece);
    }
}

} // namespace

CHEATS(Merge, {{.order = 50,
                .name = "GuestThread",
                .label = "Thread for the three guests",
                .pressWith = AddThread,
                .number = {.usual = [] { return 100; }, .lowest = 1, .highest = 2000}},
               {.order = 55,
                .name = "GuestPieces",
                .label = "The three guests wear so much, before their board opens",
                .pressWith = Dress,
                .number = {.usual = [] { return 5; }, .lowest = 1, .highest = 16}}})
