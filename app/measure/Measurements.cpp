/*
 * Measures the game in processes of their own and prints each figure beside its limit. Take hands
 * the trials to a first crew; each child writes its figures to a file, which the parent reads when
 * the child has ended. Figures over their limit send the trial to a second crew, which runs one at
 * a time after the first has finished. The lowest figure of all runs is kept and judged.
 */
#include "app/measure/Measurements.h"

#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <limits>
#include <stdexcept>

namespace {

// States whose names end in "for developers" are neither measured nor listed.
std::vector<SheetState> StatesForPlayers()
{
    std::vector<SheetState> states = SheetState::ReadAll("tests/sheets", "");
    std::erase_if(states, [](const SheetState& state) { return state.name.ends_with("for developers"); });
    return states;
}

struct Limit {
    std::string_view name;
    const char* unit;
    double most;
};

constexpr Limit Limits[]{
    {Trials::MovingPicture, "s", 0.3},
    {Trials::AnsweringMap, "s", 1},
    {Trials::RestingMap, "%", 3},
    {Trials::HourOfPlay, "MB", 20},
};

// Names that are not in the table are taken for states, with 4 ms for the longest frame. The
// result may point into the given name, so it must not outlive it.
Limit LimitOf(const std::string& name)
{
    const auto* found = std::ranges::find(Limits, name, &Limit::name);
    return found == std::end(Limits) ? Limit{name, "ms", 4} : *found; // a state's longest frame
}

// Errors, and pages that were read in the middle of a frame.
void TellWhatIsWrong(const std::string& where, LogLevel level, std::string_view message)
{
    if (level >= LogLevel::Error || message.starts_with("The page "))
        std::fprintf(stderr, "%s: %.*s\n", where.c_str(), static_cast<int>(message.size()), message.data());
}

} // namespace

Measurements::Measurements(const CommandLine& line) : trials(line), only(line.only), states(StatesForPlayers()) {}

bool Measurements::Take()
{
    // Taken once and never repeated, unlike the others with their usual six times.
    Add(
        Trials::HourOfPlay, [this] { return trials.Hour(); }, 1);
    Add(Trials::AnsweringMap, [this] { return trials.Start(); });
    Add(Trials::RestingMap, [this] { return trials.Rest(); });
    for (const SheetState& state : states)
        Add(state.FullName(), [this, &state] { return trials.FirstSight(state); });
    // Counts the trials that passed the filter in Add; none means that --only fits no name.
    if (lastResult == 0)
        throw std::runtime_error("Nothing that is measured is called " + only);
    // The order matters: only while this crew finishes do its results fill the other one.
    crew.Finish();
    alone.Finish(1);

    std::printf("      now    to hold\n");
    for (const Limit& limit : Limits)
        Tell(std::string(limit.name));
    TellFrames();
    return holds;
}

void Measurements::Add(const std::string& name, const std::function<Figures()>& trial, int times)
{
    // An empty word is found in every name, so without --only all trials are added.
    if (name.find(only) != name.npos)
        Add(crew, name, trial, times);
}

void Measurements::Add(Crew& to, const std::string& name, const std::function<Figures()>& trial, int times)
{
    // A number of its own for each run, so that a repeat can't read the figures of the run before.
    const std::string file = results.path + "/" + std::to_string(++lastResult);
    to.Add(
        [name, trial, file] {
            // This runs in the child, so the parent's log stays as it was.
            SetLogSink([&](LogLevel level, std::string_view message) { TellWhatIsWrong(name, level, message); });
            WriteWhole(file, ToJson(trial()));
        },
        [this, name, trial, file, times](bool isWell) {
            Figures figures;
            // A run that failed is not repeated and adds no figure. If there is none from an
            // earlier run, Tell prints "?".
            if (!isWell || !FromJson(figures, ReadWhole(file)))
                return;
            Keep(figures);
            // Asks whether the best so far holds, not this run alone. Six times means one run in
            // the crew and at most five more alone.
            if (times > 1 && !std::ranges::all_of(figures, [this](const auto& figure) { return Holds(figure.first); }))
                Add(alone, name, trial, times - 1);
        });
}

void Measurements::Keep(const Figures& figures)
{
    for (const auto& [name, figure] : figures) {
        // Leaves a figure that is already there, and the next line lowers it if it can: 5.1 and
        // then 4.2 keeps 4.2.
        const auto [kept, isNew] = best.emplace(name, figure);
        kept->second = std::min(kept->second, figure);
    }
}

bool Measurements::Holds(const std::string& name) const
{
    const auto found = best.find(name);
    return found != best.end() && found->second <= LimitOf(name).most;
}

// The worst first, and before them those that could not be measured.
void Measurements::TellFrames()
{
    std::vector<std::string> names;
    for (const SheetState& state : states)
        names.push_back(state.FullName());
    // A state without a figure counts as infinite and so comes first; equal ones keep their order.
    std::ranges::stable_sort(names, std::greater(), [this](const std::string& name) {
        return best.contains(name) ? best[name] : std::numeric_limits<double>::infinity();
    });
    for (const std::string& name : names)
        Tell(name);
}

void Measurements::Tell(const std::string& name)
{
    if (name.find(only) == name.npos)
        return;
    // Once false it stays false, and a missing figure makes it so too. A state at 4.30 ms is
    // printed with "!" beside its limit of 4.
    holds &= Holds(name);
    const Limit limit = LimitOf(name);
    const auto found = best.find(name);
    const std::string now = found == best.end() ? "?" : Format("{0:F2}", found->second);
    std::printf("%c %7s %-2s %6g  %s\n", Holds(name) ? ' ' : '!', now.c_str(), limit.unit, limit.most, name.c_str());
}
