#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"

// Something for the levels that lies about in the gardens: a tap takes it. One that is worth nothing stays.
class TileProp : public Prop {
public:
    std::vector<ItemData> Contents() const override
    {
        const TotalItemData item = TotalItemData::FromInt(Worth());
        return item == TotalItemData::None ? std::vector<ItemData>() : std::vector{ItemData(item, 1)};
    }
    void OnClick() override
    {
        if (WaitsForTap())
            Board().Pay(*this, Contents());
    }
    bool WaitsForTap() const override { return !Contents().empty(); }
    void AddWorth(PropWorth& worth) const override { worth.AddItems(Contents()); }
};

PROP_KIND(TileProp)
