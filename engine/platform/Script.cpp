/*
 * Plays a text of steps on an engine, one after the other, much as a player would. The constructor
 * cuts the text into steps; Play looks for each verb in the built-in table and then among
 * Script::OwnSteps. Steps that touch something find the active object for a path, wait until a tap
 * would get through to it and put the pointer on its middle. Time passes only through Step, one
 * frame a call. An error ends the script with the line and the words of its step, while a closed
 * window ends it quietly.
 */
#include "engine/platform/Script.h"

#include "engine/core/Files.h"
#include "engine/platform/Engine.h"
#include "engine/render/Camera.h"
#include "engine/render/Group.h"
#include "engine/render/PictureSheet.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <functional>
#include <optional>
#include <sstream>
#include <stdexcept>

namespace {

constexpr float LongestWait = 10;
// Both limits must have passed before a wait fails. By hand, 10 seconds of the clock are about 600
// frames and may be over in a moment, too soon for files that load on other threads.
constexpr std::chrono::seconds LeastWait{5};
constexpr float FrameLength = 1 / 60.0f;

// Derived from nothing, so that a handler for std::exception does not take it for a failure.
struct Closed {}; // the window was closed: nothing is left to walk through

void Step(Engine& engine)
{
    // By hand each frame has the same length, so a script takes the same course however fast the
    // machine is.
    engine.options.isByHand ? engine.Frame(FrameLength) : engine.Frame();
}

// Returns without complaint when the device quits; it is the next WaitFor with an unmet condition
// that throws Closed.
void Wait(Engine& engine, float seconds)
{
    for (double end = engine.clock.RealTime() + seconds; engine.clock.RealTime() < end && !engine.device.IsQuitting();)
        Step(engine);
}

// The complaint is taken by reference because Reach rewrites it at each look, and the last one is
// what gets thrown. The condition is tried before the first step, so what already holds costs no
// frame.
void WaitFor(Engine& engine, const std::function<bool()>& condition, const std::string& complaint)
{
    using std::chrono::steady_clock;
    const double end = engine.clock.RealTime() + LongestWait;
    const auto leastEnd = steady_clock::now() + LeastWait; // what is read beside the game does not follow its clock
    for (; !condition(); Step(engine))
        if (engine.device.IsQuitting())
            throw Closed();
        else if (engine.clock.RealTime() > end && steady_clock::now() > leastEnd)
            throw std::runtime_error(complaint);
}

// "Panel/Close_Btn" is a Close_Btn anywhere below a Panel.
bool Matches(const SceneObject& object, std::string_view path)
{
    // Only the last name is compared here, the rest with the objects above. For "A/B/C" each B
    // above the C is tried in turn, so a nearer B without an A above it does not end the search.
    size_t slash = path.rfind('/');
    if (object.Name() != path.substr(slash == path.npos ? 0 : slash + 1))
        return false;
    if (slash == path.npos)
        return true;
    for (SceneObject* above = object.Parent(); above; above = above->Parent())
        if (Matches(*above, path.substr(0, slash)))
            return true;
    return false;
}

// The one drawn last of those that are active, since that is the one a player sees.
SceneObject* FindActive(const SceneObject& from, std::string_view path)
{
    if (!from.IsActiveInTree())
        return nullptr;
    // From the last child to the first, and children before their parent: the reverse of the order
    // of drawing. An inactive object rules out all below it.
    for (size_t i = from.Children().size(); i-- > 0;)
        if (SceneObject* found = FindActive(*from.Children()[i], path))
            return found;
    return Matches(from, path) ? const_cast<SceneObject*>(&from) : nullptr;
}

SceneObject* FindActive(Engine& engine, std::string_view path)
{
    // What outlasts a scene is searched only when the scene itself has no match.
    SceneObject* found = FindActive(engine.scene.Root(), path);
    return found ? found : FindActive(engine.scene.Lasting(), path);
}

Vec2 MiddleOf(const SceneObject& object)
{
    return Camera::Main().WorldToScreen(object.WorldBounds().Center());
}

// By something that wants to be seen before it takes taps.
bool IsHeldOff(Engine& engine, const SceneObject& object)
{
    if (engine.pointer.IsTooSoon(MiddleOf(object)))
        return true;
    // A single group that takes no input, on the object or anywhere above it, is enough.
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (const Group* group = above->Get<Group>(); group && !group->IsInteractable())
            return true;
    return false;
}

bool CanBeTapped(Engine& engine, const SceneObject& object)
{
    SceneObject* under = engine.pointer.Under(MiddleOf(object));
    // What lies under the finger may be a piece of the object, like the label on a button, or the
    // object may itself be a piece of what takes the tap. Anything else covers it.
    return under && (under->IsBelow(object) || object.IsBelow(*under)) && !IsHeldOff(engine, object);
}

SceneObject& Reach(Engine& engine, const std::string& path)
{
    SceneObject* found = nullptr;
    std::string complaint; // of the last look
    // Searched afresh at each look, since the object may come, go or be replaced between frames.
    // No frame passes between the last look and the return, so the reference still holds then.
    auto canBeReached = [&] {
        found = FindActive(engine, path);
        if (found && CanBeTapped(engine, *found))
            return true;
        const SceneObject* under = found ? engine.pointer.Under(MiddleOf(*found)) : nullptr;
        complaint = path + (!found ? " is not there" : " is covered by " + (under ? under->Path() : "the darkness"));
        return false;
    };
    WaitFor(engine, canBeReached, complaint);
    return *found;
}

void Press(Engine& engine, const std::string& path)
{
    engine.pointer.Press(MiddleOf(Reach(engine, path)));
    // The pointer is updated once a frame, so press and release need a frame each, or the finger
    // would never be seen down.
    Step(engine);
}

void Release(Engine& engine)
{
    // Lifts the finger where it is now, which after Hold is the end of the way.
    engine.pointer.Release(engine.pointer.Screen());
    Step(engine);
}

// The finger stays down: what is held can be looked at.
void Hold(Engine& engine, const std::vector<std::string>& words)
{
    constexpr int Frames = 12;
    Vec2 from = MiddleOf(Reach(engine, words.at(0)));
    // With three words the last two are a way to go: "Card 0 200" moves 200 units up. Taking off
    // the screen position of the world's origin leaves the bare distance, wherever the camera
    // stands. With two words the second is the path of a goal, which must be reachable before the
    // finger goes down.
    Vec2 to = words.size() > 2 ? from +
                                     Camera::Main().WorldToScreen({std::stof(words[1]) / Camera::UnitsPerWorldUnit,
                                                                   std::stof(words[2]) / Camera::UnitsPerWorldUnit}) -
                                     Camera::Main().WorldToScreen({0, 0})
                               : MiddleOf(Reach(engine, words.at(1)));
    engine.pointer.Press(from);
    // Thirteen rounds, from 0/12 to 12/12, with 6/12 halfway. The frame comes before the move, so
    // that the press is first seen at its start; the last move waits for the frame of the next
    // step.
    for (int i = 0; i <= Frames; ++i) {
        Step(engine);
        engine.pointer.Move(Mix(from, to, static_cast<float>(i) / Frames));
    }
}

// The part of a picture where something stands on the screen, with some air around it.
Picture Cut(const Picture& picture, const Rect& worldBounds)
{
    constexpr float Air = 20;
    const Vec2 corner = Camera::Main().WorldToScreen({worldBounds.x, worldBounds.Top()}) + Vec2{-Air, Air};
    const Vec2 opposite = Camera::Main().WorldToScreen({worldBounds.Right(), worldBounds.y}) + Vec2{Air, -Air};
    // Screen heights count from the bottom, rows of the picture from the top. In a picture 1000
    // high, an object from 500 to 700 gets air to 480 and 720, so the cut starts at row 280 and is
    // 240 high.
    const int left = std::clamp(static_cast<int>(corner.x), 0, picture.width - 1);
    const int top = std::clamp(picture.height - static_cast<int>(corner.y), 0, picture.height - 1);
    Picture cut;
    // As left and top stay inside the picture, at least one pixel remains, even for an object that
    // is off the screen.
    cut.width = std::clamp(static_cast<int>(opposite.x) - left, 1, picture.width - left);
    cut.height = std::clamp(picture.height - static_cast<int>(opposite.y) - top, 1, picture.height - top);
    for (int y = top; y < top + cut.height; ++y) {
        // Four values to a pixel, hence the factor on both the start and the length of a row.
        const auto row = picture.pixels.begin() + (ptrdiff_t{y} * picture.width + left) * 4;
        cut.pixels.insert(cut.pixels.end(), row, row + ptrdiff_t{cut.width} * 4);
    }
    return cut;
}

void SaveStrip(Engine& engine, const std::vector<std::string>& words)
{
    const float seconds = std::stof(words.at(1));
    const int moments = std::stoi(words.at(2));
    std::optional<Rect> place; // where it stands at first: what moves then moves in the picture
    if (words.size() > 3) {
        const SceneObject* object = nullptr;
        // The lambda assigns the pointer and answers whether there is one. Only the bounds are
        // kept, so the object may vanish during the strip.
        WaitFor(
            engine, [&] { return object = FindActive(engine, words[3]); }, words[3] + " is not there");
        place = object->WorldBounds();
    }
    constexpr int MostInARow = 8;
    PictureSheet sheet;
    for (int i = 0; i < moments; ++i) {
        if (i % MostInARow == 0)
            sheet.BeginRow();
        // The first picture is taken at once and the time shared among the gaps: 5 moments in 1
        // second lie 0.25 apart. A single moment never gets to this division by zero.
        if (i > 0)
            Wait(engine, seconds / static_cast<float>(moments - 1));
        Picture picture = engine.Screenshot();
        sheet.Add(place ? Cut(picture, *place) : std::move(picture));
    }
    sheet.Save(words[0]);
}

void SetDate(Engine& engine, const std::string& text)
{
    DateTime date;
    if (!DateTime::TryParse(text, date))
        throw std::runtime_error("\"" + text + "\" is not a date");
    engine.clock.Advance(date - engine.clock.Now());
}

void GoAway(Engine& engine, double hours)
{
    // First away, then back. The clock jumps while the game is paused, so whoever listens for the
    // return finds the hours already gone.
    for (const bool isAway : {true, false}) {
        engine.device.FocusChanged(!isAway);
        engine.device.Paused(isAway);
        if (isAway)
            engine.clock.Advance(TimeSpan::Hours(hours));
    }
}

using Verb = std::function<void(Engine&, const std::vector<std::string>& words, const std::string& rest)>;

// A verb takes rest when its argument may contain spaces, such as a path or typed text, and words
// when it needs several or a number. Missing words and bad numbers need no check here: at, stof
// and stod throw logic errors, which Play explains.
const std::map<std::string, Verb, std::less<>>& Verbs()
{
    static const std::map<std::string, Verb, std::less<>> verbs{
        {"tap",
         [](Engine& engine, auto&, auto& rest) {
             Press(engine, rest);
             Release(engine);
         }},
        {"press", [](Engine& engine, auto&, auto& rest) { Press(engine, rest); }},
        {"release", [](Engine& engine, auto&, auto&) { Release(engine); }},
        {"hold", [](Engine& engine, auto& words, auto&) { Hold(engine, words); }},
        {"drag",
         [](Engine& engine, auto& words, auto&) {
             Hold(engine, words);
             Release(engine);
         }},
        {"wait", [](Engine& engine, auto& words, auto&) { Wait(engine, std::stof(words.at(0))); }},
        {"until",
         [](Engine& engine, auto&, auto& rest) {
             // Being active is enough here; unlike for a tap, it may still be covered.
             WaitFor(
                 engine, [&] { return FindActive(engine, rest); }, rest + " does not appear");
         }},
        {"gone",
         [](Engine& engine, auto&, auto& rest) {
             // Switched off counts as gone, just like removed.
             WaitFor(
                 engine, [&] { return !FindActive(engine, rest); }, rest + " does not go");
         }},
        {"shot", [](Engine& engine, auto&, auto& rest) { engine.SaveScreenshot(rest); }},
        {"strip", [](Engine& engine, auto& words, auto&) { SaveStrip(engine, words); }},
        {"type",
         [](Engine& engine, auto&, auto& rest) {
             engine.window.TypeText(rest);
             Step(engine);
         }},
        {"back",
         [](Engine& engine, auto&, auto&) {
             engine.device.BackPressed();
             Step(engine);
         }},
        {"date", [](Engine& engine, auto&, auto& rest) { SetDate(engine, rest); }},
        {"offline", [](Engine& engine, auto&, auto&) { engine.device.facts.reachability = Reachability::None; }},
        {"online", [](Engine& engine, auto&, auto&) { engine.device.facts.reachability = Reachability::Wifi; }},
        {"notch", // so many pixels are taken there
         [](Engine& engine, auto& words, auto&) {
             engine.device.facts.safeArea = {.top = std::stof(words.at(0)), .bottom = std::stof(words.at(1))};
         }},
        {"away",
         [](Engine& engine, auto& words, auto&) { GoAway(engine, words.empty() ? 0 : std::stod(words.front())); }},
    };
    return verbs;
}

void PlayOwn(Engine& engine, const std::string& verb, const std::string& rest)
{
    // Reached only for verbs the built-in table lacks, so a step of the game's own cannot replace
    // one of those. The first of a name is taken.
    for (const auto& own : Script::OwnSteps)
        if (own.name == verb)
            return own.what(engine, rest);
    throw std::runtime_error("there is no such step; tools/steps lists them all");
}

} // namespace

Script Script::FromFile(const std::string& file)
{
    return Script(ReadWhole(file));
}

Script::Script(std::string_view text)
{
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        // "tap Ok; wait 0.5 # slow" gives two steps with the same line number. Neither sign can be
        // part of an argument, as there is no way to quote it.
        std::istringstream parts(line.substr(0, line.find('#')));
        for (std::string part; std::getline(parts, part, ';');) {
            std::istringstream words(part);
            ::Script::Step step{number, {}, {}, {}};
            // Blank lines and stray semicolons make no step, though the lines still count.
            if (!(words >> step.verb))
                continue;
            std::getline(words >> std::ws, step.rest);
            // Also takes the \r of Windows line ends. For an empty rest npos + 1 is 0, so nothing
            // goes wrong without arguments.
            step.rest.erase(step.rest.find_last_not_of(" \t\r") + 1);
            std::istringstream rest(step.rest);
            for (std::string word; rest >> word;)
                step.words.push_back(word);
            steps.push_back(std::move(step));
        }
    }
}

void Script::Play(Engine& engine)
{
    for (const Step& step : steps) {
        const auto fail = [&step](const std::string& why) {
            throw std::runtime_error("Script, line " + std::to_string(step.line) + ", \"" + step.verb + " " +
                                     step.rest + "\": " + why);
        };
        auto verb = Verbs().find(step.verb);
        try {
            if (verb != Verbs().end())
                verb->second(engine, step.words, step.rest);
            else
                PlayOwn(engine, step.verb, step.rest);
        } catch (const Closed&) {
            // The remaining steps are dropped, and to the caller it looks like a script that came
            // to its end.
            return;
        } catch (const std::logic_error&) { // of a word that is missing, or no number
            fail("this is not how it is written; tools/steps shows it");
        } catch (const std::exception& error) {
            fail(error.what());
        }
    }
}
