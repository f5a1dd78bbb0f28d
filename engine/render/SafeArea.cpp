#include "engine/render/SafeArea.h"

#include "engine/platform/Device.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

COMPONENT(SafeArea)

namespace {

Margins KeptFree()
{
    return Device::Exists() ? Device::Get().facts.safeArea : Margins();
}

} // namespace

void SafeArea::EachFrame()
{
    if (Renderer::ScreenSize() != fittedScreen || KeptFree() != fittedMargins)
        Fit();
}

void SafeArea::Fit()
{
    fittedScreen = Renderer::ScreenSize();
    fittedMargins = KeptFree();
    const Vec2 view = Camera::Main().View().Size() * Camera::UnitsPerWorldUnit;
    const float unitsPerPixel = view.y / fittedScreen.y;
    const Vec2 beside = (view - (Parent() ? Parent()->Size() : view)) / 2; // of the band, on a wide screen
    auto inset = [&](float pixels, float outside) { return std::max(0.0f, pixels * unitsPerPixel - outside); };
    SetAnchors({0, 0}, {1, 1});
    SetOffsets({inset(fittedMargins.left, beside.x), inset(fittedMargins.bottom, beside.y)},
               {-inset(fittedMargins.right, beside.x), -inset(fittedMargins.top, beside.y)});
}
