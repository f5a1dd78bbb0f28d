#include "game/framework/language/DateInWords.h"

#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"

#include <memory>
#include <unicode/smpdtfmt.h>

namespace {

icu::Locale CurrentLocale()
{
    const std::string& culture = CultureOf(GameManager::Localization().Language());
    return icu::Locale::createFromName(
        ((culture.empty() ? "en-US" : culture) + "@calendar=gregorian;numbers=latn").c_str());
}

std::string Write(DateTime date, std::unique_ptr<icu::DateFormat> format)
{
    if (!format)
        return {};
    format->setTimeZone(*icu::TimeZone::getGMT()); // the date is local already
    const double milliseconds =
        (DateTime(date.Year(), date.Month(), date.Day()) - DateTime(1970, 1, 1)).TotalDays() * 86'400'000;
    icu::UnicodeString written;
    std::string text;
    return format->format(milliseconds, written).toUTF8String(text);
}

// Those parts in the order of the language.
std::string Write(DateTime date, const char* parts, const icu::Locale& locale = CurrentLocale())
{
    UErrorCode error = U_ZERO_ERROR;
    return Write(date,
                 std::unique_ptr<icu::DateFormat>(icu::DateFormat::createInstanceForSkeleton(parts, locale, error)));
}

} // namespace

std::string ShortDate(DateTime date)
{
    using icu::DateFormat;
    return Write(date,
                 std::unique_ptr<DateFormat>(DateFormat::createDateInstance(DateFormat::kShort, CurrentLocale())));
}

std::string MonthAndDay(DateTime date)
{
    return Write(date, "MMMMd");
}

std::string MonthAndYear(DateTime date)
{
    return Write(date, "yMMMM");
}

std::function<void()> FirstDateInWords()
{
    return [locale = CurrentLocale()] { Write(DateTime(2026, 1, 1), "yMMMM", locale); };
}
