#pragma once

// How much of a screen that is 1080 wide, and 1920 high or more, a banner of so many pixels takes.
struct BannerHeight {
    static int InCanvasUnits(float pixels);
};
