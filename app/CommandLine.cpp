/*
 * Turns the words typed after the program's name into one CommandLine. Parse walks them once, sets
 * plain flags itself and hands the value after other switches to small functions in a map. The
 * Read helpers check values and throw only a phrase for what was wanted, which Parse completes to
 * a sentence that names the switch. FillUp comes after the last word, because what is usual
 * depends on the other switches, in whatever order they were typed.
 */
#include "app/CommandLine.h"

#include "engine/core/ToNumber.h"

#include <cstdio>
#include <filesystem>
#include <functional>
#include <map>
#include <sstream>
#include <stdexcept>
#include <type_traits>

namespace {

// On a sheet the shape of a tablet tells enough.
constexpr CommandLine::ScreenSize Phone{540, 960}, SmallPhone{360, 640}, TallPhone{405, 877}, Tablet{405, 540};

// An empty list gives no parts at all, so an empty --language or --size counts as not given when
// FillUp looks. An empty part between two commas is kept: "en,,de" gives three parts.
std::vector<std::string> Split(const std::string& list)
{
    std::vector<std::string> parts;
    std::istringstream text(list);
    for (std::string part; std::getline(text, part, ',');)
        parts.push_back(part);
    return parts;
}

// Writes the number only once the whole reading has succeeded. What it throws is the end of a
// sentence that Parse begins: "a whole number" for --seed and --memory, "a number" for --seconds.
template <class Number> void ReadNumber(Number& number, const std::string& text)
{
    const std::optional<Number> read = ToNumber<Number>(text);
    if (!read)
        throw std::invalid_argument(std::is_integral_v<Number> ? "a whole number" : "a number");
    number = *read;
}

// "540x960,768x1024" gives two sizes in that order, which is also the order in which they are
// played. One bad part, such as "0x960", refuses the whole list.
std::vector<CommandLine::ScreenSize> ReadSizes(const std::string& text)
{
    std::vector<CommandLine::ScreenSize> sizes;
    for (const std::string& part : Split(text)) {
        CommandLine::ScreenSize& size = sizes.emplace_back();
        if (std::sscanf(part.c_str(), "%dx%d", &size.width, &size.height) != 2 || size.width < 1 || size.height < 1)
            throw std::invalid_argument("a width and a height, such as 1080x1920");
    }
    return sizes;
}

// Used for --loose alone, so that a mistyped folder is told at once. The folders of --data and
// --content are taken as typed, without a look at the disk.
void ReadFolder(std::string& folder, const std::string& text)
{
    if (!std::filesystem::is_directory(text))
        throw std::invalid_argument("a folder that is there");
    folder = text;
}

// A start date also turns on stepping by hand, which in turn makes Session::Prepare call
// ClockKeeper::Forget.
void ReadDate(EngineOptions& engine, const std::string& text)
{
    if (!DateTime::TryParse(text, engine.startTime))
        throw std::invalid_argument("a date such as \"2026-03-02 10:00:00\"");
    engine.isByHand = true;
}

} // namespace

// Printed as it stands. Nothing ties this text to the switches that Parse knows, so a switch that
// is added or renamed there has to be changed here by hand.
const char* CommandLine::Help()
{
    return R"(./play [switches]

  --show NAME        opens one form or widget by name: ./play --show Gallery
  --screenshot FILE  saves the picture as PNG at the end
  --script STEPS     walks the game: "tap Level_Btn; wait 4; shot level.png", or a file of such steps
  --cheat CHEATS     begins with what developers wish for: "Level 35; Coins". --cheat ? lists them
  --seconds N        ends after N seconds; 5 when there is only a picture to save
  --size WxH         the window's size in pixels; 540x960 when not given, less on a low screen
  --offscreen        draws without a window; taken for granted when there is no display
  --date "DATE"      starts at that local date and time; frames are then stepped as fast as they go
  --seed N           what chance decides is the same each time
  --ads              ads come as players have them; else scripts and pictures have a short one at hand, and no others
  --story            new players live through the opening story; else scripts and pictures begin on the map
  --offline          no service answers, as in flight mode; a script's steps "offline" and "online" change it
  --memory MB        plays as on a phone with so much memory; one with 2000 has smaller pictures and less decoration
  --language CODE    en, de, ar, zh-Hans ...
                     Several languages or sizes are shown one after the other, and make one --screenshot:
                     --language en,ar --size 540x960,768x1024
  --data FOLDER      keeps saves there instead of in your own folder
  --fresh            starts as a new player; nothing is kept
  --loose FOLDER     takes layouts, texts and tables from there as they are now: ./play --loose content
  --content FOLDER   takes the baked content from there
  --sheets FOLDER    draws the states listed in tests/sheets, each on all kinds of screens and in several languages
  --measure          tells how fast the game starts and how long its frames take in each of those states
  --only WORD        of those, the ones with the word in their names
  --help             this text
)";
}

// Must run once all words are read. A value that was given is left alone; --seconds 0, though,
// can't be told from no --seconds.
void CommandLine::FillUp()
{
    const bool isForSheets = !sheets.empty();
    // Only the usual size may shrink to fit a low screen, and only for a player. A size from
    // --size leaves fitsScreen as it was.
    if (sizes.empty()) {
        sizes = isForSheets ? std::vector{SmallPhone, TallPhone, Tablet} : std::vector{Phone};
        engine.window.fitsScreen = IsForPlayer();
    }
    // With --screenshot a.png alone this gives 5 seconds. With a script beside it seconds stays 0,
    // as the script's own steps decide when the picture is taken.
    if (!screenshot.empty() && script.empty() && seconds == 0)
        seconds = 5; // nothing can be seen at once
    // One empty code, not an empty list: main's Play loops over the languages and would otherwise
    // start no session. Session takes the empty code as the player's own language.
    if (languages.empty())
        languages = isForSheets ? Split("en,de,ar,ja") : std::vector<std::string>{""};
}

// One of these four switches is enough to make it false, even --seconds 10 by itself. --offscreen,
// --fresh or --date don't change the answer. Session asks this before it refuses to run without
// saves and before it alters ads and story.
bool CommandLine::IsForPlayer() const
{
    return show.empty() && script.empty() && screenshot.empty() && seconds == 0;
}

CommandLine CommandLine::Parse(int count, const char* const* words)
{
    CommandLine line;
    EngineOptions& engine = line.engine;
    // These functions hold references to the local line and engine, so the map must not outlive
    // this call. Each replaces what was there: of --language en --language de only de remains.
    const std::map<std::string_view, std::function<void(const std::string&)>> valued{
        {"--show", [&](auto& value) { line.show = value; }},
        {"--screenshot", [&](auto& value) { line.screenshot = value; }},
        {"--script", [&](auto& value) { line.script = value; }},
        {"--cheat", [&](auto& value) { line.cheats = value; }},
        {"--seconds", [&](auto& value) { ReadNumber(line.seconds, value); }},
        {"--seed", [&](auto& value) { ReadNumber(line.seed.emplace(), value); }},
        {"--size", [&](auto& value) { line.sizes = ReadSizes(value); }},
        {"--memory", [&](auto& value) { ReadNumber(line.memory.emplace(), value); }},
        {"--date", [&](auto& value) { ReadDate(engine, value); }},
        {"--language", [&](auto& value) { line.languages = Split(value); }},
        {"--sheets", [&](auto& value) { line.sheets = value; }},
        {"--only", [&](auto& value) { line.only = value; }},
        {"--data", [&](auto& value) { engine.dataFolder = value; }},
        {"--content", [&](auto& value) { engine.contentFolder = value; }},
        {"--loose", [&](auto& value) { ReadFolder(engine.looseFolder, value); }},
    };
    // The first word is the program's own name and is passed over.
    for (int i = 1; i < count; ++i) {
        std::string word = words[i];
        // Looked up for every word, but used only when none of the plain flags below has matched.
        auto found = valued.find(word);
        if (word == "--help")
            line.wantsHelp = true;
        else if (word == "--offscreen")
            engine.window.isOffscreen = true;
        else if (word == "--measure")
            line.isMeasured = true;
        else if (word == "--ads")
            line.hasRealAds = true;
        else if (word == "--story")
            line.hasStory = true;
        else if (word == "--offline")
            line.isOffline = true;
        else if (word == "--fresh")
            line.isFresh = true;
        else if (found == valued.end())
            throw std::invalid_argument("There is no switch " + word + ". ./play --help lists them all.");
        else if (++i == count)
            throw std::invalid_argument(word + " needs a value after it.");
        else
            try {
                // The index has already moved on to the value, so the loop won't read it as a
                // switch. That holds for values with dashes too: --show --help asks for a form
                // called "--help".
                found->second(words[i]);
            } catch (const std::invalid_argument& wanted) {
                // For --seconds abc this makes: --seconds wants a number, not "abc".
                throw std::invalid_argument(word + " wants " + wanted.what() + ", not \"" + words[i] + "\"");
            }
    }
    line.FillUp();
    return line;
}
