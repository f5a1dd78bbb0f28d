/*
 * Converts banner pixels to canvas units, by width on tall screens, else by height: 168 pixels at
 * 1440 by 3200 give 126.
 */
#include "game/ads/BannerHeight.h"

#include "engine/render/Renderer.h"

#include <algorithm>

int BannerHeight::InCanvasUnits(float pixels)
{
    constexpr float Width = 1080, Height = 1920;
    const Vec2 screen = Renderer::ScreenSize();
    const bool isTall = screen.y / screen.x > Height / Width;
    return std::max(0, static_cast<int>(pixels * (isTall ? Width / screen.x : Height / screen.y)));
}
