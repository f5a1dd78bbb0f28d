/*
 * Lets another unit of the same kind take over an ad that came late, and destroys the ad if none
 * did.
 */
#include "game/ads/admob/CustomKVLateAd.h"

#include "game/ads/admob/CustomKVAds_Admob.h"
#include "game/ads/admob/KvAdsDebug.h"

bool CustomKVLateAd::TryAdoptInto(IAdChaseAdUnit& destination, const KVGroup& group,
                                  const std::optional<AdLoadRevenueInfo>& info)
{
    auto* unit = dynamic_cast<CustomKVAds_Admob*>(&destination);
    // Checked before anything changes, so a refusal leaves the unit and this ad as they were.
    if (!unit || unit->isRV != isRV || !ad)
        return false;
    if (group)
        unit->curKVGroup = group;
    unit->Keep(std::exchange(ad, nullptr));
    unit->isLoad = true;
    if (info)
        unit->SetAdLoadRevenue(info->RawValue, info->PriceUsd);
    if (isRV)
        unit->TellLoaded();
    KvAdsDebug::Attempt(Format("[AdChaseTrace] event=AdoptDiagnosticFailed adType={0} adUnitId={1} error=",
                               unit->AdTypeName(), unit->CurAdsId()),
                        [unit] { unit->BeginAdoptedDiagnosticLoad(unit->DiagnosticStage(), unit->CurAdsId()); });
    return true;
}

void CustomKVLateAd::Destroy()
{
    // Emptied first, so the destructor finds nothing to destroy after an adoption or an earlier
    // call.
    if (const auto dropped = std::exchange(ad, nullptr))
        dropped->Destroy();
}
