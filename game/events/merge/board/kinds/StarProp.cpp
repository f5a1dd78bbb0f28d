#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/Prop.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/period/ReportOwn.h"

// Stars: a tap takes them. In some themes the first of them are mere dust.
class StarProp : public Prop {
public:
    void OnClick() override;
    bool WaitsForTap() const override { return IsMaxRank(); }
    void AddWorth(PropWorth& worth) const override;
};
PROP_KIND(StarProp)

void StarProp::OnClick()
{
    if (Worth() < 1)
        return;
    ReportOwn("Merge_Claim_Star", {{"num", Worth()}});
    Board().Pay(*this, {{TotalItemData::Star, Worth()}});
}

void StarProp::AddWorth(PropWorth& worth) const
{
    worth.AddItem(TotalItemData::Star, Worth());
}
