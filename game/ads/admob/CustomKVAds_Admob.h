#pragma once

#include "game/ads/chase/IAdChaseAdUnit.h"
#include "services/ads/FullScreenAd.h"

// What interstitials and rewarded ads with a price floor share. Each request names a rung of the price ladder; the
// first one lies just above what the last ad of the kind brought, and each failure leads one rung down. A unit that the
// chase owns walks only the part of the ladder that it is told to, and tells the chase in place of loading again.
class CustomKVAds_Admob : public IAdChaseAdUnit, public IAdChaseLateFillSource, public IAdChaseImpressionSource {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    bool IsLoaded() override { return ad && isLoad && ad->CanShow(); }
    void LoadAd(const AdsIdList& ids) override; // it knows its id
    bool Show(const std::string& userData) override;
    void Dispose() override;

    KVGroup PresetGroup() const override { return presetGroup; }
    KVGroup CurKVGroup() const override { return curKVGroup; }
    KvGroupSet GroupSet() const override { return KvGroupSet::Default; }
    void LoadAdWithWaterfall(const KVGroupInfo& topGroup, int floorIndex) override;
    void ResetForPresetLoad(const KVGroupInfo& group);
    void MarkRequestInvalid(const std::string& reason) override;
    int PendingSdkRequests() const override { return pendingSdkRequests; }
    double LastImpressionEcpmUsd() const override { return lastImpressionEcpmUsd; }

    bool IsValid() const { return offsetIndex < MaxOffsetIndex; } // else it loads nothing
    void SetIsValid(bool is) { offsetIndex = is ? 0 : MaxOffsetIndex; }

protected:
    explicit CustomKVAds_Admob(bool isRV) : isRV(isRV) {}

    virtual bool RootProbeSkipsKvTargeting() const { return false; }
    virtual std::string AdChaseStage() const { return "KV"; } // Root, Stage1, Stage2
    virtual void ApplyAdRequestExtras(AdRequest&) const {}

    // --- What the two kinds do in their own way
    virtual void RecordLoadSuccess() = 0;
    virtual void GrantAfterClose() = 0;
    virtual void Listen(FullScreenAd& newAd) = 0; // to more than its payment and its end

    // --- The trace
    const char* AdTypeName() const { return isRV ? "RV" : "INT"; }
    std::string TraceHead(const std::string& event) const;
    std::string DiagnosticStage() const;

    void OnLoadTimeout() override;
    void EndShow() override;
    const bool isRV;
    std::shared_ptr<FullScreenAd> ad;
    std::string userData; // the tag it was shown with
    LastShowBinding showing;
    int offsetIndex = 0; // rungs below the first one
    int startIndex = 0;  // the rung that the search began with
    float recordStartLoadTime = 0;

private:
    friend class CustomKVLateAd;
    using RequestContext = std::shared_ptr<AdChaseLoadRequestContext>;
    static constexpr int MaxOffsetIndex = 10000;

    // --- Loading
    KVGroup ChooseGroup() const;
    AdRequest MakeRequest() const;
    void TraceRequest(const AdRequest& request) const;
    void Request(const AdRequest& request);
    void TakeAnswer(const RequestContext& context, const AdDiagnosticLoadBinding& binding,
                    const std::shared_ptr<FullScreenAd>& loaded, const AdError& error);
    bool CompleteSdkRequest(AdChaseLoadRequestContext& context, const std::shared_ptr<FullScreenAd>& loaded);
    void RaiseStaleResult(const AdChaseLoadRequestContext& context, const std::shared_ptr<FullScreenAd>& loaded);
    AdLoadRevenueInfo ReadRevenue(const FullScreenAd& loaded, const KVGroup& group) const;
    void Keep(const std::shared_ptr<FullScreenAd>& loaded);
    void HandleAdLoaded();
    void TellLoaded();
    void HandleAdFailedToLoad(const AdError& error);
    void DegradeOrTerminal();
    bool CanDegrade() const;
    void StartAnew(); // from the first rung, after a pause
    void ReleaseAd();

    // --- Income
    void HandlePaidEvent(const AdPaid& paid);
    void CountPaid(const AdPaid& paid);
    const char* Count(const AdPaid& paid, const std::string& adapter); // null, or why it is no income

    KVGroup presetGroup;
    KVGroup curKVGroup;
    int waterfallFloorIndex = -1; // where the walk ends; -1: with the ladder
    int loadEpoch = 0;
    RequestContext currentLoadContext;
    int pendingSdkRequests = 0;
    double lastImpressionEcpmUsd = 0;
};
