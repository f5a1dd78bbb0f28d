#pragma once

#include "services/accounts/AppleSignIn.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

// Signs a player in with an Apple account: first there, then with the game's own accounts.
class AppleLoginManager {
public:
    using Callback = std::function<void(bool isWell)>;
    // Takes the credential to the game's accounts; answers with the user's id and name, or an error.
    struct User {
        std::string id, name, error;
        bool isCancelled = false;
    };
    using Exchange = std::function<void(const AppleIdCredential&, const std::string& rawNonce,
                                        std::function<void(const User&)> done)>;

    explicit AppleLoginManager(std::unique_ptr<AppleSignIn> client = std::make_unique<AppleSignIn>(),
                               Exchange exchange = nullptr);

    bool IsCurrentPlatformSupported() const { return client->IsSupported(); }
    bool IsInit() const { return isInit; }
    void Init();
    void Update();
    void SignIn(Callback action);
    void LoginToFirebase(Callback action); // with what SignIn has brought
    void SignOut() {}

    const std::string& UserId() const { return userId; }
    const std::string& UserName() const { return userName; }

    static std::string GenerateRandomString(int length);
    static std::string GenerateSHA256NonceFromRawNonce(const std::string& rawNonce);

private:
    std::unique_ptr<AppleSignIn> client;
    Exchange exchange;
    bool isInit = false;
    std::string rawNonce;
    std::optional<AppleIdCredential> appleIdCredential;
    std::string userId;
    std::string userName;
};
