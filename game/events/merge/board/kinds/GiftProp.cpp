/*
 * Fills the generator's bag from the reward row numbered by Worth(), not by the prop id.
 */
#include "game/events/merge/board/kinds/GiftProp.h"

#include "game/events/merge/data/MergeTables.h"

PROP_KIND(GiftProp)

PropBag GiftProp::InitializeCanGenerateProps() const
{
    const DRMerchantReward* row = Tables().Get<DRMerchantReward>().Find(Worth());
    return row ? PropBag::Of(row->ChestRewardIds, row->ChestRewardNums) : PropBag();
}
