/*
 * Insets an object by the screen margins that have to stay free, converted from pixels to canvas
 * units. Fit remembers the screen, margins and span it worked with; each frame compares them with
 * the present ones and fits again only after a change.
 */
#include "engine/render/SafeArea.h"

#include "engine/device/Device.h"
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
    if (Renderer::ScreenSize() != fittedScreen || KeptFree() != fittedMargins || Span() != fittedSpan)
        Fit();
}

Vec2 SafeArea::Span() const
{
    return Parent() ? Parent()->Size() : Camera::Main().View().Size() * Camera::UnitsPerWorldUnit;
}

void SafeArea::Fit()
{
    fittedScreen = Renderer::ScreenSize();
    fittedMargins = KeptFree();
    const Vec2 view = Camera::Main().View().Size() * Camera::UnitsPerWorldUnit;
    const float unitsPerPixel = view.y / fittedScreen.y;
    fittedSpan = Span();
    const Vec2 beside = (view - fittedSpan) / 2; // of the band, on a wide screen
    // Part of a margin may lie beside the parent and needs no inset there: with 420 units beside
    // it, a margin of 96 units gives 0 and one of 500 gives 80.
    auto inset = [&](bool applies, float pixels, float outside) {
        return applies ? std::max(0.0f, pixels * unitsPerPixel - outside) : 0;
    };
    SetAnchors({0, 0}, {1, 1});
    SetOffsets({inset(applyLeft, fittedMargins.left, beside.x), inset(applyBottom, fittedMargins.bottom, beside.y)},
               {-inset(applyRight, fittedMargins.right, beside.x), -inset(applyTop, fittedMargins.top, beside.y)});
}

float SafeArea::GetScaleChangeByScreenSize()
{
    const Vec2 screen = Renderer::ScreenSize();
    // A 1080 by 2400 screen gives 1.25.
    return std::max(1.0f, screen.y * 1080 / (screen.x * 1920));
}

float SafeArea::GetScaleChangeByScreenHeight()
{
    const Vec2 screen = Renderer::ScreenSize();
    const Margins margins = KeptFree();
    // A screen of size 0 fails this too, which keeps it from the division.
    const bool isFree = margins.left + margins.right < screen.x && margins.top + margins.bottom < screen.y;
    return isFree ? GetScaleChangeByScreenSize() : 1;
}
