#include "app/measure/Trials.h"

#include "app/Session.h"
#include "app/measure/CpuTime.h"
#include "app/measure/FrameMeter.h"
#include "engine/core/Format.h"
#include "engine/platform/Script.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <functional>
#include <malloc.h>
#include <memory>
#include <sstream>
#include <sys/mman.h>
#include <unistd.h>

namespace {

constexpr float FrameLength = 1 / 60.0f;
constexpr const char* Map = "until MapTopPanelManager";
constexpr CommandLine::ScreenSize Screen{108, 192}; // small, since the processor draws it

void RunUntil(Engine& engine, const std::function<bool()>& isTrue)
{
    while (!isTrue())
        engine.Frame(FrameLength);
    engine.renderer.DrawFrame();
}

// What brings a developer to a state at once. No player waits for that, nor for the frame in which the game follows.
// The cheat Win is none: it stands for a level's last tap.
bool IsJump(const std::string& step)
{
    constexpr std::string_view Jumps[]{"cheat", "level", "area", "stars", "boosters", "date"};
    std::string verb, what;
    std::istringstream(step) >> verb >> what;
    return std::ranges::find(Jumps, verb) != std::end(Jumps) && what != "Win";
}

// Where the processor stands in for the graphics device, its work would hide the game's: so nothing is drawn.
void LeaveOutDevice()
{
    setenv("GALLIUM_NOOP", "1", true);
}

// Pictures are still copied to where the device would have them. New memory for that takes longer than the copying, so
// there is some already: as much as the largest screens need.
void GiveRoomForPictures()
{
    constexpr int Large = 32 << 20, All = 1 << 30;
    mallopt(M_MMAP_THRESHOLD, Large);
    mallopt(M_TRIM_THRESHOLD, All);
    constexpr size_t Pictures = 24, Size = 2048 * 2048 * 4;
    const auto page = static_cast<size_t>(getpagesize());
    std::vector<std::unique_ptr<char[]>> rooms;
    for (size_t i = 0; i < Pictures; ++i) {
        char* const room = rooms.emplace_back(std::make_unique_for_overwrite<char[]>(Size)).get();
        madvise(room + page - reinterpret_cast<uintptr_t>(room) % page, Size - page, MADV_HUGEPAGE); // much quicker
        std::fill_n(room, Size, 0);
    }
}

// Megabytes that the process has for itself.
double Memory()
{
    double all = 0, resident = 0, shared = 0;
    std::ifstream("/proc/self/statm") >> all >> resident >> shared;
    return (resident - shared) * getpagesize() / 1e6;
}

} // namespace

Trials::Trials(const CommandLine& given) : launch(CpuTime::OfProcess()), line(given)
{
    line.isFresh = true;
    line.engine.window.isOffscreen = true;
    line.engine.isByHand = true; // so that the splash takes no longer than its work
    line.screenshot = "-";       // nobody plays here
}

// Work that goes on side by side counts once. A phone's system has its graphics driver ready long before any game
// starts. Here, that takes a window in which something was drawn.
Trials::Figures Trials::Start() const
{
    LeaveOutDevice();
    const Window driver(line.engine.window);
    Renderer().TryShader();
    const double start = CpuTime::OnFreeMachine();
    Session session(line, Screen, "");
    session.Start();
    Engine& engine = session.engine;
    RunUntil(engine, [] { return GameManager::HasUI() && GameManager::UI().IsShown("SplashLoadingMenuManager"); });
    RunUntil(engine, [before = Scene::Changes()] { return Scene::Changes() != before; });
    const double moves = CpuTime::OnFreeMachine();
    RunUntil(engine, [&engine] {
        const SceneObject* play = engine.scene.Find("Level_Btn");
        return play && Finger::Reaches(*play);
    });
    return {{MovingPicture, launch + moves - start}, {AnsweringMap, launch + CpuTime::OnFreeMachine() - start}};
}

// What part of a processor, in hundredths, the game's own thread needs for sixty frames a second, on one of the days
// with most events.
Trials::Figures Trials::Rest() const
{
    constexpr double Seconds = 10;
    LeaveOutDevice();
    CommandLine busy = line;
    busy.engine.startTime = {2026, 7, 4, 19, 0, 0};
    Session session(busy, Screen, "");
    session.Start();
    Script("cheat Level 130; cheat Area 5; cheat Quiet").Play(session.engine);
    Script(Map).Play(session.engine);
    Script("wait 10").Play(session.engine);
    session.engine.scene.Lasting().AddChild("Meter").Add<FrameMeter>();
    const double before = CpuTime::OfThread();
    Script("wait 10").Play(session.engine);
    return {{RestingMap, (CpuTime::OfThread() - before) / Seconds * 100}};
}

Trials::Figures Trials::FirstSight(const SheetState& state) const
{
    // A state without a way begins with the first that it waits for.
    const size_t first = state.way.empty() ? state.steps.find("until ") : state.steps.npos;
    const size_t begin = first == state.steps.npos ? 0 : state.steps.find_first_of(";\n", first);
    LeaveOutDevice();
    Session session(line, Screen, "");
    session.Start();
    Script(state.way + state.steps.substr(0, begin)).Play(session.engine);
    while (session.engine.renderer.TryShader()) // as it is done while the splash is seen
        continue;
    GiveRoomForPictures();
    auto& meter = session.engine.scene.Lasting().AddChild("Meter").Add<FrameMeter>();
    std::string steps = "wait 0.1;" + state.steps.substr(begin) + ";wait 1";
    std::ranges::replace(steps, '\n', ';');
    std::istringstream each(steps);
    std::string jumps; // that follow each other happen at once, as in a script
    for (std::string step; std::getline(each, step, ';');) {
        if (IsJump(step)) {
            jumps += step + ";";
            continue;
        }
        if (!jumps.empty())
            meter.LeaveOut([&] {
                Script(std::exchange(jumps, "")).Play(session.engine);
                session.engine.Frame(FrameLength);
            });
        Script(step).Play(session.engine);
    }
    return {{state.FullName(), meter.Longest() * 1000}};
}

// A player who has a look at something between one level and the next.
Trials::Figures Trials::Hour() const
{
    constexpr double Minute = 60, Early = 10 * Minute, Late = 50 * Minute, End = 60 * Minute;
    constexpr const char* Sights[]{"ShopMenuManager",     "ChangeImagePanel", "DecorationViewPanel",
                                   "MapSettingMenuPanel", "PiggyBankMenu",    "HeadPortraitPanel"};
    Session session(line, Screen, "");
    session.Start();
    Script(Map).Play(session.engine);
    double early = 0, late = 0;
    for (size_t i = 0; session.engine.clock.Time() < End; ++i) {
        Script(Format("open {0}; wait 2; journey 1", Sights[i % std::size(Sights)])).Play(session.engine);
        if (const double now = session.engine.clock.Time(); now < Early || now > Late)
            (now < Early ? early : late) = std::max(now < Early ? early : late, Memory());
    }
    return {{HourOfPlay, late - early}};
}
