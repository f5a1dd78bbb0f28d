#pragma once

#include "engine/core/Current.h"
#include "engine/core/Enums.h"

#include <functional>
#include <string>
#include <vector>

ENUM(ConsentStatus, Unknown, NotRequired, Required, Obtained)

// What the player allows advertisers to know. Asked once for each install, and again from the settings. The answer lies
// in the preferences, where every ad network looks for it: a sign for each of ten purposes, all 1 or all 0.
class Consent : public Current<Consent> {
public:
    using Done = std::function<void(const std::string& error)>; // empty: none
    static constexpr const char* PurposesKey = "IABTCF_PurposeConsents";

    // Devices on which the question can be tried out as if they were in Europe, by their hashed ids.
    struct TestSettings {
        bool isInEurope = false;
        std::vector<std::string> deviceIds;
    };

    virtual ~Consent() = default;
    virtual ConsentStatus Status() const;
    virtual void RequestInfoUpdate(Done updated); // finds out whether there is something to ask
    virtual void LoadAndShowFormIfRequired(Done dismissed);
    virtual bool CanRequestAds() const { return Status() == ConsentStatus::Obtained; }
    virtual bool ArePrivacyOptionsRequired() const { return Status() == ConsentStatus::Obtained; }
    virtual void Reset() { isAskedAnew = true; } // until there is another answer, the last one holds

    TestSettings tests;
    bool isPlayerUnderAge = false; // of consent

private:
    bool isRequired = false;
    bool isAskedAnew = false;
};
