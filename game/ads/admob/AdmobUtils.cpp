/*
 * Turns the price texts that come with loaded ads into numbers, and reports what was paid. A text
 * is stripped to number characters, its separators are normalised, and ToNumber reads the rest;
 * the result goes to a receiver or into AdLoadRevenueInfo. Once an ad is paid, its load price is
 * set against the paid micros for analytics and the price log. Nothing is kept between calls.
 */
#include "game/ads/admob/AdmobUtils.h"

#include "engine/core/ToNumber.h"
#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/chase/AdLoadPaidPriceDifference.h"
#include "game/ads/diagnostics/AdTelemetrySampling.h"
#include "game/ads/diagnostics/ShortText.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"

#include <algorithm>

namespace {

constexpr const char* AdValueStringKey = "ad_value_string";
constexpr const char* AdValueCurrencyKey = "ad_value_currency";
constexpr const char* AdValuePrecisionKey = "ad_value_precision";

std::string Extra(const AdResponse& response, const char* key)
{
    // An absent key reads as an empty text, so callers treat absent and empty alike.
    const auto found = response.extras.find(key);
    return found == response.extras.end() ? "" : found->second;
}

bool IsDigit(char letter)
{
    return letter >= '0' && letter <= '9';
}

// Whether the only comma of a number divides dollars and cents, not thousands.
bool IsDecimalComma(std::string_view whole, std::string_view fraction)
{
    // One or two digits are cents, as in 12,50. Three are thousands, as in 1,234, unless the whole
    // part is just 0, as in 0,125. With no digits after it the comma is not a decimal one, though
    // all_of is true for an empty text.
    return std::ranges::all_of(fraction, IsDigit) &&
           (fraction.size() == 1 || fraction.size() == 2 || (fraction.size() == 3 && whole == "0"));
}

// With a decimal point and nothing between the thousands.
std::string NormalizePriceForInvariant(std::string text)
{
    // The exponent is set aside and put back at the end: in 1,5e-7 the fraction to be judged is
    // then 5 alone. Without an exponent, min turns npos into the end of the text.
    const size_t exponentAt = std::min(text.find_first_of("eE"), text.size());
    const std::string exponent = text.substr(exponentAt);
    text.resize(exponentAt);
    // Taken off so that the whole part of -0,125 is compared as 0 and the comma still counts as a
    // decimal one.
    const std::string sign = text.starts_with('-') ? "-" : "";
    text.erase(0, sign.size());
    const size_t comma = text.rfind(','), point = text.rfind('.');
    const bool hasOneComma = comma != text.npos && text.find(',') == comma;
    // If both separators occur, the later one is the decimal: 1.234,56 and 1,234.56 both become
    // 1234.56. Commas alone are thousands when there are several, so 1,234,567 becomes 1234567.
    const bool isComma = point != text.npos
                             ? comma != text.npos && comma > point
                             : hasOneComma && IsDecimalComma(text.substr(0, comma), text.substr(comma + 1));
    // Without commas a point must be the only one: 1.234 keeps it, while 1.234.567 becomes
    // 1234567.
    const bool isPoint = point != text.npos && !isComma && (comma != text.npos || text.find('.') == point);
    const size_t decimalAt = isComma ? comma : isPoint ? point : text.npos;
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i)
        if (i == decimalAt)
            plain += '.';
        else if (text[i] != ',' && text[i] != '.')
            plain += text[i];
    return sign + plain + exponent;
}

// Shared by both events of RecordLoadPaidDifference, so their common fields keep the same names.
Analytics::Parameters Facts(const AdLoadPaidPriceDifferencePayload& payload)
{
    return {{"ad_type", payload.AdType},
            {"slot", payload.Slot},
            {"stage", payload.Stage},
            {"load_price_micros", payload.LoadPriceMicros},
            {"paid_value_micros", payload.PaidValueMicros}};
}

} // namespace

std::optional<double> AdmobUtils::TryParseAdRevenuePrice(const std::string& raw)
{
    std::string text;
    // Currency signs and spaces go, so $ 1,25 leaves 1,25; the letters e and E stay for exponents
    // such as 1.2e-3.
    std::ranges::copy_if(raw, std::back_inserter(text), [](char letter) {
        return IsDigit(letter) || std::string_view(".,eE+-").find(letter) != std::string_view::npos;
    });
    text = NormalizePriceForInvariant(text);
    // The comparison serves as the start index: 1 skips a leading plus, 0 keeps the whole text.
    return ToNumber<double>(text.substr(text.starts_with('+')));
}

double AdmobUtils::ConvertToDouble(const std::string& priceString)
{
    const std::optional<double> price = TryParseAdRevenuePrice(priceString);
    // Callers get 0 for a text that cannot be read, the same as for a price of zero; only this
    // event tells the two apart.
    if (!price)
        Analytics::Record("Ad_LoadValue_ShowValue_Except", {{"String", ShortText(priceString, "…")}});
    return price.value_or(0);
}

void AdmobUtils::RecordAdRevenueOnLoad(AdsType type, const AdResponse& response, const Receiver& receiver)
{
    const std::string value = Extra(response, AdValueStringKey);
    if (value.empty())
        return Log::Warning(
            "RecordAdRevenueOnLoad:{0}: ad_value_string not available (safe extras read failed or empty)",
            ToText(type));
    Log::Info("AdsType:{0}::KeyValue:ad_value_string:{1}", ToText(type), value);
    AnviloUtility::InvokeSafely(receiver, value, ConvertToDouble(value));
}

// Does not test for an empty text as the overload above does, but passes on whatever it gets.
void AdmobUtils::RecordAdRevenueOnLoad(AdsType type, const std::string& loadValue, const Receiver& receiver)
{
    Log::Info("AdsType:{0}::KeyValue:NativeLoadValue:{1}", ToText(type), loadValue);
    AnviloUtility::InvokeSafely(receiver, loadValue, ConvertToDouble(loadValue));
}

AdLoadRevenueInfo AdmobUtils::BuildLoadRevenueInfo(const AdResponse* response)
{
    AdLoadRevenueInfo info;
    info.HasResponseInfo = response;
    info.RawValue = response ? Extra(*response, AdValueStringKey) : "";
    // A null response also ends here, since its RawValue is empty; the dereferences below rely on
    // that.
    if (info.RawValue.empty())
        return info;
    info.HasAdValueString = true;
    info.PriceUsd = ConvertToDouble(info.RawValue);
    info.Currency = Extra(*response, AdValueCurrencyKey);
    // An absent precision leaves the default of AdLoadRevenueInfo in place.
    if (const std::string precision = Extra(*response, AdValuePrecisionKey); !precision.empty())
        info.Precision = precision;
    return info;
}

AdDiagnosticTracker::Extras AdmobUtils::ToExtras(const AdPaid& paid)
{
    return {{"value_micros", paid.micros},
            {"currency", AdDiagnosticTracker::ValueOrNa(paid.currency)},
            {"precision", AdDiagnosticTracker::ValueOrNa(paid.precision)}};
}

void AdmobUtils::ReportIncome(const std::string& source, const AdPaid& paid, const std::string& responseId,
                              const std::string& mediationAdapter)
{
    if (GameManager::HasFirebase())
        GameManager::Firebase().RecordOnPaidEvent({source, paid.currency, paid.precision, responseId, mediationAdapter},
                                                  paid.micros);
}

void AdmobUtils::RecordLoadPaidDifference(AdsType type, const std::string& stage, double loadRevenue,
                                          const AdPaid& paid, const std::string& mediationAdapter)
{
    // The two checks are independent: a payment that yields no difference may still yield a pair.
    if (const auto difference = AdLoadPaidPriceDifference::TryCreate(type, stage, loadRevenue, paid.micros))
        Analytics::Record("Ad_Load_Paid_Price_Difference", Facts(*difference));
    const auto pair = AdLoadPaidPriceDifference::TryCreatePair(type, stage, loadRevenue, paid.micros, paid.precision,
                                                               mediationAdapter);
    if (!pair)
        return;
    AdChasePriceLog::LoadPaidPair(pair->AdType, pair->Slot, pair->Stage, pair->LoadPriceMicros, pair->PaidValueMicros,
                                  pair->PaidPrecision, pair->MediationAdapter);
    // Sampling thins out only the analytics event; the price log above has already had the pair.
    if (!AdTelemetrySampling::IsPairSampled())
        return;
    Analytics::Parameters facts = Facts(*pair);
    facts.emplace_back("paid_precision", AdDiagnosticTracker::ValueOrNa(pair->PaidPrecision));
    facts.emplace_back("mediation_adapter", AdDiagnosticTracker::ValueOrNa(pair->MediationAdapter));
    Analytics::Record("Ad_Load_Paid_Pair", facts);
}
