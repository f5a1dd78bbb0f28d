#pragma once

#include "services/ads/FullScreenAd.h"

// What our own classes on the system's side tell of the ad that they have loaded. Until there is one it is all empty.
class NativeAdFacts {
public:
    std::string getAdUnitId() const { return unitId; }
    std::string getMediationAdapterClassName() const { return response.mediationAdapterClassName; }
    std::string getMediationLoadValue() const { return getMediationValueByKey("ad_value_string"); } // dollars a view
    std::string getMediationValueByKey(const std::string& key) const
    {
        const auto found = response.extras.find(key);
        return found == response.extras.end() ? "" : found->second;
    }
    std::string getAdSourceName() const { return response.mediationAdapterClassName; }
    std::string getAdSourceId() const { return response.id; }
    std::string getAdSourceInstanceName() const { return getAdSourceName(); }
    std::string getAdSourceInstanceId() const { return getAdSourceId(); }

protected:
    std::string unitId;
    AdResponse response;
};
