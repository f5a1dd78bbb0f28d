/*
 * Picks the camera that draws to the screen and converts points between world, viewport and
 * screen. The conversions rest on View, whose height comes from HalfHeight and whose shape comes
 * from PictureSize, so a camera with a target follows the shape of its texture. Setters note
 * whether the look or the tree changed; the order counts as a tree change because DrawList sorts
 * the cameras while gathering.
 */
#include "engine/render/Camera.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"

COMPONENT(Camera)

Camera& Camera::Main()
{
    static Ref<Camera> main;
    // The camera found last is kept until it is gone or gets a target; only then is the scene
    // searched again.
    if (main && !main->target)
        return *main;
    // The search below takes a camera only while this is empty, so an old one with a target has to
    // go first.
    main = nullptr;
    for (SceneObject* top : {&Scene::Get().Root(), &Scene::Get().Lasting()})
        for (Camera* camera : top->GetAllBelow<Camera>())
            if (!main && !camera->target)
                main = camera;
    if (!main)
        main = Scene::Get().Lasting().AddChild("Main Camera").Add<Camera>();
    return *main;
}

Vec2 Camera::PictureSize() const
{
    return target ? Vec2{static_cast<float>(target->Width()), static_cast<float>(target->Height())}
                  : Renderer::ScreenSize();
}

float Camera::HalfHeight() const
{
    Vec2 size = PictureSize();
    // A 1080x1920 picture gives 1, and so does any wider one. 1080x2400 gives 1.25, so View is 2.5
    // high and 1.125 wide, the same width as at 1080x1920.
    return std::max(1.0f, size.y / size.x * 9 / 16);
}

Rect Camera::View() const
{
    Vec2 size = PictureSize();
    float height = HalfHeight() * 2;
    float width = height * size.x / size.y;
    Vec3 middle = WorldPosition();
    return {middle.x - width / 2, middle.y - height / 2, width, height};
}

Vec2 Camera::ScreenToWorld(Vec2 point) const
{
    Vec2 screen = Renderer::ScreenSize();
    return ViewportToWorld({point.x / screen.x, point.y / screen.y});
}

Vec2 Camera::WorldToScreen(Vec2 point) const
{
    return WorldToViewport(point) * Renderer::ScreenSize();
}

Vec2 Camera::WorldToViewport(Vec2 point) const
{
    Rect view = View();
    return {(point.x - view.x) / view.width, (point.y - view.y) / view.height};
}

Vec2 Camera::ViewportToWorld(Vec2 point) const
{
    Rect view = View();
    return {view.x + point.x * view.width, view.y + point.y * view.height};
}

void Camera::SetTarget(std::shared_ptr<Texture> texture)
{
    target = std::move(texture);
    Scene::NoteChange();
}

std::shared_ptr<Texture> Camera::Snapshot(float resolution)
{
    Vec2 size = Renderer::ScreenSize() * resolution;
    // A small resolution may round a side down to 0, so each side gets at least one pixel.
    auto picture =
        std::make_shared<Texture>(std::max(1, static_cast<int>(size.x)), std::max(1, static_cast<int>(size.y)), 4);
    Renderer::Get().DrawCamera(*this, *picture);
    return picture;
}

void Camera::SetBackground(Color color)
{
    background = color;
    Scene::NoteChange();
}

void Camera::SetOrder(int newOrder)
{
    order = newOrder;
    Scene::NoteTreeChange();
}

void Camera::SetLayers(unsigned bits)
{
    layers = bits;
    Scene::NoteChange();
}
