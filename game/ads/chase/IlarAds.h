#pragma once

#include "engine/core/Format.h"
#include "game/ads/admob/InterstitialAds_CustomKV_AdMob.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/admob/RewardAds_CustomKV_Admob.h"
#include "game/ads/chase/IlarAdUnitRegistry.h"

// The units of AdMob that the chase leads, one for each of its parts.

// The root takes an ad at whatever price there is.
template <class Ads> class iLarRoot_AdMob : public Ads {
public:
    std::string CurAdsId() const override { return IlarAdUnitRegistry::GetRootId(this->isRV); }
    KvGroupSet GroupSet() const override { return KvGroupSet::iLar; }

protected:
    bool RootProbeSkipsKvTargeting() const override { return true; }
    std::string AdChaseStage() const override { return "Root"; }
    void OnLoadTimeout() override
    {
        KvAdsDebug::Log(std::string("[AdChaseTrace] event=RootLoadTimeout adType=") + this->AdTypeName());
        Ads::OnLoadTimeout();
    }
};

// The first stage has a place of its own for each rung.
template <class Ads> class iLarChase_AdMob : public Ads {
public:
    std::string CurAdsId() const override
    {
        const KVGroup rung = this->CurKVGroup() ? this->CurKVGroup() : this->PresetGroup();
        return IlarAdUnitRegistry::GetStage1Id(this->isRV, rung ? rung->Index : -1);
    }
    KvGroupSet GroupSet() const override { return KvGroupSet::iLar; }

protected:
    bool RootProbeSkipsKvTargeting() const override { return true; }
    std::string AdChaseStage() const override { return "Stage1"; }
};

// The second one asks everybody but Google.
template <class Ads> class iLar2_AdMob : public Ads {
public:
    std::string CurAdsId() const override
    {
        return AdTables::Get().IdOf(this->isRV ? "iLar2_Rewarded" : "iLar2_Interstitial");
    }
    KvGroupSet GroupSet() const override { return KvGroupSet::iLar2; }

protected:
    std::string AdChaseStage() const override { return "Stage2"; }
    void ApplyAdRequestExtras(AdRequest& request) const override
    {
        request.extras["remove_google_demand"] = "true";
        KvAdsDebug::Log(Format("[AdChaseTrace] event=AdRequestExtras adType={0} stage=Stage2 adUnitId={1} "
                               "remove_google_demand=true",
                               this->AdTypeName(), CurAdsId()));
    }
};
