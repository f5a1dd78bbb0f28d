#pragma once

#include "engine/core/Current.h"
#include "engine/core/Enums.h"
#include "services/Replies.h"

ENUM(ConsentStatus, Unknown, NotRequired, Required, Obtained)

// What the player allows advertisers to know. The built-in advertisements know nothing of anybody, so there is nothing
// to ask; a network that does has its form shown here.
class Consent : public Current<Consent> {
public:
    using Dismissed = std::function<void(const std::string& error)>; // empty: none

    virtual ~Consent() = default;
    virtual ConsentStatus Status() const { return ConsentStatus::NotRequired; }
    virtual bool ArePrivacyOptionsRequired() const { return false; }
    virtual void Reset() {}
    virtual void LoadAndShowFormIfRequired(Dismissed dismissed)
    {
        Replies::Get().Give("consent", [dismissed = std::move(dismissed)](bool isWell) {
            dismissed(isWell ? "" : "The consent service cannot be reached");
        });
    }
};
