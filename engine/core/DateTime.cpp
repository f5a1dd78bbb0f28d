/*
 * Turns a single count of ticks since 0001-01-01 into calendar parts and text, and back. DaysOf
 * and DayOf do the calendar arithmetic, while hours and smaller parts come from plain division.
 * Format and the TryParse that takes a pattern walk the pattern one run of equal letters at a
 * time, and ToText and SetText build the saved form on them. The current time, zone conversions
 * and written offsets come from the current Clock, so one must be living, or Clock::Get throws.
 * The constructor throws on an impossible date; text that does not fit makes parsing return false.
 */
#include "engine/core/DateTime.h"

#include "engine/core/Clock.h"

#include <cmath>
#include <cstdio>
#include <stdexcept>

namespace {

constexpr int64_t SecondTicks = TimeSpan::PerSecond;
constexpr int64_t MinuteTicks = 60 * SecondTicks;
constexpr int64_t HourTicks = 60 * MinuteTicks;
constexpr int64_t DayTicks = 24 * HourTicks;
constexpr int64_t UnixEpoch = 621355968000000000;

constexpr const char* MonthNames[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                      "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
constexpr const char* DayNames[] = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};

bool IsLeap(int year)
{
    return year % 4 == 0 && (year % 100 != 0 || year % 400 == 0);
}

struct Day {
    int year;
    int month;
    int day;
};

// Days since 0001-01-01 and back, by years that begin in March, so that the leap day comes last.
int64_t DaysOf(int year, int month, int day)
{
    // January and February count as months 10 and 11 of the year before. So 2024-02-29 has y =
    // 2023 and dayOfYear = 337 + 29 - 1 = 365, the last of its year, and no month after it has to
    // shift. The 306 days from March to the end of December are taken off so that 0001-01-01 gives
    // 0.
    int64_t y = month <= 2 ? year - 1 : year;
    int64_t dayOfYear = (153 * (month + (month > 2 ? -3 : 9)) + 2) / 5 + day - 1;
    return 365 * y + y / 4 - y / 100 + y / 400 + dayOfYear - 306;
}

Day DayOf(int64_t days)
{
    int64_t shifted = days + 306;
    int64_t era = shifted / 146097;
    int64_t inEra = shifted % 146097;
    // Leap days are taken out before dividing by 365, or the last day of a leap year would spill
    // into the next. For the final day of an era that is 146096 - 100 + 4 - 1 = 145999, which
    // gives year 399, not 400.
    int64_t yearInEra = (inEra - inEra / 1460 + inEra / 36524 - inEra / 146096) / 365;
    int64_t inYear = inEra - (365 * yearInEra + yearInEra / 4 - yearInEra / 100);
    int month = static_cast<int>((5 * inYear + 2) / 153);
    int day = static_cast<int>(inYear - (153 * month + 2) / 5 + 1);
    month += month < 10 ? 3 : -9;
    return {static_cast<int>(yearInEra + era * 400 + (month <= 2)), month, day};
}

int64_t CheckedTicks(int64_t ticks)
{
    if (ticks < 0 || ticks > DateTime::Max.Ticks())
        throw std::out_of_range("a date lies beyond the years 1 to 9999");
    return ticks;
}

int64_t TicksOf(double amount, int64_t unit)
{
    return std::llround(amount * static_cast<double>(unit) / 10000) * 10000; // to the millisecond
}

// How many times the letter at the start stands there.
size_t RunLength(std::string_view pattern)
{
    size_t end = pattern.find_first_not_of(pattern.front());
    return end == pattern.npos ? pattern.size() : end;
}

// Takes the digits off the front of text, stopping at atMost so that fields with nothing between
// them can be told apart. Both text and value are changed even when it returns false.
bool ReadDigits(std::string_view& text, size_t atLeast, size_t atMost, int& value)
{
    size_t count = 0;
    value = 0;
    while (count < atMost && count < text.size() && text[count] >= '0' && text[count] <= '9')
        value = value * 10 + (text[count++] - '0');
    text.remove_prefix(count);
    return count >= atLeast && count > 0;
}

} // namespace

TimeSpan::TimeSpan(int hours, int minutes, int seconds)
    : ticks(hours * HourTicks + minutes * MinuteTicks + seconds * SecondTicks)
{
}

TimeSpan TimeSpan::Days(double n)
{
    return TimeSpan(TicksOf(n, DayTicks));
}
TimeSpan TimeSpan::Hours(double n)
{
    return TimeSpan(TicksOf(n, HourTicks));
}
TimeSpan TimeSpan::Minutes(double n)
{
    return TimeSpan(TicksOf(n, MinuteTicks));
}
TimeSpan TimeSpan::Seconds(double n)
{
    // Rounded to the single tick, unlike the other factories: 0.0004 gives 4000 ticks, where
    // AddSeconds(0.0004) adds nothing.
    return TimeSpan(std::llround(n * static_cast<double>(SecondTicks)));
}

int TimeSpan::Days() const
{
    return static_cast<int>(ticks / DayTicks);
}
int TimeSpan::Hours() const
{
    return static_cast<int>(ticks / HourTicks % 24);
}
int TimeSpan::Minutes() const
{
    return static_cast<int>(ticks / MinuteTicks % 60);
}
int TimeSpan::Seconds() const
{
    return static_cast<int>(ticks / SecondTicks % 60);
}
double TimeSpan::TotalDays() const
{
    return static_cast<double>(ticks) / static_cast<double>(DayTicks);
}
double TimeSpan::TotalHours() const
{
    return static_cast<double>(ticks) / static_cast<double>(HourTicks);
}
double TimeSpan::TotalMinutes() const
{
    return static_cast<double>(ticks) / static_cast<double>(MinuteTicks);
}
double TimeSpan::TotalSeconds() const
{
    return static_cast<double>(ticks) / static_cast<double>(SecondTicks);
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind) : kind(kind)
{
    // The month is checked before DaysInMonth is called, which would read past its table for month
    // 13.
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > DaysInMonth(year, month) || hour < 0 ||
        hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59)
        throw std::out_of_range("there is no such date or time");
    ticks = DaysOf(year, month, day) * DayTicks + hour * HourTicks + minute * MinuteTicks + second * SecondTicks;
}

DateTime DateTime::Now()
{
    return Clock::Get().Now();
}
DateTime DateTime::UtcNow()
{
    return Clock::Get().UtcNow();
}
DateTime DateTime::Today()
{
    return DateTime(Now().Date().Ticks()); // saved, it remains that day wherever the player goes
}

int DateTime::Year() const
{
    return DayOf(ticks / DayTicks).year;
}
int DateTime::Month() const
{
    return DayOf(ticks / DayTicks).month;
}
int DateTime::Day() const
{
    return DayOf(ticks / DayTicks).day;
}
int DateTime::Hour() const
{
    return static_cast<int>(ticks / HourTicks % 24);
}
int DateTime::Minute() const
{
    return static_cast<int>(ticks / MinuteTicks % 60);
}
int DateTime::Second() const
{
    return static_cast<int>(ticks / SecondTicks % 60);
}
int DateTime::DayOfWeek() const
{
    // Day 0, 0001-01-01, is a Monday, hence the 1 that makes Sunday 0.
    return static_cast<int>((ticks / DayTicks + 1) % 7);
}
int DateTime::DayOfYear() const
{
    return static_cast<int>(ticks / DayTicks - DaysOf(Year(), 1, 1)) + 1;
}
DateTime DateTime::Date() const
{
    return DateTime(ticks - ticks % DayTicks, kind);
}

DateTime DateTime::AddYears(int n) const
{
    return AddMonths(12 * n);
}

DateTime DateTime::AddMonths(int n) const
{
    ::Day day = DayOf(ticks / DayTicks);
    // Counting months from zero through all years carries over both ways: January 2024 less one is
    // 2024 * 12 + 0 - 1 = 24287, which is year 2023 with remainder 11, December.
    int months = day.year * 12 + day.month - 1 + n;
    int year = months / 12;
    int month = months % 12 + 1;
    if (year < 1 || year > 9999)
        throw std::out_of_range("a date lies beyond the years 1 to 9999");
    // 2024-01-31 plus a month becomes February 29; a second call goes on from there and gives
    // March 29, not 31.
    int64_t days = DaysOf(year, month, std::min(day.day, DaysInMonth(year, month)));
    return DateTime(days * DayTicks + ticks % DayTicks, kind);
}

DateTime DateTime::AddDays(double n) const
{
    return DateTime(CheckedTicks(ticks + TicksOf(n, DayTicks)), kind);
}
DateTime DateTime::AddHours(double n) const
{
    return DateTime(CheckedTicks(ticks + TicksOf(n, HourTicks)), kind);
}
DateTime DateTime::AddMinutes(double n) const
{
    return DateTime(CheckedTicks(ticks + TicksOf(n, MinuteTicks)), kind);
}
DateTime DateTime::AddSeconds(double n) const
{
    return DateTime(CheckedTicks(ticks + TicksOf(n, SecondTicks)), kind);
}
DateTime DateTime::AddMilliseconds(double n) const
{
    return AddSeconds(n / 1000);
}

DateTime DateTime::ToLocal() const
{
    // Only a Local value comes back as it is; an Unspecified one is converted, here and in ToUtc
    // alike.
    return kind == Kind::Local ? *this : Clock::Get().ToLocal(*this);
}
DateTime DateTime::ToUtc() const
{
    return kind == Kind::Utc ? *this : Clock::Get().ToUtc(*this);
}
int64_t DateTime::UnixSeconds() const
{
    // The kind is not looked at, so a Local value needs ToUtc first. Division cuts toward zero:
    // half a second before 1970 gives 0.
    return (ticks - UnixEpoch) / SecondTicks;
}

DateTime DateTime::FromUnixSeconds(int64_t seconds)
{
    return DateTime(CheckedTicks(UnixEpoch + seconds * SecondTicks), Kind::Utc);
}

int DateTime::DaysInMonth(int year, int month)
{
    constexpr int Days[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    return month == 2 && IsLeap(year) ? 29 : Days[month - 1];
}

std::string DateTime::Format(std::string_view pattern) const
{
    std::string out;
    auto number = [&out](int value, size_t width) {
        std::string digits = std::to_string(value);
        out.append(width > digits.size() ? width - digits.size() : 0, '0').append(digits);
    };
    ::Day day = DayOf(ticks / DayTicks);
    while (!pattern.empty()) {
        size_t run = RunLength(pattern);
        switch (pattern.front()) {
        case 'y':
            number(run == 2 ? day.year % 100 : day.year, run);
            break;
        case 'M':
            run == 3 ? void(out += MonthNames[day.month - 1]) : number(day.month, run);
            break;
        case 'd':
            run == 3 ? void(out += DayNames[DayOfWeek()]) : number(day.day, run);
            break;
        case 'H':
            number(Hour(), run);
            break;
        case 'h':
            // Midnight gives 11 % 12 + 1 = 12, and hour 13 gives 24 % 12 + 1 = 1.
            number((Hour() + 11) % 12 + 1, run);
            break;
        case 'm':
            number(Minute(), run);
            break;
        case 's':
            number(Second(), run);
            break;
        case 'f': {
            char fraction[8];
            std::snprintf(fraction, sizeof fraction, "%07d", static_cast<int>(ticks % SecondTicks));
            out.append(fraction, std::min<size_t>(run, 7));
            break;
        }
        default:
            out.append(pattern.substr(0, run));
        }
        pattern.remove_prefix(run);
    }
    return out;
}

bool DateTime::TryParse(std::string_view text, std::string_view pattern, DateTime& result)
{
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    while (!pattern.empty()) {
        size_t run = RunLength(pattern);
        int* part = nullptr;
        switch (pattern.front()) {
        case 'y':
            part = &year;
            break;
        case 'M':
            part = &month;
            break;
        case 'd':
            part = &day;
            break;
        case 'H':
            part = &hour;
            break;
        case 'm':
            part = &minute;
            break;
        case 's':
            part = &second;
            break;
        default:
            break;
        }
        if (part) {
            // A single letter takes one or two digits and a longer run exactly its own length, so
            // "yyyy/M/d" reads 2024/3/5 as well as 2024/03/05.
            if (!ReadDigits(text, run, std::max<size_t>(run, 2), *part))
                return false;
        } else if (!text.starts_with(pattern.substr(0, run))) {
            return false;
        } else {
            text.remove_prefix(run);
        }
        pattern.remove_prefix(run);
    }
    // Checked here because the constructor would throw; result stays untouched until everything
    // fits.
    if (!text.empty() || year < 1 || month < 1 || month > 12 || day < 1 || day > DaysInMonth(year, month) ||
        hour > 23 || minute > 59 || second > 59)
        return false;
    result = DateTime(year, month, day, hour, minute, second);
    return true;
}

bool DateTime::TryParse(std::string_view text, DateTime& result)
{
    // A pattern must use up the whole text, so a date alone never matches a text with a time, and
    // the order does not matter. What these give is Unspecified; SetText comes last, for the form
    // with T, fraction and zone.
    for (const char* pattern :
         {"yyyy/M/d H:m:s", "yyyy-M-d H:m:s", "yyyy/M/d H:m", "yyyy-M-d H:m", "yyyy/M/d", "yyyy-M-d"})
        if (TryParse(text, pattern, result))
            return true;
    return result.SetText(text);
}

std::string DateTime::ToText() const
{
    std::string text = Format("yyyy-MM-ddTHH:mm:ss");
    // With a fraction that is not zero, trimming stops at its last digit that counts, .5000000
    // becoming .5; a zero one would leave a bare point.
    if (ticks % SecondTicks) {
        text += "." + Format("fffffff");
        text.erase(text.find_last_not_of('0') + 1);
    }
    if (kind == Kind::Unspecified || ticks == 0) // "never" is never everywhere
        return text;
    if (kind == Kind::Utc)
        return text + "Z";
    // The zone's offset at this date, found as local minus UTC. The sign is written apart, since
    // -30 minutes have 0 hours and would lose it.
    int minutes = static_cast<int>((*this - Clock::Get().ToUtc(*this)).TotalMinutes());
    char offset[16];
    std::snprintf(offset, sizeof offset, "%c%02d:%02d", minutes < 0 ? '-' : '+', std::abs(minutes) / 60 % 100,
                  std::abs(minutes) % 60);
    return text + offset;
}

bool DateTime::SetText(std::string_view text)
{
    DateTime read;
    if (!TryParse(text.substr(0, 19), "yyyy-MM-ddTHH:mm:ss", read))
        return false;
    text.remove_prefix(19);
    if (text.starts_with('.')) {
        text.remove_prefix(1);
        int64_t unit = SecondTicks;
        // The first digit is worth 1,000,000 ticks and each later one a tenth of that: .25 adds
        // 2,500,000. After the seventh, unit is 0 and further digits add nothing.
        for (; !text.empty() && text.front() >= '0' && text.front() <= '9'; text.remove_prefix(1))
            read.ticks += (text.front() - '0') * (unit /= 10);
    }
    if (text == "Z") {
        read.kind = Kind::Utc;
    } else if (text.size() == 6 && (text[0] == '+' || text[0] == '-') && text[3] == ':') {
        int hours = 0, minutes = 0;
        std::string_view hoursText = text.substr(1, 2), minutesText = text.substr(4, 2);
        if (!ReadDigits(hoursText, 2, 2, hours) || !ReadDigits(minutesText, 2, 2, minutes))
            return false;
        TimeSpan offset(hours, minutes, 0);
        const DateTime utc(read.ticks - (text[0] == '-' ? -offset : offset).Ticks(), Kind::Utc);
        read.kind = Kind::Local;
        // Where the local zone gives the same UTC, the digits stay; otherwise they are moved to
        // local time. The range check keeps a moment outside the calendar from the Clock, so
        // 0001-01-01T00:00:00+02:00 keeps its digits.
        if (utc.ticks >= 0 && utc <= Max && Clock::Get().ToUtc(read) != utc) // written abroad
            read = Clock::Get().ToLocal(utc);
    } else if (!text.empty()) {
        return false;
    }
    *this = read;
    return true;
}
