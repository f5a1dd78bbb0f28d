#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/Prop.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/Analytics.h"

// Coins: a tap takes them. The smallest are too small to be counted when the event is over.
class CoinProp : public Prop {
public:
    void OnClick() override;
    bool WaitsForTap() const override { return IsMaxRank(); }
    void AddWorth(PropWorth& worth) const override;
};
PROP_KIND(CoinProp)

void CoinProp::OnClick()
{
    if (Worth() < 1)
        return;
    Analytics::Record(MergeManager::ReportName("Merge_Claim_Coin"), {{"num", Worth()}});
    Board().Pay(*this, {{TotalItemData::Coin, Worth()}});
}

void CoinProp::AddWorth(PropWorth& worth) const
{
    if (Rank() > 1)
        worth.AddItem(TotalItemData::Coin, Worth());
}
