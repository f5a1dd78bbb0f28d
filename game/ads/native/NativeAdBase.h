/*
 * Owns the platform client of a native ad and shares a NativeAdNews object with it. The client is
 * given news to report into, where units listen, and the getters pass questions on to the client.
 * Destroy ends both for good, as nothing here makes a new client.
 */
#pragma once

#include "game/ads/native/NativeAdNews.h"

#include <memory>

// What native ads of all kinds have in common. After Destroy one says nothing more, and every question is answered by
// an empty text.
template <class Platform> class NativeAdBase {
public:
    const std::shared_ptr<NativeAdNews> news = std::make_shared<NativeAdNews>();

    // news keeps its isLoaded after Destroy, so the client is checked too.
    bool IsLoaded() const { return client && news->isLoaded; }
    void Destroy()
    {
        // Silences the events before the client goes. End takes the mutex that is held while a
        // handler runs, so Destroy must not be called from inside a handler; units queue their
        // work instead.
        news->End();
        if (const auto destroyed = std::exchange(client, nullptr))
            destroyed->destroy();
    }

    std::string GetAdUnitId() const { return client ? client->getAdUnitId() : ""; }
    std::string GetMediationAdapterClassName() const { return client ? client->getMediationAdapterClassName() : ""; }
    std::string GetMediationLoadValue() const { return client ? client->getMediationLoadValue() : ""; }
    std::string GetMediationValueByKey(const std::string& key) const
    {
        return client ? client->getMediationValueByKey(key) : "";
    }
    std::string GetAdSourceName() const { return client ? client->getAdSourceName() : ""; }
    std::string GetAdSourceId() const { return client ? client->getAdSourceId() : ""; }
    std::string GetAdSourceInstanceName() const { return client ? client->getAdSourceInstanceName() : ""; }
    std::string GetAdSourceInstanceId() const { return client ? client->getAdSourceInstanceId() : ""; }

protected:
    explicit NativeAdBase(std::string adUnitId) : adUnitId(std::move(adUnitId)) {}

    const std::string adUnitId;
    // Has to stay below news, which it is given: members are initialised in the order they are
    // declared.
    std::unique_ptr<Platform> client = std::make_unique<Platform>(news);
};
