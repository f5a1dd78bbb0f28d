#pragma once

#include "engine/core/Delegate.h"
#include "game/data/models/PlayerLoginModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/GameFrameworkModule.h"

#include <map>
#include <memory>
#include <string>

class AppleLoginManager;

// The module behind GameManager::Firebase(): analytics, remote configuration and signing in. Until the services have
// answered, events are dropped and every value is the one its reader names. Those who try something out put another in
// its place: see FirebaseComponent::Use.
class FirebaseManager : public GameFrameworkModule {
public:
    using SignInCallback = std::function<void(bool isSignedIn)>;

    FirebaseManager();
    ~FirebaseManager() override;
    void Update(float, float) override {}
    void Shutdown() override {}
    virtual void Update(); // each frame

    // --- Start
    virtual bool IsInitFirebaseApp() const { return isInitFirebaseApp; }
    virtual bool IsInitRemoteConfig() const { return isInitRemoteConfig; }
    virtual bool IsFetchRemoteConfig() const { return isFetchRemoteConfig; }
    virtual void InitFirebaseApp();
    virtual void InitRemoteConfig();
    virtual void FetchRemoteConfigDataAsync();

    // --- Analytics
    virtual void RecordMessageByEvent(const std::string& recordName, const Analytics::Parameters& parameters);
    virtual void RecordMessageByEventSelectContent(const std::string& contentType, const std::string& itemIds);
    virtual void SetUserProperty(const std::string& name, const std::string& value);
    struct PaidAd {
        std::string source, currencyCode, precisionType, adsUnitId, mediationAdapterClassName;
    };
    virtual void RecordOnPaidEvent(const PaidAd& ad, int64_t micros);
    virtual void RecordOnPaidEvent(const PaidAd& ad, double micros);

    // --- Remote configuration: the first answer to a key holds for the whole run.
    virtual bool GetBool(const std::string& key, bool fallback);
    virtual int64_t GetLong(const std::string& key, int64_t fallback);
    virtual double GetDouble(const std::string& key, double fallback);
    virtual std::string GetString(const std::string& key, const std::string& fallback);
    virtual bool GetPersistedBool(const std::string& key, bool fallback) const; // at once, as it was fetched last
    virtual void DebugSetBool(const std::string& key, bool value) { cachBoolDataDict[key] = value; }

    // --- Signing in
    virtual void SigninWithGoogle(SignInCallback callback);
    virtual bool IsCurrentPlatformSupported(LoginType type) const { return type == LoginType::Google; }
    virtual void SignOut();

private:
    template <class T> using Cache = std::map<std::string, T>;
    template <class T, class Convert>
    T Read(Cache<T>& cache, const std::string& key, const T& fallback, const char* name, Convert convert);
    void RecordPaid(const PaidAd& ad, double value, bool isNative);

    std::unique_ptr<AppleLoginManager> appleLoginManager;
    bool isInitFirebaseApp = false;
    bool isInitRemoteConfig = false;
    bool isFetchRemoteConfig = false;
    Cache<std::string> cachStringDataDict;
    Cache<int64_t> cachLongDataDict;
    Cache<double> cachDoubleDataDict;
    Cache<bool> cachBoolDataDict;
};
