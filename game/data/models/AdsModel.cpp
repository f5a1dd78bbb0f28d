#include "game/data/models/AdsModel.h"

MODEL(2, AdsModel)

DateTime AdsModel::EndDateTime()
{
    constexpr int DaysOfTheOffer = 3;
    if (Data.EndShowRemoveAdsIconDateTime == DateTime::Min)
        Store(Data.EndShowRemoveAdsIconDateTime, DateTime::UtcNow().AddDays(DaysOfTheOffer));
    return Data.EndShowRemoveAdsIconDateTime.ToLocal();
}

Action AdsModel::ReadServiceData(const CloudMap& document)
{
    return [this, wasPaid = Data.IsRemoveAds, apply = BaseModelService::ReadServiceData(document)] {
        apply();
        if (wasPaid)
            SetRemoveAds(true);
    };
}
