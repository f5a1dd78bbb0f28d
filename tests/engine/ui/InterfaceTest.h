/*
 * Gives the interface tests a small world that moves only when a test calls Frame. Make builds
 * objects from layout text under a scaled canvas, and the pointer helpers turn world positions
 * into screen ones, pass them to the pointer and run one frame so that the event takes effect.
 * Positions in canvas units go through At first.
 */
#pragma once

#include "engine/core/Clock.h"
#include "engine/render/Camera.h"
#include "engine/render/Canvas.h"
#include "engine/render/ClipArea.h"
#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/scene/Layout.h"
#include "engine/scene/Scene.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Pointer.h"

#include <gtest/gtest.h>

// A scene with a camera, a finger and a clock in our hands, but nothing that draws.
class InterfaceTest : public testing::Test {
protected:
    InterfaceTest()
    {
        // Time moves by the seconds given to Frame, so tweens and scrolling run the same on any
        // machine.
        clock.RunByHand(DateTime(2026, 3, 2));
        scene.Lasting().AddChild("Camera").Add<Camera>();
        canvas = scene.Root().AddChild("Canvas");
        // This is the counterpart of At: a canvas unit is 1 / UnitsPerWorldUnit in the world.
        canvas->SetScale(1 / Camera::UnitsPerWorldUnit);
    }
    // The layout source is not a member, so it would otherwise outlive the test that set it.
    ~InterfaceTest() override { SetLayoutSource(nullptr); }

    // Objects from the text of a layout, in canvas units round the middle of the screen.
    SceneObject& Make(std::string_view layout)
    {
        // Only the name "Made" is answered. A root without a name of its own is called that too.
        SetLayoutSource(
            [&](std::string_view name) { return name == "Made" ? std::optional(std::string(layout)) : std::nullopt; });
        return Instantiate("Made", canvas.Get());
    }

    static Vec2 At(float x, float y) { return Vec2{x, y} / Camera::UnitsPerWorldUnit; }

    void Frame(float seconds = 0.02f)
    {
        // The clock goes first because the tweens take their deltas from it. Layouts are rebuilt
        // after the tweens and the scene have changed things, so the new places hold within the
        // same frame.
        clock.BeginFrame(seconds);
        pointer.Update();
        tweens.Update(clock.Delta(), clock.UnscaledDelta());
        scene.Update();
        LayoutGroup::RebuildStale();
        scene.EndFrame();
    }

    static Vec2 Screen(Vec2 world) { return Camera::Main().WorldToScreen(world); }

    void Press(Vec2 world)
    {
        pointer.Press(Screen(world));
        Frame();
    }

    void Move(Vec2 world)
    {
        pointer.Move(Screen(world));
        Frame();
    }

    void Release(Vec2 world)
    {
        pointer.Release(Screen(world));
        Frame();
    }

    void Tap(Vec2 world)
    {
        // Takes two frames, one for the press and one for the release.
        Press(world);
        Release(world);
    }

    Clock clock;
    Tweens tweens;
    Pointer pointer;
    Scene scene;
    Ref<SceneObject> canvas;
};
