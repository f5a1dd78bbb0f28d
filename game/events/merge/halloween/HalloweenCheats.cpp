/*
 * Adds two cheats to the merge group: one gives thread and updates an open Halloween screen, the
 * other marks pieces as sewn from the top of the table.
 */
#include "game/events/merge/halloween/MergeMainMenu_Halloween.h"
#include "game/framework/Cheats.h"

namespace {

void AddThread(int amount)
{
    Costumes::AddThread(amount);
    if (auto* menu = dynamic_cast<MergeMainMenu_Halloween*>(MergeMainMenuBase::Current()))
        menu->ShowThread();
}

// Before their board is opened. Nobody pays for it, and no chest comes.
void Dress(int pieces)
{
    const auto& all = MergeTables::Of(MergeTheme::Halloween).Get<DRCharacterDecorateItem>().Rows;
    // Adding the cost balances what Thread takes off for the new mark, so the thread left stays
    // the same. Pieces sewn before count towards the number but bring nothing.
    for (size_t i = 0; i < all.size() && static_cast<int>(i) < pieces; ++i)
        if (Costumes::Sewn.Note(all[i].Id))
            Costumes::AddThread(all[i].Cost);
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
