#include "services/ForeignScreen.h"

#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "engine/scene/Scene.h"
#include "services/RoomOverGame.h"

SceneObject& ForeignScreen::MakeRoom(const char* name)
{
    constexpr int InFrontOfAll = 10000;
    return MakeRoomOverGame(name, InFrontOfAll);
}

void ForeignScreen::LeaveGame()
{
    Device::Get().FocusChanged(false);
    Device::Get().Paused(true);
}

void ForeignScreen::Close(const Action& then)
{
    const Action next = then; // it may belong to this screen
    Parent()->Destroy();
    Device::Get().Paused(false);
    Device::Get().FocusChanged(true);
    if (next)
        next();
}

void ForeignScreen::WhenEnabled()
{
    ++shown;
    speedOfGame = Clock::Get().Scale();
    Clock::Get().SetScale(0);
    Scene::Get().StopAllBut(Parent());
    Device::Get().Paused.Add({this, &ForeignScreen::OnPaused});
}

void ForeignScreen::WhenDisabled()
{
    --shown;
    Clock::Get().SetScale(speedOfGame);
    Scene::Get().StopAllBut(nullptr);
    Device::Get().Paused.Remove({this, &ForeignScreen::OnPaused});
}

// Whoever leaves the app and comes back finds this screen again, and the game still silent behind it.
void ForeignScreen::OnPaused(bool isPaused)
{
    if (!isPaused)
        Device::Get().Paused(true);
}
