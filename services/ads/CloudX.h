#pragma once

#include "services/ads/FullScreenAd.h"

#include <array>
#include <map>

// A network that knows its ads by their places alone: it holds one for each, and whoever asks for another one before
// the answer to the first cannot tell them apart.
class CloudX : public Current<CloudX> {
public:
    struct Ad {
        std::string adUnitId;
        double revenue = 0; // dollars for one view
        std::string networkName;
    };
    struct Events {
        std::function<void(const Ad& ad)> LoadSuccess;
        std::function<void(const std::string& adUnitId, const std::string& error)> LoadFailed;
        std::function<void(const Ad& ad)> Hidden;
        std::function<void(const Ad& ad, const std::string& error)> ShowFailed;
        std::function<void(const Ad& ad)> Rewarded;
        std::function<void(const Ad& ad)> RevenuePaid;
    };
    struct User {
        std::string hashedUserId;
        std::map<std::string, std::string> keyValues, appKeyValues;
    };
    using Started = std::function<void(const std::string& error)>; // empty: it has

    void Start(const std::string& applicationKey, const User& user, Started started);
    bool IsStarted() const { return isStarted; }

    void Load(bool isRV, const std::string& adUnitId);
    bool IsReady(bool isRV, const std::string& adUnitId) const;
    void Show(bool isRV, const std::string& adUnitId);
    void Destroy(bool isRV, const std::string& adUnitId); // a view may still be paid

    std::array<Events, 2> events; // of interstitials and of rewarded ads

private:
    void Keep(bool isRV, const std::string& adUnitId, const std::shared_ptr<FullScreenAd>& ad);

    bool isStarted = false;
    std::array<std::map<std::string, std::shared_ptr<FullScreenAd>>, 2> ads; // by their places
};
