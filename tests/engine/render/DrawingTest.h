/*
 * Gives tests a scene, draws it into an offscreen window and hands back the colours of its pixels.
 * The screen is made once for a suite, while the scene with its camera and canvas is new for each
 * test. A test adds images, calls Draw, which keeps the finished frame in picture, and then asks
 * At or ColorAt. Changes after Draw aren't seen until the next one.
 */
#pragma once

#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "engine/platform/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/Image.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Pointer.h"

#include <gtest/gtest.h>

// A scene that is really drawn, four canvas units to a pixel, and read back. The colours of its pixels are compared as
// text, such as "#FF0000".
class DrawingTest : public testing::Test {
protected:
    static void SetUpTestSuite() { screen = std::make_unique<Screen>(); }
    static void TearDownTestSuite() { screen.reset(); }

    DrawingTest()
    {
        scene.Lasting().AddChild("Camera").Add<Camera>();
        canvas = scene.Root().AddChild("Canvas");
        // Lets tests place things in canvas units. ColorAt divides by the same number to get back
        // to the world.
        canvas->SetScale(1 / Camera::UnitsPerWorldUnit);
    }

    // A plain rectangle.
    Image& Add(Rect place, Color color, SceneObject* parent = nullptr)
    {
        Image& image = (parent ? parent : canvas.Get())->AddChild("image").Add<Image>();
        image.SetPosition(place.Center());
        image.SetSize(place.Size());
        image.SetColor(color);
        return image;
    }

    Image& Add(Rect place, std::shared_ptr<const Texture> texture)
    {
        // White leaves the texture's own colours as they are.
        Image& image = Add(place, White);
        image.SetTexture(std::move(texture));
        return image;
    }

    void Draw()
    {
        // One frame may not be enough, so it draws until the renderer says it is complete, and
        // reads the screen only then.
        do
            screen->renderer.DrawFrame();
        while (!screen->renderer.IsComplete());
        picture = screen->renderer.ReadScreen();
    }

    // Seven characters are the # and six digits; the alpha after them is dropped.
    std::string At(float x, float y) const { return ColorAt({x, y}).ToText().substr(0, 7); }

    Color ColorAt(Vec2 place) const
    {
        Vec2 pixel = Camera::Main().WorldToScreen(place / Camera::UnitsPerWorldUnit);
        // Rows of the picture run against the screen's y. The middle of 270 by 480 is pixel (135,
        // 240), which is row 479 - 240 = 239. The place must be on the screen, as the index isn't
        // checked.
        size_t row = static_cast<size_t>(picture.height - 1) - static_cast<size_t>(pixel.y);
        const uint8_t* at =
            &picture.pixels[(row * static_cast<size_t>(picture.width) + static_cast<size_t>(pixel.x)) * 4];
        auto part = [at](int i) { return static_cast<float>(at[i]) / 255; };
        return {part(0), part(1), part(2), part(3)};
    }

    int DrawCalls() const { return screen->renderer.Statistics().drawCalls; }

    // A square of pixels for each letter: r, g, b, w for white, k for black, and nothing for a blank.
    static std::shared_ptr<Texture> Paint(int columns, std::string_view letters)
    {
        constexpr int Side = 10;
        // The letters must fill whole rows: nine in three columns give 30 by 30 pixels.
        int rows = static_cast<int>(letters.size()) / columns;
        Picture painted{columns * Side, rows * Side, 4, {}};
        // The inner loop writes the four channels of a pixel. The letter r is in the first and
        // last text, so it gives 255, 0, 0, 255; a blank is in none and stays transparent.
        for (int y = 0; y < painted.height; ++y)
            for (int x = 0; x < painted.width; ++x)
                for (std::string_view part : {"rw", "gw", "bw", "rgbwk"}) {
                    char letter = letters[static_cast<size_t>(y / Side * columns + x / Side)];
                    painted.pixels.push_back(part.find(letter) == part.npos ? 0 : 255);
                }
        return std::make_shared<Texture>(painted);
    }

    static constexpr Color White{1, 1, 1, 1};
    static constexpr Color Red{1, 0, 0, 1};
    static constexpr Color Green{0, 1, 0, 1};
    static constexpr Color Blue{0, 0, 1, 1};

    struct Screen {
        // Members are made in this order and destroyed in reverse, so the window is there before
        // the renderer and outlasts it.
        Device device;
        Pointer pointer;
        Window window{{.width = 270, .height = 480, .isOffscreen = true}};
        Renderer renderer;

        Screen() { renderer.Resize(270, 480); }
    };
    static inline std::unique_ptr<Screen> screen;

    Scene scene;
    Ref<SceneObject> canvas;
    Picture picture;
};
