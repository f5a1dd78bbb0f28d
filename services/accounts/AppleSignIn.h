#pragma once

#include <functional>
#include <string>

struct AppleIdCredential {
    std::string userId, email, identityToken, authorizationCode;
};

// Signing in with an account of the phone's maker. It is to be had on his phones alone; elsewhere this stands in, and
// says so.
class AppleSignIn {
public:
    using Done = std::function<void(const AppleIdCredential* credential, const std::string& error)>;

    virtual ~AppleSignIn() = default;
    virtual bool IsSupported() const { return false; }
    virtual void Login(const std::string& nonce, Done done) { done(nullptr, "NotHandled it is not supported here"); }
    virtual void Update() {} // delivers what has come
};
