#pragma once

#include "game/data/cloud/FirebaseManager.h"

#include <any>
#include <map>
#include <string>
#include <variant>
#include <vector>

// What an ad has brought, as it was reported.
struct PaidEventRecord {
    std::string Source; // "InterstitialAd" or "RewardedAd"
    double Value = 0;   // millionths
    std::string CurrencyCode;
    std::string PrecisionType;
    std::string AdsUnitId;
    std::string MediationAdapterClassName;
};

// Remote values and reports without the outside world: whoever tries something out says what there is, and reads what
// was told.
class MockFirebaseManager : public FirebaseManager {
public:
    void SetRemoteConfig(const std::string& key, const std::any& value); // a truth value, a number or a text
    void Reset();

    // --- As it is told to behave
    bool isInitFirebaseApp = true;
    bool isInitRemoteConfig = true;
    bool isFetchRemoteConfig = true;        // false: truth values and texts are what their readers name
    bool EmulateSessionStringCache = false; // the first answer to a text holds
    bool ThrowOnRecordMessageByEvent = false;

    // --- What it has heard
    std::vector<std::pair<std::string, Analytics::Parameters>> RecordedEvents;
    std::vector<PaidEventRecord> RecordedPaidEvents;
    std::map<std::string, std::string> userProperties;
    mutable int PersistedBoolReads = 0;

    // --- In place of the real one
    void Update() override {}
    bool IsInitFirebaseApp() const override { return isInitFirebaseApp; }
    bool IsInitRemoteConfig() const override { return isInitRemoteConfig; }
    bool IsFetchRemoteConfig() const override { return isFetchRemoteConfig; }
    void InitFirebaseApp() override {}
    void InitRemoteConfig() override {}
    void FetchRemoteConfigDataAsync() override {}
    void RecordMessageByEvent(const std::string& recordName, const Analytics::Parameters& parameters) override;
    void RecordMessageByEventSelectContent(const std::string&, const std::string&) override {}
    void SetUserProperty(const std::string& name, const std::string& value) override;
    void RecordOnPaidEvent(const PaidAd& ad, int64_t micros) override;
    void RecordOnPaidEvent(const PaidAd& ad, double micros) override;
    bool GetBool(const std::string& key, bool fallback) override;
    int64_t GetLong(const std::string& key, int64_t fallback) override { return Find(key, fallback); }
    double GetDouble(const std::string& key, double fallback) override { return Find(key, fallback); }
    std::string GetString(const std::string& key, const std::string& fallback) override;
    bool GetPersistedBool(const std::string& key, bool fallback) const override;
    void DebugSetBool(const std::string& key, bool value) override { values[key] = value; }
    void SigninWithGoogle(SignInCallback callback) override
    {
        if (callback)
            callback(false);
    }
    bool IsCurrentPlatformSupported(LoginType) const override { return false; }
    void SignOut() override {}

private:
    template <class T> T Find(const std::string& key, const T& fallback) const
    {
        const auto found = values.find(key);
        const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : fallback;
    }

    std::map<std::string, std::variant<bool, double, int64_t, std::string>> values;
    std::map<std::string, std::string> sessionStringValues; // as they were first read
};
