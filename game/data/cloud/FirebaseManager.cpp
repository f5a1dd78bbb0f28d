/*
 * Carries out what FirebaseComponent forwards: events go to the EventLog, configuration is read
 * from RemoteValues, and a Google sign-in is written into the player's data. InitFirebaseApp comes
 * first, as events are dropped without it; it also loads the default values and starts the fetch.
 * The typed getters answer with the caller's fallback until that fetch has ended, well or badly,
 * and then share Read, which keeps an answer per key and type. The ANSWER blocks let Analytics and
 * RemoteConfig reach all of it without knowing the component.
 */
#include "game/data/cloud/FirebaseManager.h"

#include "engine/assets/Assets.h"
#include "engine/core/LowerCase.h"
#include "engine/core/ToNumber.h"
#include "game/ads/value/Return168hWin3AdValueTracker.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/AppleLoginManager.h"
#include "game/data/cloud/AppsFlyerComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/tables/Cells.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/resources/DownloadUrlManager.h"
#include "services/Replies.h"
#include "services/accounts/Accounts.h"
#include "services/analytics/EventLog.h"
#include "services/config/RemoteValues.h"

MODULE(FirebaseManager)

namespace {

// The makers' own values, a line each: key, type, value.
std::map<std::string, std::string> ReadDefaults()
{
    std::map<std::string, std::string> defaults;
    const std::string table = Assets::Get().LoadText(AssetKind::Data, "RemoteConfig");
    // Only lines of exactly three cells count, and # starts a remark. The type in the middle is
    // not needed here, as each getter converts the text for itself. Of a repeated key the first
    // line holds, because emplace does not overwrite.
    for (std::string_view line : Cells::Split(table, '\n'))
        if (const auto cells = Cells::Split(line, '\t'); cells.size() == 3 && !line.starts_with('#'))
            defaults.emplace(cells[0], cells[2]);
    return defaults;
}

// Throws where there is no number, which makes Read log a warning and return the fallback.
template <class Number> Number ReadNumber(const std::string& text)
{
    if (const std::optional<Number> number = ToNumber<Number>(text))
        return *number;
    throw std::invalid_argument("\"" + text + "\" is no number");
}

// Case does not matter, so "TRUE" and "On" are true. An empty text is a plain false, not a reason
// for the fallback; a word in neither list, such as "maybe", throws and leads to the fallback.
bool ToBool(const std::string& written)
{
    const std::string text = LowerCase(written);
    for (const char* yes : {"true", "1", "t", "yes", "y", "on"})
        if (text == yes)
            return true;
    for (const char* no : {"false", "0", "f", "no", "n", "off", ""})
        if (text == no)
            return false;
    throw std::invalid_argument("\"" + text + "\" is neither true nor false");
}

std::string ToText(const Analytics::Parameters& parameters)
{
    std::string text;
    for (const auto& [name, value] : parameters)
        text += name + "=" + CloudToText(value) + "    ";
    return text;
}

} // namespace

// These go through GameManager::Firebase() rather than straight to the module, so a manager put in
// by FirebaseComponent::Use is asked too. Before the component exists, events are dropped and
// values are the fallbacks.
ANSWER(Analytics::Recorder, [](const std::string& event, const Analytics::Parameters& parameters) {
    if (GameManager::HasFirebase())
        GameManager::Firebase().RecordMessageByEvent(event, parameters);
})
ANSWER(RemoteConfig::Bool, [](const std::string& key, bool fallback) {
    return GameManager::HasFirebase() ? GameManager::Firebase().GetBool(key, fallback) : fallback;
})
ANSWER(RemoteConfig::PersistedBool, [](const std::string& key, bool fallback) {
    return GameManager::HasFirebase() ? GameManager::Firebase().GetPersistedBool(key, fallback) : fallback;
})
ANSWER(RemoteConfig::Long, [](const std::string& key, long fallback) -> long {
    return GameManager::HasFirebase() ? GameManager::Firebase().GetLong(key, fallback) : fallback;
})
ANSWER(RemoteConfig::Double, [](const std::string& key, double fallback) {
    return GameManager::HasFirebase() ? GameManager::Firebase().GetDouble(key, fallback) : fallback;
})
ANSWER(RemoteConfig::String, [](const std::string& key, const std::string& fallback) {
    return GameManager::HasFirebase() ? GameManager::Firebase().GetString(key, fallback) : fallback;
})

FirebaseManager::FirebaseManager() : appleLoginManager(std::make_unique<AppleLoginManager>()) {}
// Defined here because the header only declares AppleLoginManager, and unique_ptr needs the whole
// type to delete it.
FirebaseManager::~FirebaseManager() = default;

void FirebaseManager::Update()
{
    if (appleLoginManager->IsCurrentPlatformSupported())
        appleLoginManager->Update();
}

void FirebaseManager::InitFirebaseApp()
{
    if (isInitFirebaseApp)
        return;
    Log::Info("Firebase Initialize Success"); // what is built into the game needs no preparation
    // Set before the next line: RecordMessageByEvent drops events while the flag is false, and
    // app_open would be lost.
    isInitFirebaseApp = true;
    RecordMessageByEvent("app_open", {});
    InitRemoteConfig();
    if (appleLoginManager->IsCurrentPlatformSupported())
        appleLoginManager->Init();
}

void FirebaseManager::InitRemoteConfig()
{
    if (isInitRemoteConfig) {
        Log::Warning("RemoteConfig is already init");
        return;
    }
    // Defaults and choices are in place before the fetch starts, so that a key has its built-in
    // value even when the fetch fails.
    RemoteValues::Get().SetDefaults(ReadDefaults());
    RemoteValues::Get().SetChoices(Assets::Get().LoadText(AssetKind::Data, "RemoteChoices"));
    Log::Info("RemoteConfig defaults Init Success.");
    isInitRemoteConfig = true;
    FetchRemoteConfigDataAsync();
}

void FirebaseManager::FetchRemoteConfigDataAsync()
{
    if (isFetchRemoteConfig)
        return;
    Log::Info("Remote Config Fetching data...");
    RemoteValues::Get().FetchAndActivate(DownloadUrlManager::DownloadUrl(), [this](const std::string& problem) {
        if (problem.empty())
            Log::Info("RemoteConfig Fetch completed successfully!");
        else
            Log::Info("RemoteConfig Fetch encountered an error:{0}", problem);
        // Set after a failure too: it means that the attempt is over, not that it went well. From
        // here on Read asks RemoteValues instead of returning the fallback, and a later call does
        // not fetch again.
        isFetchRemoteConfig = true;
    });
}

void FirebaseManager::RecordMessageByEvent(const std::string& recordName, const Analytics::Parameters& parameters)
{
    Log::Info("打点RecordMessageByEvent：{0}；{1}", recordName, ToText(parameters));
    if (isInitFirebaseApp)
        EventLog::Get().Record("analytics", recordName, parameters);
    else
        Log::Warning("{0} record failed as Firebase has not been initialized.", recordName);
}

void FirebaseManager::RecordMessageByEventSelectContent(const std::string& contentType, const std::string& itemIds)
{
    // Tested here as well, since this method writes to the EventLog itself and does not pass
    // through RecordMessageByEvent.
    if (!isInitFirebaseApp) {
        Log::Warning("{0} record failed as Firebase has not been initialized.", contentType);
        return;
    }
    Analytics::Parameters parameters{{"content_type", contentType}};
    if (!itemIds.empty())
        parameters.emplace_back("item_id", itemIds);
    EventLog::Get().Record("analytics", "select_content", parameters);
}

void FirebaseManager::SetUserProperty(const std::string& name, const std::string& value)
{
    if (name.empty())
        return;
    if (!isInitFirebaseApp) {
        Log::Warning("SetUserProperty {0} skipped as Firebase has not been initialized.", name);
        return;
    }
    // A property travels as an ordinary event named user_property, with the property's name as its
    // only parameter.
    EventLog::Get().Record("analytics", "user_property", {{name, value}});
    Log::Info("SetUserProperty：{0}={1}", name, value);
}

void FirebaseManager::RecordOnPaidEvent(const PaidAd& ad, int64_t micros)
{
    // The cast comes before the division, as whole numbers would lose the fraction: 2500 micros
    // are 0.0025, not 0. Only this overload feeds the 168 hour tracker and hands the ad's own
    // currency to AppsFlyer.
    const double value = static_cast<double>(micros) / 1000000;
    if (GameManager::HasAppsFlyer())
        GameManager::AppsFlyer().RecordAdsEventAdmob(value, {ad.adsUnitId, ad.source, ad.mediationAdapterClassName},
                                                     ad.currencyCode);
    Return168hWin3AdValueTracker::RecordAdPaid(value);
    RecordPaid(ad, value, true);
}

// AppsFlyer books the value in USD here, while RecordPaid below still reports the ad's
// currencyCode.
void FirebaseManager::RecordOnPaidEvent(const PaidAd& ad, double micros)
{
    const double value = micros / 1000000;
    if (GameManager::HasAppsFlyer())
        GameManager::AppsFlyer().RecordAdsEvent(value, {ad.adsUnitId, ad.source, ad.mediationAdapterClassName});
    RecordPaid(ad, value, false);
}

// Each paid ad gives two events, and a third when its source is a known interstitial or rewarded
// kind. "RewardedAd" adds ad_impression_rv in both cases, "NativeRewardedAd" only with isNative.
// When the service is not ready nothing is recorded, though the callers have already told
// AppsFlyer.
void FirebaseManager::RecordPaid(const PaidAd& ad, double value, bool isNative)
{
    if (!isInitFirebaseApp) {
        Log::Warning("[RecordOnPaidEvent] record failed as Firebase has not been initialized.");
        return;
    }
    std::vector<std::string> events{"OnPaidEvent", "ad_impression"};
    if (ad.source == "InterstitialAd" || (isNative && ad.source == "NativeInterstitialAd"))
        events.push_back("ad_impression_int");
    if (ad.source == "RewardedAd" || (isNative && ad.source == "NativeRewardedAd"))
        events.push_back("ad_impression_rv");
    for (const std::string& event : events)
        EventLog::Get().Record("analytics", event,
                               {{"content_type", ad.source},
                                {"item_id", ad.precisionType},
                                {"currency", ad.currencyCode},
                                {"value", value},
                                {"adsUnitId", ad.adsUnitId},
                                {"mediationAdapterClassName", ad.mediationAdapterClassName}});
}

// The common road of the typed getters: the cache first, then RemoteValues, then conversion. Each
// type has its own cache, so a key read as bool and as string is kept twice, independently.
template <class T, class Convert>
T FirebaseManager::Read(Cache<T>& cache, const std::string& key, const T& fallback, const char* name, Convert convert)
{
    // Returned without being kept; otherwise a read before the fetch has ended would hide the
    // fetched value for the whole run.
    if (!isFetchRemoteConfig)
        return fallback;
    if (auto known = cache.find(key); known != cache.end())
        return known->second;
    try {
        const RemoteValue value = RemoteValues::Get().Find(key);
        // A fallback is kept like a found value: if no source knows the key, a first GetLong with
        // 5 makes a later one with 9 return 5 as well. When convert throws, no entry is made,
        // because the right side of an assignment is evaluated before cache[key]; such a key is
        // tried again at each read.
        return cache[key] = value.source == ValueSource::None ? fallback : convert(value.text);
    } catch (const std::exception& error) {
        Log::Warning("Firebase RemoteConfig {0} {1} fail.Exception:{2}", name, key, error.what());
        return fallback;
    }
}

bool FirebaseManager::GetBool(const std::string& key, bool fallback)
{
    return Read(cachBoolDataDict, key, fallback, "GetBool", ToBool);
}

int64_t FirebaseManager::GetLong(const std::string& key, int64_t fallback)
{
    return Read(cachLongDataDict, key, fallback, "GetLong", ReadNumber<int64_t>);
}

double FirebaseManager::GetDouble(const std::string& key, double fallback)
{
    return Read(cachDoubleDataDict, key, fallback, "GetDouble", ReadNumber<double>);
}

std::string FirebaseManager::GetString(const std::string& key, const std::string& fallback)
{
    return Read(cachStringDataDict, key, fallback, "GetString", [](const std::string& text) { return text; });
}

bool FirebaseManager::GetPersistedBool(const std::string& key, bool fallback) const
{
    // Works before the fetch has ended and leaves the cache alone.
    try {
        const RemoteValue value = RemoteValues::Get().Find(key);
        return value.source == ValueSource::None ? fallback : ToBool(value.text);
    } catch (const std::exception& error) {
        Log::Warning("Firebase RemoteConfig GetPersistedBool {0} fail.Exception:{1}", key, error.what());
        return fallback;
    }
}

void FirebaseManager::SigninWithGoogle(SignInCallback callback)
{
    GameManager::CurState = "SigninWithGoogle";
    Accounts::Get().SignIn([callback = std::move(callback)](Accounts::Outcome outcome, const Account& account) {
        // Cleared whatever the outcome, so that the state does not outlast the request.
        GameManager::CurState = "";
        PlayerDataComponent& player = GameManager::PlayerData();
        if (outcome == Accounts::Outcome::SignedIn) {
            // An account without a display name leaves the player's present name alone, while
            // SetUserName below takes the empty one.
            if (!account.displayName.empty())
                player.SetPlayerNameByLogin(account.displayName);
            // Before the new id is set: the old agreement goes first, so NeedsChoice holds from
            // the moment the id is there, even for the same account. No upload starts until a
            // progress has been chosen.
            FirebaseServiceUtil::AskAnew();
            player.SetUserID(account.id);
            player.SetLoginSdkName(LoginType::Google);
            player.SetUserName(account.displayName);
            Log::Info("User signed in successfully: {0} ({1})", account.displayName, account.id);
        } else {
            Log::Info(outcome == Accounts::Outcome::Cancelled ? "Sign In Canceled" : "Sign In Faulted");
        }
        if (callback)
            callback(outcome == Accounts::Outcome::SignedIn);
    });
}

void FirebaseManager::SignOut()
{
    Log::Info("sign out");
    PlayerDataComponent& player = GameManager::PlayerData();
    // With an empty id the cloud code no longer counts as ready, so uploads and downloads end at
    // once with a failure.
    player.SetUserID("");
    player.SetLoginSdkName(LoginType::None);
    player.SetUserName("");
    Accounts::Get().SignOut();
}
