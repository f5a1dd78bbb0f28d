/*
 * Writes a day through ICU in the language the game is set to. The public functions pass Write the
 * parts they want; it takes the format for locale and parts from a store, making it on first use,
 * and feeds it the day as milliseconds since 1970. FirstDateInWords gives a task that fills the
 * store beforehand.
 */
#include "game/framework/language/DateInWords.h"

#include "engine/core/Kept.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"

#include <memory>
#include <unicode/smpdtfmt.h>

namespace {

constexpr const char *Short = "short", *WithDay = "MMMMd", *WithYear = "yMMMM"; // the latter two: their parts

std::string CurrentLocale()
{
    const std::string& culture = CultureOf(GameManager::Localization().Language());
    // Without these ICU would follow the region, with Buddhist years for Thailand, for example; a
    // language without a culture reads as English.
    return (culture.empty() ? "en-US" : culture) + "@calendar=gregorian;numbers=latn";
}

std::unique_ptr<icu::DateFormat> MakeFormat(const char* parts, const std::string& localeName)
{
    using icu::DateFormat;
    const icu::Locale locale = icu::Locale::createFromName(localeName.c_str());
    UErrorCode error = U_ZERO_ERROR;
    std::unique_ptr<DateFormat> format(std::string_view(parts) == Short
                                           ? DateFormat::createDateInstance(DateFormat::kShort, locale)
                                           : DateFormat::createInstanceForSkeleton(parts, locale, error));
    // Write passes midnight in GMT, which a zone further west would show as the day before.
    if (format)
        format->setTimeZone(*icu::TimeZone::getGMT()); // the date is local already
    return format;
}

// Those parts in the order of the language. To make a format takes as long as many dates.
std::string Write(DateTime date, const char* parts, const std::string& locale = CurrentLocale())
{
    static Kept<std::unique_ptr<icu::DateFormat>> formats; // of the process, whatever language its games speak
    const icu::DateFormat* format =
        formats.Get(locale + parts, [&] { return std::optional(MakeFormat(parts, locale)); })->get();
    if (!format)
        return {};
    // The time of day is dropped: 15:00 on January 2, 1970 gives 1 day, so 86,400,000.
    const double milliseconds =
        (DateTime(date.Year(), date.Month(), date.Day()) - DateTime(1970, 1, 1)).TotalDays() * 86'400'000;
    icu::UnicodeString written;
    std::string text;
    return format->format(milliseconds, written).toUTF8String(text);
}

} // namespace

std::string ShortDate(DateTime date)
{
    return Write(date, Short);
}

std::string MonthAndDay(DateTime date)
{
    return Write(date, WithDay);
}

std::string MonthAndYear(DateTime date)
{
    return Write(date, WithYear);
}

std::function<void()> FirstDateInWords()
{
    // The locale is read here, by the caller, so the task doesn't ask the game for its language on
    // another thread.
    return [locale = CurrentLocale()] {
        for (const char* parts : {Short, WithDay, WithYear})
            Write(DateTime(2026, 1, 1), parts, locale);
    };
}
