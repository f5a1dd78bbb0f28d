/*
 * The command line tool that makes and judges the game's levels and the farm's boards. Main lists
 * the stops, picks those named by the arguments and hands their indices to Make, which writes
 * files, or to Judge, which prints a table and the faults. Stops, levels and variations share one
 * index throughout. The exit code is 0 when done or sound, 1 for faults and 2 for words it does
 * not understand. Paths are relative, so it has to run from the folder that holds levels and
 * content.
 */
#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "engine/core/Parallel.h"
#include "game/level/model/rules/deal/OilDrums.h"
#include "game/level/model/rules/deal/PlinketDeal.h"
#include "game/level/model/rules/level/LevelFaults.h"
#include "levels/design/Drawn.h"
#include "levels/farm/FarmBoards.h"
#include "levels/judge/Journey.h"
#include "levels/judge/Judge.h"
#include "levels/judge/Likeness.h"

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <set>

namespace fs = std::filesystem;

namespace {

constexpr int Deals = 500, Remembered = 30, MostVariations = 5;

// A level nearby, which people still remember, that looks the same; the level itself when there is none.
size_t LookalikeOf(size_t level, const std::vector<Plinket_LevelData>& levels)
{
    // Level 50 is compared with 20 to 80. Near the start the window begins at 0, as the unsigned
    // subtraction would wrap around.
    const size_t end = std::min(levels.size(), level + Remembered + 1);
    for (size_t other = level > Remembered ? level - Remembered : 0; other < end; ++other)
        if (other != level && LikenessOf(levels[level], levels[other]) > 0.75f)
            return other;
    return level;
}

std::vector<Plinket_LevelData> ReadLevels(const std::vector<Stop>& stops, const fs::path& folder)
{
    std::vector<Plinket_LevelData> levels;
    // A file that does not exist yet becomes an empty level, so that indices keep matching the
    // stops. An empty level looks like no other.
    for (const Stop& stop : stops)
        levels.push_back(fs::exists(folder / stop.file) ? Plinket_LevelData::FromJson(ReadWhole(folder / stop.file))
                                                        : Plinket_LevelData{});
    return levels;
}

// Deals that nobody can win are rare. Levels that have them are made again.
bool IsFair(const Sketch& sketch, const Stage& stage)
{
    // Gives exactly 1 only when each of the 250 deals has been solved.
    return Trial{sketch.ToLevel(), stage.hasChest}.Solvable(Deals / 2, 43) == 1;
}

// Draws the levels with these numbers again. The others stay, and none may look like one of them.
void Make(const std::vector<Stop>& stops, const std::vector<size_t>& wanted,
          const std::map<std::string, Sketch>& drawings, const fs::path& folder)
{
    std::vector<Plinket_LevelData> levels = ReadLevels(stops, folder);
    // Variations used up per stop. Both passes below count on in it, so a level made again starts
    // from a fresh seed: 500, then 501.
    std::vector<uint64_t> variations(stops.size());
    auto make = [&](size_t i) {
        const Stop& stop = stops[i];
        Sketch sketch;
        // Drawings are taken as they are. A board that is found gets up to five variations in all,
        // and the last one stays even if it is not fair.
        if (!stop.drawing.empty())
            sketch = drawings.at(stop.drawing);
        else
            do
                sketch = FindBest(stop.motif, stop.stage, stop.seed + variations[i]++);
            while (!IsFair(sketch, stop.stage) && variations[i] < MostVariations);
        sketch.hardness = stop.stage.hardness;
        levels[i] = sketch.ToLevel();
        Random random(stop.seed);
        PlinketUtil::AddOilDrumAttachItem(levels[i], stop.stage.drums, random);
        WriteWhole(folder / stop.file, Plinket_LevelData::ToJson(levels[i]));
    };
    // May run in parallel because a job touches only its own level, counter and file, and wanted
    // holds no index twice.
    InParallel(wanted.size(), [&](size_t i) { make(wanted[i]); });
    // Compares levels with each other, so it waits for the jobs and goes one by one. A level made
    // again is checked against the others as they now stand; drawings stay even when they look
    // alike.
    for (size_t i : wanted)
        while (stops[i].drawing.empty() && LookalikeOf(i, levels) != i && variations[i] < MostVariations)
            make(i);
}

std::string Row(const Stop& stop, const Plinket_LevelData& level)
{
    const Trial trial{level, stop.stage.hasChest};
    const Verdict verdict = trial.Judge(Deals, 42);
    // A copy, so that fewer types in it do not change the level the other columns measure.
    Trial eased = trial;
    PlinketUtil::ApplyTypeReduce(eased.level, 2, 3);
    // The values must keep the order of the header that Judge prints. The helped column allows 2
    // boosters, the grapple and the magnet. Fixed seeds make the table repeatable.
    return Format(
        "{0}\t{1}\t{2:F2}\t{3:F3}\t{4:F2}\t{5:F2}\t{6:F2}\t{7:F2}\t{8:F2}\t{9:F3}\t{10}\t{11}\t{12}\t{13:F1}\t{14:F2}",
        stop.file, stop.Title(), stop.stage.goal, verdict.Wins(), verdict.sloppy, verdict.careful, verdict.planner,
        eased.Wins(Deals / 2, 44), trial.Wins(Deals / 2, 45, 2), trial.Solvable(Deals / 2, 43), verdict.taps,
        level.TotalItemNum, verdict.open, verdict.fullest, verdict.close);
}

// Prints a table of the levels with these numbers, and after it whatever is wrong. Answers whether nothing is.
bool Judge(const std::vector<Stop>& stops, const std::vector<size_t>& wanted, const fs::path& folder)
{
    const std::vector<Plinket_LevelData> levels = ReadLevels(stops, folder);
    // Jobs finish in no fixed order, so each fills its own slot and the rows are printed
    // afterwards.
    std::vector<std::string> rows(wanted.size());
    InParallel(wanted.size(), [&](size_t i) { rows[i] = Row(stops[wanted[i]], levels[wanted[i]]); });
    std::cout << "file\tpicture\tgoal\twins\tsloppy\tcareful\tplanner\teased\thelped\tsolvable\ttaps\tkinds\topen\tfull"
                 "est\tclose\n";
    for (const std::string& row : rows)
        std::cout << row << '\n';

    bool isSound = true;
    for (size_t i : wanted) {
        for (const std::string& fault : FaultsOf(levels[i])) {
            std::cerr << stops[i].file << ": " << fault << '\n';
            isSound = false;
        }
        // A lookalike is reported but does not make the levels unsound.
        if (const size_t other = LookalikeOf(i, levels); other != i)
            std::cerr << stops[i].file << ": looks like " << stops[other].file << '\n';
    }
    return isSound;
}

void RefuseUnless(bool isUnderstood)
{
    if (isUnderstood)
        return;
    std::cerr << "levels make|judge [FILE...]          without a file all of them\n"
                 "levels farm make|judge [NUMBER...]   the boards of the farm\n";
    // Ends the program, so callers may rely on the condition from here on.
    std::exit(2);
}

int RunFarm(const std::vector<std::string>& words)
{
    // The size is tested first, since words[1] may not exist.
    RefuseUnless(words.size() > 1 && (words[1] == "make" || words[1] == "judge"));
    const FarmBoards boards("content/data/farm");
    std::set<int> numbers;
    for (size_t i = 2; i < words.size(); ++i)
        numbers.insert(std::stoi(words[i]));
    if (numbers.empty())
        numbers = FarmBoards::All();
    if (words[1] == "make")
        boards.Make(numbers);
    // Make ends here too, so new boards are read back and judged at once.
    return boards.Judge(numbers) ? 0 : 1;
}

} // namespace

int main(int count, char** arguments)
{
    const std::vector<std::string> words(arguments + 1, arguments + count);
    if (!words.empty() && words[0] == "farm")
        return RunFarm(words);
    RefuseUnless(!words.empty() && (words[0] == "make" || words[0] == "judge"));
    const fs::path art = "levels/art", folder = "content/levels";
    const Gallery gallery(art);
    const std::vector<Stop> stops = AllStops(gallery);
    // Names have to equal Stop::file, such as Level/12.json. RefuseUnless has made sure that there
    // is a first word to skip.
    const std::set<std::string> files(words.begin() + 1, words.end());
    std::vector<size_t> wanted;
    for (size_t i = 0; i < stops.size(); ++i)
        if (files.empty() || files.contains(stops[i].file))
            wanted.push_back(i);
    if (words[0] == "judge")
        return Judge(stops, wanted, folder) ? 0 : 1;
    Make(stops, wanted, ReadDrawnLevels(art / "by_hand.txt"), folder);
    return 0;
}
