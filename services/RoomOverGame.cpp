/*
 * Adds a room with a canvas of its own to the lasting part of the scene.
 */
#include "services/RoomOverGame.h"

#include "engine/render/Canvas.h"
#include "engine/render/ScreenCanvas.h"
#include "engine/scene/Scene.h"

SceneObject& MakeRoomOverGame(const char* name, int order)
{
    SceneObject& screen = Scene::Get().Lasting().AddChild(name);
    screen.Add<ScreenCanvas>();
    screen.Add<Canvas>().SetOrder(order);
    return screen;
}
