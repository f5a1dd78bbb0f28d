#pragma once

#include "engine/core/Current.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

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

// Named profiles on this device. Somebody shows them and lets the player choose, or write a new name.
class LocalAccounts : public Accounts {
public:
    explicit LocalAccounts(std::string file);

    void SignIn(Done done) override;
    void SignOut() override;
    std::optional<Account> Current() const override { return current; }

    const std::vector<Account>& Profiles() const { return profiles; }
    bool IsChoosing() const { return static_cast<bool>(choosing); }
    void Choose(const Account& profile);
    void Create(const std::string& name); // and chooses it
    void Cancel();
    std::function<void()> ShowChoice; // set by whoever draws it; without it nobody can sign in

private:
    void Finish(Outcome outcome, const Account& account);
    void Save() const;

    std::string file;
    std::vector<Account> profiles;
    std::optional<Account> current;
    Done choosing;
};
