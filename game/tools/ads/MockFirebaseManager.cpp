/*
 * Holds config values that a test sets and lists of reports that it can check afterwards.
 * SetRemoteConfig files a value as one of four types, and the getters find it under exactly that
 * type or answer with the fallback. Public flags make fetching look unfinished, texts stick to
 * their first answer, or event reports throw.
 */
#include "game/tools/ads/MockFirebaseManager.h"

#include "game/framework/Log.h"
#include "game/framework/TypeName.h"

#include <stdexcept>

void MockFirebaseManager::SetRemoteConfig(const std::string& key, const std::any& value)
{
    // any_cast matches the exact type, hence a branch for each. An int is widened to int64_t, so 1
    // is found by GetLong, while GetDouble gives its fallback. An unsupported type leaves the
    // earlier value in place.
    if (const auto* truth = std::any_cast<bool>(&value))
        values[key] = *truth;
    else if (const auto* real = std::any_cast<double>(&value))
        values[key] = *real;
    else if (const auto* single = std::any_cast<float>(&value))
        values[key] = static_cast<double>(*single);
    else if (const auto* whole = std::any_cast<int>(&value))
        values[key] = int64_t{*whole};
    else if (const auto* large = std::any_cast<int64_t>(&value))
        values[key] = *large;
    else if (const auto* text = std::any_cast<std::string>(&value))
        values[key] = *text;
    else if (const auto* literal = std::any_cast<const char*>(&value))
        values[key] = std::string(*literal);
    else
        Log::Warning("[MockFirebase] SetRemoteConfig: 不支持的类型 {0}, key={1}",
                     value.has_value() ? TypeName(value.type()) : "", key);
}

void MockFirebaseManager::Reset()
{
    values.clear();
    sessionStringValues.clear();
    RecordedEvents.clear();
    RecordedPaidEvents.clear();
    userProperties.clear();
    isFetchRemoteConfig = true;
    PersistedBoolReads = 0;
    EmulateSessionStringCache = ThrowOnRecordMessageByEvent = false;
}

void MockFirebaseManager::RecordMessageByEvent(const std::string& recordName, const Analytics::Parameters& parameters)
{
    // Thrown before the event is added, so a failed report leaves no entry.
    if (ThrowOnRecordMessageByEvent)
        throw std::logic_error("[MockFirebase] injected RecordMessageByEvent failure");
    RecordedEvents.emplace_back(recordName, parameters);
}

void MockFirebaseManager::SetUserProperty(const std::string& name, const std::string& value)
{
    if (!name.empty())
        userProperties[name] = value;
}

void MockFirebaseManager::RecordOnPaidEvent(const PaidAd& ad, int64_t micros)
{
    RecordOnPaidEvent(ad, static_cast<double>(micros));
}

void MockFirebaseManager::RecordOnPaidEvent(const PaidAd& ad, double micros)
{
    RecordedPaidEvents.push_back(
        {ad.source, micros, ad.currencyCode, ad.precisionType, ad.adsUnitId, ad.mediationAdapterClassName});
}

bool MockFirebaseManager::GetBool(const std::string& key, bool fallback)
{
    // GetLong and GetDouble don't look at this flag and find their values even when it is false.
    return isFetchRemoteConfig ? Find(key, fallback) : fallback;
}

std::string MockFirebaseManager::GetString(const std::string& key, const std::string& fallback)
{
    if (!isFetchRemoteConfig)
        return fallback;
    if (!EmulateSessionStringCache)
        return Find(key, fallback);
    // try_emplace keeps the first answer, even if that was the fallback: a key read before it is
    // set goes on giving the fallback until Reset.
    return sessionStringValues.try_emplace(key, Find(key, fallback)).first->second;
}

bool MockFirebaseManager::GetPersistedBool(const std::string& key, bool fallback) const
{
    ++PersistedBoolReads;
    return Find(key, fallback);
}
