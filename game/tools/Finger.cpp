/*
 * Turns the wish to press something into pointer events at a place on the screen, and runs the
 * engine's frames itself so that the game can respond. Reaches asks the pointer what lies at an
 * object's middle; FindButton uses it to pass over buttons that are covered or off the screen. Tap
 * and Drag do not check this, so callers who care must ask first.
 */
#include "game/tools/Finger.h"

#include "engine/platform/Engine.h"
#include "engine/render/Camera.h"
#include "engine/ui/Button.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/screen/PlinketPanel.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr float FrameLength = 1 / 60.0f;

bool IsAt(const SceneObject& object, std::string_view path)
{
    const size_t slash = path.find('/');
    if (slash == path.npos)
        return object.Name() == path;
    // The named ancestor may be at any height, not only the direct parent.
    const SceneObject* above = object.Parent();
    while (above && above->Name() != path.substr(0, slash))
        above = above->Parent();
    return above && object.Name() == path.substr(slash + 1);
}

} // namespace

Vec2 Finger::MiddleOf(const Placed& object)
{
    return Camera::Main().WorldToScreen(object.WorldBounds().Center());
}

bool Finger::Reaches(const Placed& object)
{
    const Window& window = Window::Get();
    const Vec2 place = MiddleOf(object);
    const bool isOnScreen = place.x >= 0 && place.y >= 0 && place.x < static_cast<float>(window.Width()) &&
                            place.y < static_cast<float>(window.Height());
    const SceneObject* under = isOnScreen ? Pointer::Get().Under(place) : nullptr;
    // Either way round counts: the pointer may hit a picture inside the object, or something that
    // contains it.
    return under && (under->IsBelow(object) || object.IsBelow(*under));
}

void Finger::Tap(Vec2 screen)
{
    Pointer::Get().Press(screen);
    // A frame between press and release lets the game see the finger down before it goes up.
    Engine::Get().Frame(FrameLength);
    Pointer::Get().Release(screen);
    Engine::Get().Frame(FrameLength);
}

void Finger::Drag(Vec2 from, Vec2 to, int resting)
{
    constexpr int Steps = 10;
    Pointer::Get().Press(from);
    for (int i = 1; i <= Steps; ++i) {
        Engine::Get().Frame(FrameLength);
        // Goes from a tenth of the way to the whole of it, so the last move ends at the goal.
        Pointer::Get().Move(Mix(from, to, static_cast<float>(i) / Steps));
    }
    // Runs once even when resting is 0, so that the last move gets its frame before the release.
    for (int i = 0; i <= resting; ++i)
        Engine::Get().Frame(FrameLength);
    Pointer::Get().Release(to);
    Engine::Get().Frame(FrameLength);
}

Button* Finger::FindButton(std::span<const std::string_view> paths)
{
    std::vector<Button*> buttons = Scene::Get().Lasting().GetAllBelow<Button>(); // what covers the game comes first
    std::ranges::copy(Scene::Get().Root().GetAllBelow<Button>(), std::back_inserter(buttons));
    // The order of the paths outranks that of the buttons: a later path is tried only when no
    // button fits the earlier ones.
    for (const std::string_view path : paths)
        for (Button* button : buttons)
            if (IsAt(button->ThisObject(), path) && button->IsInteractable() && Reaches(*button))
                return button;
    return nullptr;
}

bool Finger::Press(std::string_view path)
{
    const Button* button = FindButton(path);
    if (button)
        Tap(*button);
    return button;
}

bool Finger::IsLevelWaiting()
{
    const PlinketPanel* panel = PlinketPanel::Current();
    return panel && panel->IsPlaying() && !panel->IsInputLocked() && !panel->Run().CheckIsLose();
}

TileItem* Finger::ChooseTile(Random& whims)
{
    return ChooseTile(whims, {.knowsAll = true});
}

TileItem* Finger::ChooseTile(Random& whims, const Habits& habits)
{
    // The question comes first because it also makes sure that there is a current panel to take
    // the run from.
    return IsLevelWaiting() ? Player(PlinketPanel::Current()->Run(), habits, whims).ChooseTap() : nullptr;
}
