/*
 * Sets the size of an interface's root anew whenever the screen's has changed.
 */
#include "engine/render/ScreenCanvas.h"

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

COMPONENT(ScreenCanvas)

void ScreenCanvas::WhenCreated()
{
    SetScale(1 / Camera::UnitsPerWorldUnit);
    Fit();
}

void ScreenCanvas::EachFrame()
{
    Fit();
}

void ScreenCanvas::Fit()
{
    Vec2 screen = Renderer::ScreenSize();
    if (screen == fittedScreen)
        return;
    fittedScreen = screen;
    // 1080 by 2400 pixels give a height of 2400, a square screen 1920.
    SetSize({1080, std::max(1920.0f, 1080 * screen.y / screen.x)});
}
