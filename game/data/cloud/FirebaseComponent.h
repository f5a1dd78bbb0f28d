/*
 * Passes analytics, remote values and sign-in on to one FirebaseManager. The pointer to it is set
 * in WhenCreated and used unchecked by the forwarding methods, so none of them may be called
 * earlier. Use swaps the pointer for a while; calls through the component, the frame update
 * included, then reach the substitute.
 */
#pragma once

#include "engine/core/Registration.h"
#include "game/data/cloud/FirebaseManager.h"
#include "game/framework/GameFrameworkComponent.h"

// GameManager::Firebase(): the one road to analytics, remote configuration and signing in.
class FirebaseComponent : public GameFrameworkComponent {
public:
    using SignInCallback = FirebaseManager::SignInCallback;

    bool IsInitFirebaseApp() const { return firebaseManager->IsInitFirebaseApp(); }
    bool IsInitRemoteConfig() const { return firebaseManager->IsInitRemoteConfig(); }
    bool IsFetchRemoteConfig() const { return firebaseManager->IsFetchRemoteConfig(); }
    void InitFirebaseApp();
    void InitRemoteConfig() { firebaseManager->InitRemoteConfig(); }
    void FetchRemoteConfigDataAsync() { firebaseManager->FetchRemoteConfigDataAsync(); }

    void RecordMessageByEvent(const std::string& recordName, const Analytics::Parameters& parameters = {})
    {
        firebaseManager->RecordMessageByEvent(recordName, parameters);
    }
    void RecordMessageByEventSelectContent(const std::string& contentType, const std::string& itemIds)
    {
        firebaseManager->RecordMessageByEventSelectContent(contentType, itemIds);
    }
    void RecordAppOpenEvent() { RecordMessageByEvent("app_open"); }
    // A template so that the caller's number type survives and picks the overload: int64_t takes
    // the AdMob road, double the ApplovinMax one. A plain int fits both equally well and does not
    // compile.
    template <class Micros> void RecordOnPaidEvent(const FirebaseManager::PaidAd& ad, Micros micros)
    {
        firebaseManager->RecordOnPaidEvent(ad, micros);
    }
    void SetUserProperty(const std::string& name, const std::string& value)
    {
        firebaseManager->SetUserProperty(name, value);
    }

    bool GetBool(const std::string& key, bool fallback) { return firebaseManager->GetBool(key, fallback); }
    int64_t GetLong(const std::string& key, int64_t fallback) { return firebaseManager->GetLong(key, fallback); }
    double GetDouble(const std::string& key, double fallback) { return firebaseManager->GetDouble(key, fallback); }
    std::string GetString(const std::string& key, const std::string& fallback)
    {
        return firebaseManager->GetString(key, fallback);
    }
    // Unlike GetBool, it neither waits for the fetch nor keeps its answer, so two calls in a run
    // may differ.
    bool GetPersistedBool(const std::string& key, bool fallback) const
    {
        return firebaseManager->GetPersistedBool(key, fallback);
    }
    // Writes into the cache that GetBool reads. It shows only once the fetch has answered, since
    // GetBool returns the fallback until then, and GetPersistedBool does not see it.
    void DebugSetBool(const std::string& key, bool value) { firebaseManager->DebugSetBool(key, value); }

    // What cannot be used here answers at once that nobody was signed in.
    void SigninWithGoogle(SignInCallback callback);
    void SigninWithFacebook(SignInCallback callback) { callback(false); }
    void SigninWithApple(SignInCallback callback) { callback(false); }
    bool IsCurrentPlatformSupported(LoginType type) const { return firebaseManager->IsCurrentPlatformSupported(type); }
    void SignOut() { firebaseManager->SignOut(); }

    bool IsCanSaveDataToService() const { return true; }
    bool IsNeedSyncDataToLocal() const { return false; }
    void SyncServiceDataToLocal() {}

    // Another world in the place of the real one, for as long as the answer is kept.
    Registration Use(FirebaseManager& other)
    {
        // The registration puts back the manager it found, so nested uses must end in reverse
        // order: if the outer one ends first, the inner one later restores the outer substitute.
        // The other manager is not owned and must live as long as it is in use.
        return Registration(
            WhileAlive(this, [this, before = std::exchange(firebaseManager, &other)] { firebaseManager = before; }));
    }

protected:
    void WhenCreated() override;
    // The overload without arguments does the work; Update(float, float) of the module is empty.
    void EachFrame() override { firebaseManager->Update(); }

private:
    FirebaseManager* firebaseManager = nullptr;

    FIELDS(FirebaseComponent, GameFrameworkComponent)
};
