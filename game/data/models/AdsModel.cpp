#include "game/data/models/AdsModel.h"

#include "game/ads/AdsComponent.h"
#include "game/data/cloud/FirebaseServiceUtil.h"

MODEL(2, AdsModel)
REGISTER(FirebaseServiceUtil::PaidFor, 0, NoPopupAds, [](const CloudMap& givesWay) {
    AdsModel::Instance().SaveServiceDataToLocalAllModelVersion(givesWay); // which only ever adds it
})

DateTime AdsModel::EndDateTime()
{
    constexpr int DaysOfTheOffer = 3;
    const DateTime latest = DateTime::UtcNow().AddDays(DaysOfTheOffer);
    if (Data.EndShowRemoveAdsIconDateTime == DateTime::Min || Data.EndShowRemoveAdsIconDateTime > latest)
        Store(Data.EndShowRemoveAdsIconDateTime, latest); // later is what a clock has said that was ahead
    return Data.EndShowRemoveAdsIconDateTime.ToLocal();
}

Action AdsModel::ReadServiceData(const CloudMap& document)
{
    return [this, wasPaid = Data.IsRemoveAds, apply = BaseModelService::ReadServiceData(document)] {
        apply();
        if (wasPaid || Data.IsRemoveAds)
            GameManager::Ads().SetIsRemovePopupAds(true); // and those that are there go
    };
}
