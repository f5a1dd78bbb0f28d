#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

// A length of time, counted in steps of 100 nanoseconds.
class TimeSpan {
public:
    static constexpr int64_t PerSecond = 10'000'000;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks) : ticks(ticks) {}
    TimeSpan(int hours, int minutes, int seconds);
    static TimeSpan Days(double n);
    static TimeSpan Hours(double n);
    static TimeSpan Minutes(double n);
    static TimeSpan Seconds(double n);

    constexpr int64_t Ticks() const { return ticks; }
    int Days() const; // the parts, each below the next greater one; all negative for a negative span
    int Hours() const;
    int Minutes() const;
    int Seconds() const;
    double TotalDays() const;
    double TotalHours() const;
    double TotalMinutes() const;
    double TotalSeconds() const;

    auto operator<=>(const TimeSpan&) const = default;
    TimeSpan operator-() const { return TimeSpan(-ticks); }
    friend TimeSpan operator+(TimeSpan a, TimeSpan b) { return TimeSpan(a.ticks + b.ticks); }
    friend TimeSpan operator-(TimeSpan a, TimeSpan b) { return TimeSpan(a.ticks - b.ticks); }

private:
    int64_t ticks = 0;
};

// A date and time of day as calendars and clocks show it, from 0001-01-01 to 9999-12-31, in steps of 100 nanoseconds.
// Comparing and subtracting look at the digits alone, whatever the kind says.
class DateTime {
public:
    enum class Kind { Unspecified, Utc, Local };

    static const DateTime Min; // 0001-01-01, the usual "never"
    static const DateTime Max;

    constexpr DateTime() = default;
    constexpr explicit DateTime(int64_t ticks, Kind kind = Kind::Unspecified) : ticks(ticks), kind(kind) {}
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::Unspecified);

    static DateTime Now(); // local, from the current Clock
    static DateTime UtcNow();
    static DateTime Today(); // local midnight

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    int DayOfWeek() const; // 0 is Sunday
    int DayOfYear() const;
    DateTime Date() const; // its midnight
    constexpr int64_t Ticks() const { return ticks; }
    constexpr Kind GetKind() const { return kind; }

    DateTime AddYears(int n) const; // days that a month lacks become its last
    DateTime AddMonths(int n) const;
    DateTime AddDays(double n) const;
    DateTime AddHours(double n) const;
    DateTime AddMinutes(double n) const;
    DateTime AddSeconds(double n) const;
    DateTime AddMilliseconds(double n) const;

    DateTime ToLocal() const; // by the device's time zone, or the one the Clock was given
    DateTime ToUtc() const;
    int64_t UnixSeconds() const;
    static DateTime FromUnixSeconds(int64_t seconds);

    // Letters as in "yyyy/MM/dd HH:mm:ss": y M d H h m s f, "ddd" and "MMM" in English; the rest stands as it is.
    std::string Format(std::string_view pattern) const;
    static bool TryParse(std::string_view text, std::string_view pattern, DateTime& result);
    static bool TryParse(std::string_view text, DateTime& result); // ISO 8601 and the patterns of our tables
    static int DaysInMonth(int year, int month);

    std::string ToText() const; // ISO 8601 with kind, as it is saved
    bool SetText(std::string_view text);

    constexpr bool operator==(const DateTime& o) const { return ticks == o.ticks; }
    constexpr auto operator<=>(const DateTime& o) const { return ticks <=> o.ticks; }
    friend DateTime operator+(DateTime t, TimeSpan s) { return DateTime(t.ticks + s.Ticks(), t.kind); }
    friend DateTime operator-(DateTime t, TimeSpan s) { return DateTime(t.ticks - s.Ticks(), t.kind); }
    friend TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan(a.ticks - b.ticks); }

private:
    int64_t ticks = 0;
    Kind kind = Kind::Unspecified;
};

inline constexpr DateTime DateTime::Min{};
inline constexpr DateTime DateTime::Max{3155378975999999999};
