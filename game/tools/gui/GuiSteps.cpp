#include "engine/device/KeyPressed.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "game/tools/gui/ImmediateGui.h"

#include <stdexcept>

// Steps for scripts that use the windows of our tools:
//
//     press-gui Close      presses the widget that says so, or holds these words
//     key F1               presses a key
namespace {

constexpr float FrameLength = 1 / 60.0f;

void Press(Engine& engine, const std::string& words)
{
    constexpr int Patience = 120; // frames
    Vec2 place;
    for (int frame = 0; !ImmediateGui::Current() || !ImmediateGui::Current()->Find(words, place); ++frame) {
        if (frame == Patience)
            throw std::runtime_error(ImmediateGui::Current() ? words + " is not there" : "no window is open");
        engine.Frame(FrameLength);
    }
    ImmediateGui::Current()->Find("", place);
    engine.pointer.Press(place);
    engine.Frame(FrameLength);
    engine.pointer.Release(place);
    engine.Frame(FrameLength);
    engine.Frame(FrameLength);
}

const Registration press = Script::OwnSteps.Add(0, "press-gui", Press);
const Registration key = Script::OwnSteps.Add(0, "key", [](Engine& engine, const std::string& name) {
    KeyPressed(name);
    engine.Frame(FrameLength);
});

} // namespace
