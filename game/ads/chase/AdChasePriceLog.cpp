/*
 * Writes one line of text to KvAdsDebug for each step in the life of a price: an event name, then
 * key=value fields parted by spaces. The methods keep no state and can be called in any order. Raw
 * values, precisions and adapter names pass through Sanitize, so that each stays one word. Other
 * texts are written as given and should hold no spaces.
 */
#include "game/ads/chase/AdChasePriceLog.h"

#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/diagnostics/ShortText.h"

void AdChasePriceLog::PriceCompared(bool isRV, const std::string& stack, int64_t chasePrice, int64_t nativePrice,
                                    const std::string& selected)
{
    KvAdsDebug::Log(
        Format("[AdChasePrice] event=PriceCompared adType={0} stack={1} chasePrice={2} nativePrice={3} selected={4}",
               AdType(isRV), stack, chasePrice, nativePrice, selected));
}

void AdChasePriceLog::PriceSource(bool isRV, const std::string& source, int64_t priceMicros, double headEcpm,
                                  double historyEcpm, double historyAgeSec)
{
    // The ecpm values keep four decimals and the age two, so an ecpm of 1.5 is written as 1.5000.
    KvAdsDebug::Log(Format("[AdChasePrice] event=PriceSource adType={0} source={1} priceMicros={2} headEcpm={3:F4} "
                           "historyEcpm={4:F4} historyAgeSec={5:F2}",
                           AdType(isRV), source, priceMicros, headEcpm, historyEcpm, historyAgeSec));
}

void AdChasePriceLog::HistoryUpdated(bool isRV, const std::string& from, double ecpmUsd)
{
    KvAdsDebug::Log(
        Format("[AdChasePrice] event=HistoryUpdated adType={0} from={1} ecpmUsd={2:F4}", AdType(isRV), from, ecpmUsd));
}

void AdChasePriceLog::LoadPrice(const std::string& unit, const std::string& raw, int64_t priceMicros, bool applied)
{
    KvAdsDebug::Log(Format("[AdChasePrice] event=LoadPrice unit={0} raw={1} priceMicros={2} applied={3}", unit,
                           Sanitize(raw), priceMicros, applied ? "true" : "false"));
}

void AdChasePriceLog::LoadPaidPair(const std::string& adType, const std::string& slot, const std::string& stage,
                                   int64_t loadPriceMicros, int64_t paidValueMicros, const std::string& paidPrecision,
                                   const std::string& mediationAdapter)
{
    KvAdsDebug::Log(Format("[AdChasePrice] event=LoadPaidPair adType={0} slot={1} stage={2} loadPriceMicros={3} "
                           "paidValueMicros={4} paidPrecision={5} mediationAdapter={6}",
                           adType, slot, stage, loadPriceMicros, paidValueMicros, Sanitize(paidPrecision),
                           Sanitize(mediationAdapter)));
}

std::string AdChasePriceLog::Sanitize(const std::string& raw)
{
    // An empty value would leave nothing after the equals sign.
    if (raw.empty())
        return "(empty)";
    std::string word = ShortText(raw, "…");
    // The unsigned cast matters: where char is signed, non-ASCII bytes such as those of the
    // ellipsis would be negative and pass for control characters. "a b" becomes "a_b".
    for (char& letter : word)
        if (const auto code = static_cast<unsigned char>(letter); code <= ' ' || code == 127)
            letter = '_';
    return word;
}
