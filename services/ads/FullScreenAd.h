#pragma once

#include "services/ads/AdServer.h"

#include <map>
#include <memory>
#include <string>

// What the network says of an ad that it has delivered.
struct AdResponse {
    std::string id;
    std::string mediationAdapterClassName;
    std::map<std::string, std::string> extras;
};

// A loaded ad that fills the screen, once. What happens to it is told in the order of the events, when the game has the
// screen again; each show ends with Closed or Failed.
class FullScreenAd : public std::enable_shared_from_this<FullScreenAd> {
public:
    using Loaded = std::function<void(const std::shared_ptr<FullScreenAd>& ad, const AdError& error)>;
    struct Events {
        Action Opened;
        Action Impression;
        std::function<void(const AdPaid& paid)> Paid;
        std::function<void(int amount)> Earned;
        Action Closed;
        std::function<void(const AdError& error)> Failed;
    };

    static void Load(const AdRequest& request, Loaded loaded); // either an ad or an error
    explicit FullScreenAd(const AdFill& fill);

    bool CanShow() const { return !isOver && !fill.Has(AdFault::RefusesShow) && !HasExpired(); }
    bool HasExpired() const; // it has waited for an hour, or would pop up just after another: nobody pays for it
    void Show();
    void Destroy(); // nothing more is told of it
    const AdResponse& Response() const { return response; }
    double Price() const { return fill.price; } // dollars for a view, as it was offered

    Events events;

private:
    void Open();
    void TellAll();
    void Tell(const Action& event);

    AdFill fill;
    AdResponse response;
    double loadedAt;
    bool isOver = false; // shown or destroyed
};
