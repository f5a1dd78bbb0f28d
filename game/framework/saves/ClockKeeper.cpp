#include "game/framework/saves/ClockKeeper.h"

#include "engine/core/DeviceTime.h"
#include "game/framework/PerGame.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"

#include <algorithm>

namespace {

constexpr const char* Key = "Clock";
constexpr int Remembered = 30; // days

// A time in which nobody played. Or there was none, and the clock was set ahead.
struct Leap {
    DateTime from, to;

    TimeSpan Length() const { return to - from; }

    FIELDS(Leap, void, from, to)
};

// All by universal time.
struct KnownTimes {
    DateTime seen;        // so far the calendar has come
    DateTime behindSince; // what the device showed first, if its clock is
    std::vector<Leap> leaps;

    FIELDS(KnownTimes, void, seen, behindSince, leaps)
};

PerGame<DateTime> lastLook;

void NoteLeap(std::vector<Leap>& leaps, const Leap& leap)
{
    constexpr size_t Most = 24;
    std::erase_if(leaps, [&](const Leap& each) { return each.to.AddDays(Remembered) < leap.from; });
    if (leap.from != DateTime::Min && leap.Length() > TimeSpan::Hours(1))
        leaps.push_back(leap);
    if (leaps.size() > Most) // the clock may have been set ahead just now
        leaps.erase(std::ranges::min_element(leaps.begin(), leaps.end() - 1, {}, &Leap::Length));
}

void GoOn(KnownTimes& known, DateTime device)
{
    NoteLeap(known.leaps, {known.seen, device});
    known.seen = std::max(known.seen, device);
    known.behindSince = DateTime::Min;
}

bool WasAhead(const KnownTimes& known, DateTime device)
{
    constexpr double Fast = 1; // hours by which it may have been wrong before, too
    return std::ranges::any_of(
        known.leaps, [device](const Leap& leap) { return leap.from.AddHours(-Fast) <= device && device < leap.to; });
}

// The calendar goes back with the device. That may be ahead still: what it leapt over until there stays known.
void GoBack(KnownTimes& known, DateTime device)
{
    std::erase_if(known.leaps, [device](const Leap& leap) { return leap.from >= device; });
    for (Leap& leap : known.leaps)
        leap.to = std::min(leap.to, device);
    known.seen = device;
    known.behindSince = DateTime::Min;
}

// Then it is right, and the calendar was wrong.
bool KeepsToItsTime(KnownTimes& known, DateTime device)
{
    if (ActivityScheduleHelper::IsBeforeTheGame(device))
        return false;
    if (known.behindSince <= device && device < known.behindSince.AddDays(Remembered))
        return device >= known.behindSince.AddDays(1);
    known.behindSince = device;
    return false;
}

} // namespace

void ClockKeeper::Look()
{
    constexpr double BetweenLooks = 1, Tolerance = 5; // minutes; networks set clocks right all the time
    const DateTime device = DeviceTime::UtcNow();
    if (*lastLook <= device && device < lastLook->AddMinutes(BetweenLooks))
        return;
    const DateTime before = std::exchange(*lastLook, device);
    KnownTimes known = PlayerPrefsPro::GetModel<KnownTimes>(Key);
    if (known.seen == DateTime::Min && ActivityScheduleHelper::IsBeforeTheGame(device))
        return; // nobody knows the time
    const bool isCorrected = DeviceTime::Correction() != TimeSpan();
    if (isCorrected && before <= device && device < before.AddMinutes(2 * BetweenLooks))
        known.seen = device + DeviceTime::Correction();
    if (known.seen <= device.AddMinutes(Tolerance))
        GoOn(known, device);
    else if (WasAhead(known, device) || KeepsToItsTime(known, device))
        GoBack(known, device);
    else if (!isCorrected)
        known.seen = known.seen.AddMinutes(BetweenLooks); // what was noted since lies in the past
    const TimeSpan behind = known.seen - device;
    DeviceTime::Correct(behind > TimeSpan::Minutes(Tolerance) ? behind : TimeSpan());
    PlayerPrefsPro::SetModel(Key, known);
}

void ClockKeeper::Forget()
{
    PlayerPrefsPro::DeleteKey(Key);
}
