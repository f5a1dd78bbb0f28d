/*
 * Signs a player in with Apple in two steps that the caller starts in order. SignIn makes a fresh
 * nonce, sends Apple its hash and keeps the credential that comes back; LoginToFirebase hands that
 * credential and the raw nonce to the injected exchange and keeps the user's id and name. Both
 * answer through callbacks that capture this, so the manager must outlive them.
 */
#include "game/data/cloud/AppleLoginManager.h"

#include "engine/core/Files.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/framework/saves/PlayerPrefsPro.h"

#include <array>
#include <openssl/rand.h>
#include <stdexcept>

AppleLoginManager::AppleLoginManager(std::unique_ptr<AppleSignIn> client, Exchange exchange)
    : client(std::move(client)), exchange(std::move(exchange))
{
}

void AppleLoginManager::Init()
{
    Log::Info("[Apple] Enter Apple Login Init");
    isInit = IsCurrentPlatformSupported();
    Log::Info("[Apple] Apple Login Init Over");
}

void AppleLoginManager::Update()
{
    if (isInit)
        client->Update();
}

void AppleLoginManager::SignIn(Callback action)
{
    Log::Info("[Apple] Is Can Init:{0}", IsCurrentPlatformSupported());
    if (!isInit)
        Init();
    rawNonce = GenerateRandomString(32);
    // Apple gets only the SHA-256 of the nonce, while the raw one stays here for LoginToFirebase.
    // Whoever checks the credential can hash the raw nonce and compare, so a credential made for
    // another request does not match.
    client->Login(GenerateSHA256NonceFromRawNonce(rawNonce),
                  [this, action = std::move(action)](const AppleIdCredential* credential, const std::string& error) {
                      if (!credential) {
                          Log::Info("[Apple] Sign in with Apple failed " + error);
                          return action(false);
                      }
                      appleIdCredential = *credential;
                      Log::Info("[Apple] Apple Login Sucessful, UserID : " + credential->userId);
                      PlayerPrefsPro::SetString("AppleUserId", credential->userId);
                      PlayerPrefsPro::SetString("AppleUserEmail", credential->email);
                      action(true);
                  });
}

void AppleLoginManager::LoginToFirebase(Callback action)
{
    Log::Info("[Apple] Enter Login To Firebase");
    // Without an exchange, which is the constructor's default, the answer is false just as it is
    // before SignIn has brought a credential.
    if (!appleIdCredential || !exchange) {
        Log::Info("[Apple] Enter Login To Firebase, But AppleIdCredential Is Null");
        AnviloUtility::InvokeSafely(action, false);
        return;
    }
    exchange(*appleIdCredential, rawNonce, [this, action = std::move(action)](const User& user) {
        if (user.isCancelled)
            Log::Error("SignInWithCredentialAsync was canceled.");
        else if (!user.error.empty())
            Log::Error("SignInWithCredentialAsync encountered an error: " + user.error);
        const bool isWell = !user.isCancelled && user.error.empty();
        if (isWell) {
            userName = user.name;
            userId = user.id;
            Log::Info("User signed in successfully: {0} ({1})", userName, userId);
        }
        AnviloUtility::InvokeSafely(action, isWell);
    });
}

std::string AppleLoginManager::GenerateRandomString(int length)
{
    constexpr std::string_view Alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
    if (length < 1)
        throw std::invalid_argument("Expected nonce to have positive length");
    std::string text;
    while (static_cast<int>(text.size()) < length) {
        std::array<unsigned char, 16> bytes;
        if (RAND_bytes(bytes.data(), static_cast<int>(bytes.size())) != 1)
            throw std::runtime_error("the system has no random numbers");
        // Of the 256 values of a byte, the 64 that index the alphabet are kept, so each character
        // is equally likely. 16 bytes bring about 4 characters, and the outer loop draws again
        // until the length is reached; the second test drops what the last batch has too much.
        for (unsigned char byte : bytes)
            if (byte < Alphabet.size() && static_cast<int>(text.size()) < length)
                text += Alphabet[byte];
    }
    return text;
}

std::string AppleLoginManager::GenerateSHA256NonceFromRawNonce(const std::string& rawNonce)
{
    return Sha256(rawNonce);
}
