#include "game/events/merge/makeup/MergeActivity_Makeup.h"

#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/makeup/Makeover.h"
#include "game/framework/Analytics.h"

MERGE_ACTIVITY(MergeActivity_Makeup)

// The smallest things are known from the start.
void MergeActivity_Makeup::OnStart()
{
    constexpr int Soap = 10101, Key = 60101;
    for (int propId : {Soap, Key})
        FoundProps.Note(propId);
    Analytics::Record("Makeup_Merge_Main_Item_Unlock", {{"stage", 1}});
}

std::vector<ItemData> MergeActivity_Makeup::LeftBehind() const
{
    std::vector<ItemData> prizes = Makeover::ChestsLeft(Tables());
    for (const ItemData& item : CollectionBook(Tables()).LeftBehind())
        AddTo(prizes, item);
    return prizes;
}
