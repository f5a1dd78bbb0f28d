#include "app/measure/Measurements.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <cstdio>

namespace {

std::vector<SheetState> StatesForPlayers(const std::string& word)
{
    std::vector<SheetState> states = SheetState::ReadAll("tests/sheets", word);
    std::erase_if(states, [](const SheetState& state) { return state.name.ends_with("for developers"); });
    return states;
}

void TellWhatIsWrong(LogLevel level, std::string_view message)
{
    if (level >= LogLevel::Error || message.starts_with("The page ")) // that was read in the middle of a frame
        std::fprintf(stderr, "%.*s\n", static_cast<int>(message.size()), message.data());
}

} // namespace

Measurements::Measurements(const CommandLine& line)
    : trials(line), areAllWanted(line.only.empty()), states(StatesForPlayers(line.only))
{
}

bool Measurements::Take()
{
    constexpr int Times = 3;
    if (areAllWanted) {
        Add(1, [this] { return trials.Hour(); });
        Add(Times, [this] { return trials.Start(); });
        Add(Times, [this] { return trials.Rest(); });
    }
    for (const SheetState& state : states)
        Add(Times, [this, &state] { return trials.FirstSight(state); });
    crew.Finish();

    std::printf("      now    to hold\n");
    if (areAllWanted) {
        Tell(Trials::MovingPicture, "s", 0.3);
        Tell(Trials::AnsweringMap, "s", 1);
        Tell(Trials::RestingMap, "%", 3);
        Tell(Trials::HourOfPlay, "MB", 20);
    }
    TellFrames();
    return holds;
}

void Measurements::Add(int times, std::function<Figures()> trial)
{
    for (int i = 0; i < times; ++i) {
        const std::string file = results.path + "/" + std::to_string(++lastResult);
        crew.Add(
            [trial, file] {
                SetLogSink(TellWhatIsWrong);
                WriteWhole(file, ToJson(trial()));
            },
            [this, file](bool isWell) {
                Figures figures;
                if (isWell && FromJson(figures, ReadWhole(file)))
                    Keep(figures);
            });
    }
}

void Measurements::Keep(const Figures& figures)
{
    for (const auto& [name, figure] : figures) {
        const auto [kept, isNew] = best.emplace(name, figure);
        kept->second = std::min(kept->second, figure);
    }
}

// The worst first.
void Measurements::TellFrames()
{
    constexpr double Limit = 4;
    std::vector<std::string> names;
    for (const SheetState& state : states)
        names.push_back(state.FullName());
    std::ranges::stable_sort(names, std::greater(), [this](const std::string& name) { return best[name]; });
    for (const std::string& name : names)
        Tell(name, "ms", Limit);
}

void Measurements::Tell(const std::string& name, const char* unit, double limit)
{
    const double figure = best[name];
    const bool isKnown = figure != 0;
    holds &= isKnown && figure <= limit;
    std::printf("%c %7.2f %-2s %6g  %s\n", isKnown && figure <= limit ? ' ' : '!', figure, unit, limit, name.c_str());
}
