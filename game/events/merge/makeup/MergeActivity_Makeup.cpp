#include "game/events/merge/makeup/MergeActivity_Makeup.h"

#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/makeup/Makeover.h"

MERGE_ACTIVITY(MergeActivity_Makeup)

std::vector<ItemData> MergeActivity_Makeup::LeftBehind() const
{
    std::vector<ItemData> prizes = Makeover::ChestsLeft(Tables());
    for (const ItemData& item : CollectionBook(Tables()).LeftBehind())
        AddTo(prizes, item);
    return prizes;
}
