#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"

// Something for the levels that lies about in the gardens: a tap takes it.
class TileProp : public Prop {
public:
    std::vector<ItemData> Contents() const override { return {{TotalItemData::FromInt(Worth()), 1}}; }
    void OnClick() override { Board().Pay(*this, Contents()); }
    bool WaitsForTap() const override { return true; }
    void AddWorth(PropWorth& worth) const override { worth.AddItems(Contents()); }
};

PROP_KIND(TileProp)
