#pragma once

#include "engine/core/Current.h"
#include "engine/core/Delegate.h"
#include "engine/core/Enums.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

ENUM(AdFormat, Banner, Interstitial, Rewarded, NativeInterstitial, NativeRewarded, AppOpen)

// What may go wrong, each with its share of all requests in content/data/AdServer.json.
ENUM(AdFault,
     NoFill,           // there is no ad
     Silent,           // the answer takes ten minutes
     Late,             // and here more than two
     NoPrice,          // the response does not say what the ad is worth
     UnknownPrecision, // or how sure that is
     OtherCurrency,    // a view is paid in euros
     ZeroPaid,         // or with nothing
     Unpaid,           // nobody tells what it was worth
     PaidAfterClose,   // or only when the ad has gone
     RefusesShow,      // was loaded, but cannot be shown
     ShowFails,        // fails in place of closing
     ShowThrows,       // throws when it is to be shown
     ClosedEarly,      // no reward
     ClosedLate,       // tells of its end when nobody waits for it any more
     NotReady)         // a network or the question for consent does not start

// One question for an ad. A request names one price group at most.
struct AdRequest {
    std::string network;
    AdFormat format = AdFormat::Interstitial;
    std::string unitId;
    std::string key, value; // the price group
    std::map<std::string, std::string> extras;
};

struct AdError {
    int code = 0;
    std::string domain;
    std::string message;

    explicit operator bool() const { return code != 0; }
};

// What a view was worth, in millionths of the currency.
struct AdPaid {
    int64_t micros = 0;
    std::string currency;
    std::string precision; // Unknown, Estimated, PublisherProvided or Precise
};

// The ad that was found for a request.
struct AdFill {
    AdRequest request;
    std::string responseId;
    std::string adapter; // whoever sold it
    double price = 0;    // dollars for one view
    std::set<AdFault> faults;

    bool Has(AdFault fault) const { return faults.contains(fault); }
    std::map<std::string, std::string> Extras() const; // what the response says of the price
};

// Stands in for all ad networks: it decides which request gets an ad, when, and what that is worth. Every request is
// answered once, later and on the game's thread, also when nobody waits for it any more. Nothing is told while an ad
// has the screen.
class AdServer : public Current<AdServer> {
public:
    using Answer = std::function<void(const AdError& error, const AdFill& fill)>;

    explicit AdServer(uint64_t seed) : chance(seed) {}

    void Ask(const AdRequest& request, Answer answer);
    void NoteView(const AdFill& fill);
    AdPaid Pay(const AdFill& fill);            // for one view
    void After(double seconds, Action action); // of real time
    void Update();                             // each frame

    bool IsTooSoonToSee(AdFormat format) const; // one that was found, but would pop up just after another

    void FailNext(AdFault fault) { next.insert(fault); } // the next request, or whoever starts next
    bool Draws(AdFault fault);

private:
    struct Settings {
        std::map<AdFormat, float> eCPM; // dollars for a thousand views, in the middle
        std::vector<float> answerSeconds{0.4f, 2};
        float secondsBetweenPopups = 0; // nobody gets ads that they did not choose more often
        std::map<AdFault, float> faults;

        FIELDS(Settings, void, eCPM, answerSeconds, secondsBetweenPopups, faults)
    };
    struct Waiting {
        double time;
        Action action;
    };
    const Settings& Known();
    AdFill Find(const AdRequest& request);
    double Offer(AdFormat format);
    float FloorOf(const AdRequest& request) const;
    bool IsTooSoon(AdFormat format) const;
    void BeginPause(AdFormat format);

    Random chance;
    bool isRead = false;
    Settings settings;
    std::set<AdFault> next;
    std::vector<Waiting> waiting;
    int responses = 0;
    double nextPopup = 0; // not found before
    double nextView = 0;  // nor seen, if it was found already
};
