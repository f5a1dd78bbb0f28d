#pragma once

#include "services/accounts/Accounts.h"

#include <vector>

// Named profiles on this device. Somebody shows them and lets the player choose, or write a new name.
class LocalAccounts : public Accounts {
public:
    explicit LocalAccounts(std::string file);

    void SignIn(Done done) override;
    void SignOut() override;
    std::optional<Account> Current() const override { return current; }

    const std::vector<Account>& Profiles() const { return profiles; }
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
