#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/makeup/Makeover.h"
#include "game/events/merge/scrolling/MergeActivity_Scroll.h"

// The masked ball. What Posy has earned and not opened at her mirror is the player's all the same.
class MergeActivity_Makeup : public MergeActivity_Scroll {
public:
    std::vector<ItemData> LeftBehind() const override;
};
MERGE_ACTIVITY(MergeActivity_Makeup)

std::vector<ItemData> MergeActivity_Makeup::LeftBehind() const
{
    std::vector<ItemData> prizes = Makeover::ChestsLeft(Tables());
    for (const ItemData& item : CollectionBook(Tables()).LeftBehind())
        AddTo(prizes, item);
    return prizes;
}
