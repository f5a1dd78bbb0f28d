/*
 * Checks how an offscreen window passes on its size, clicks and keys. Events are pushed into SDL's
 * own queue and polled like real ones, and the results are read from the Device, the Pointer and
 * the text target.
 */
#include "engine/platform/Window.h"
#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Pointer.h"

#include <SDL.h>
#include <gtest/gtest.h>

class WindowTest : public testing::Test {
protected:
    // The order matters: the window has to take the event from the queue before the pointer can
    // work out what is new in this frame.
    void Tell(SDL_Event event)
    {
        SDL_PushEvent(&event);
        window.PollEvents();
        pointer.Update();
    }

    void TellKey(SDL_Keycode key)
    {
        SDL_Event event{.key = {.type = SDL_KEYDOWN}};
        event.key.keysym.sym = key;
        Tell(event);
    }

    // Members are made in this order and destroyed in reverse, so the renderer comes after the
    // window and goes before it.
    Clock clock;
    Device device;
    Pointer pointer;
    Window window{{.width = 200, .height = 300, .isOffscreen = true}};
    Renderer renderer;
    Scene scene;
};

TEST_F(WindowTest, a_new_size_counts_at_once)
{
    int told = 0;
    device.Resized.Add([&] { ++told; });
    window.Resize(400, 500);
    // Told once, and without any event being polled.
    EXPECT_EQ(told, 1);
    EXPECT_EQ(window.Width(), 400);
    EXPECT_EQ(Renderer::ScreenSize(), (Vec2{400, 500}));
}

TEST_F(WindowTest, clicks_count_from_the_lower_left_corner)
{
    Tell({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 20, .y = 30}});
    EXPECT_TRUE(pointer.WentDown());
    // SDL counts y from the top: 300 - 30 = 270.
    EXPECT_EQ(pointer.Screen(), (Vec2{20, 270}));
}

TEST_F(WindowTest, keys_reach_the_text_field_and_escape_goes_back)
{
    int back = 0;
    std::string typed;
    int key = 0;
    device.BackPressed.Add([&] { ++back; });
    window.SetTextTarget({[&](std::string_view text) { typed += text; }, [&](int pressed) { key = pressed; }});
    // One letter of two bytes, which must arrive whole.
    window.TypeText("\xC3\xA9");
    TellKey(SDLK_BACKSPACE);
    TellKey(SDLK_ESCAPE);
    EXPECT_EQ(typed, "\xC3\xA9");
    // Still the backspace: the escape key went to the device and not to the text target.
    EXPECT_EQ(key, SDLK_BACKSPACE);
    EXPECT_EQ(back, 1);
}
