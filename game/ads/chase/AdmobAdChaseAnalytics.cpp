/*
 * Turns what happens in the chase into analytics events with named parameters. Events for single
 * steps go through RecordForFew, which drops them unless the install belongs to the telemetry
 * group, and the rest go straight to Analytics::Record. Stages and late outcomes become fixed
 * labels by their place in the enum. Some texts that may be empty are replaced, so that the
 * parameter still says something.
 */
#include "game/ads/chase/AdmobAdChaseAnalytics.h"

#include "game/framework/Analytics.h"
#include "game/framework/saves/UserGroup.h"

namespace {

std::string OrUnknown(const std::string& text)
{
    return text.empty() ? "unknown" : text;
}

// The group is asked at each call, and an event that it stops is dropped, not kept for later.
void RecordForFew(const std::string& event, const Analytics::Parameters& parameters)
{
    if (UserGroup::AllowsAdLoadShowTelemetry())
        Analytics::Record(event, parameters);
}

} // namespace

const char* AdmobAdChaseAnalytics::StageLabel(AdChaseStagePriority stage)
{
    // Indexed by the enum's value, so the labels must keep the order of AdChaseStagePriority. A
    // new stage needs a label here, or the read runs past the array.
    constexpr const char* Labels[] = {"root", "stage1", "stage2", "stage3"};
    return Labels[static_cast<int>(stage)];
}

const char* AdmobAdChaseAnalytics::LateOutcomeLabel(AdChaseLateOutcome outcome)
{
    // The same rule holds for AdChaseLateOutcome: the value 0 reads as adopted and 3 as destroyed.
    constexpr const char* Labels[] = {"adopted", "pool_discarded", "disposed_destroyed", "destroyed"};
    return Labels[static_cast<int>(outcome)];
}

void AdmobAdChaseAnalytics::LogLaunched(const std::string& adType, const std::string& stage, double baseEcpm,
                                        int targetGroupIndex, int chaseIndex, const std::string& origin, int retryCount)
{
    // An empty stage or origin is sent as unknown, while the two indexes go out as given, without
    // a range check.
    RecordForFew("AdChase_Launched", {{"ad_type", adType},
                                      {"stage", OrUnknown(stage)},
                                      {"base_ecpm", baseEcpm},
                                      {"target_group_index", targetGroupIndex},
                                      {"chase_index", chaseIndex},
                                      {"origin", OrUnknown(origin)},
                                      {"retry_count", retryCount}});
}

void AdmobAdChaseAnalytics::LogChaserMatched(const std::string& adType, const std::string& stage, int matchedIndex,
                                             double matchedEcpm, int attemptCount, const std::string& origin)
{
    // Only the origin is replaced when empty; the stage goes out as given.
    RecordForFew("AdChase_Waterfall_Matched", {{"ad_type", adType},
                                               {"stage", stage},
                                               {"matched_index", matchedIndex},
                                               {"matched_ecpm", matchedEcpm},
                                               {"attempt_count", attemptCount},
                                               {"origin", OrUnknown(origin)}});
}

void AdmobAdChaseAnalytics::LogChainStopped(const std::string& adType, const std::string& stage,
                                            const std::string& reason, int finalPoolSize, double finalHeadEcpm)
{
    RecordForFew("AdChase_ChainStopped", {{"ad_type", adType},
                                          {"stage", OrUnknown(stage)},
                                          {"reason", reason},
                                          {"final_pool_size", finalPoolSize},
                                          {"final_head_ecpm", finalHeadEcpm}});
}

void AdmobAdChaseAnalytics::LogRescueNoAnchor(const std::string& adType)
{
    RecordForFew("AdChase_RescueNoAnchor", {{"ad_type", adType}});
}

void AdmobAdChaseAnalytics::LogLateFill(const LateFill& fill)
{
    // LateFill carries no price of an ad already held, so held_price_micros is always -1, which
    // keeps it apart from a real price of 0.
    constexpr int64_t NoneHeld = -1;
    // A LateFill left at its defaults is sent with the role root, a kv_index of -1 and a price of
    // 0.
    RecordForFew("Ad_Late_Fill", {{"ad_type", fill.adType},
                                  {"path", "chase"},
                                  {"network", OrUnknown(fill.network)},
                                  {"source", OrUnknown(fill.source)},
                                  {"role", StageLabel(fill.role)},
                                  {"kv_index", fill.kvIndex},
                                  {"late_price_micros", fill.latePriceMicros},
                                  {"held_price_micros", NoneHeld},
                                  {"outcome", LateOutcomeLabel(fill.outcome)}});
}

void AdmobAdChaseAnalytics::LogPoolSizeOnShow(const std::string& adType, int poolSize, double headEcpm)
{
    Analytics::Record("AdChase_PoolSize_OnShow",
                      {{"ad_type", adType}, {"pool_size", poolSize}, {"head_ecpm", headEcpm}});
}

void AdmobAdChaseAnalytics::LogRoundRestart(const std::string& adType, int throttledMs, bool poolAddSinceLast,
                                            const std::string& trigger, int roundId, int pipelineIdleMs)
{
    // This flag is sent as the text true or false, while LogLoadExtrasMissing sends its flag as 1
    // or 0, so queries must treat the two differently.
    Analytics::Record("AdChase_RoundRestart", {{"ad_type", adType},
                                               {"throttled_ms", throttledMs},
                                               {"pool_add_since_last", poolAddSinceLast ? "true" : "false"},
                                               {"trigger", trigger},
                                               {"round_id", roundId},
                                               {"pipeline_idle_ms", pipelineIdleMs}});
}

void AdmobAdChaseAnalytics::LogDiscarded(const std::string& adType, const std::string& reason, double ecpm,
                                         AdChaseStagePriority stage)
{
    Analytics::Record(
        "AdChase_Discarded",
        {{"ad_type", adType}, {"reason", reason}, {"ecpm", ecpm}, {"discarded_stage", StageLabel(stage)}});
}

void AdmobAdChaseAnalytics::LogPriceCompared(const std::string& adType, int64_t chasePrice, int64_t nativePrice,
                                             const std::string& selected, double nativePriceAgeSec)
{
    // Carries the age of the native price, which the log line of AdChasePriceLog::PriceCompared
    // lacks, and leaves out that line's stack.
    Analytics::Record("AdChase_PriceCompared", {{"ad_type", adType},
                                                {"chase_price", chasePrice},
                                                {"native_price", nativePrice},
                                                {"selected", selected},
                                                {"native_price_age_sec", nativePriceAgeSec}});
}

void AdmobAdChaseAnalytics::LogLoadExtrasMissing(const std::string& adType, bool hasResponseInfo)
{
    Analytics::Record("AdChase_LoadExtras_Missing",
                      {{"ad_type", adType}, {"has_response_info", hasResponseInfo ? 1 : 0}});
}

void AdmobAdChaseAnalytics::LogPrecisionUnknown(const std::string& adType, const std::string& precision)
{
    // An empty precision is sent as the word null, which keeps it apart from UNKNOWN, the default
    // in AdLoadRevenueInfo.
    Analytics::Record("AdChase_PrecisionUnknown",
                      {{"ad_type", adType}, {"precision", precision.empty() ? "null" : precision}});
}

void AdmobAdChaseAnalytics::LogCloudX(const char* event, const std::string& adType)
{
    // The event name comes from the caller, so one method serves several CloudX events, such as
    // CloudX_Stage3_NoAdUnitId.
    Analytics::Record(event, {{"ad_type", adType}});
}
