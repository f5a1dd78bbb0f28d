#pragma once

#include "engine/core/Current.h"

#include <functional>
#include <optional>
#include <string>

struct Account {
    std::string id;
    std::string displayName;
};

// Who the player is, on all devices. The provider shows its own way of choosing an account and then answers.
class Accounts : public Current<Accounts> {
public:
    enum class Outcome { SignedIn, Cancelled, Failed };
    using Done = std::function<void(Outcome outcome, const Account& account)>;

    virtual ~Accounts() = default;
    virtual void SignIn(Done done) = 0;
    virtual void SignOut() = 0;
    virtual std::optional<Account> Current() const = 0; // remembered between runs
};
