#include "game/tools/Finger.h"

#include "engine/platform/Engine.h"
#include "engine/render/Camera.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/screen/PlinketPanel.h"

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
    return under && (under->IsBelow(object) || object.IsBelow(*under));
}

void Finger::Tap(Vec2 screen)
{
    constexpr float FrameLength = 1 / 60.0f;
    Pointer::Get().Press(screen);
    Engine::Get().Frame(FrameLength);
    Pointer::Get().Release(screen);
    Engine::Get().Frame(FrameLength);
}

bool Finger::IsLevelWaiting()
{
    const PlinketPanel* panel = PlinketPanel::Current();
    return panel && panel->IsPlaying() && !panel->IsInputLocked() && !panel->Run().CheckIsLose();
}

TileItem* Finger::ChooseTile(Random& whims)
{
    return IsLevelWaiting() ? Player(PlinketPanel::Current()->Run(), {.knowsAll = true}, whims).ChooseTap() : nullptr;
}
