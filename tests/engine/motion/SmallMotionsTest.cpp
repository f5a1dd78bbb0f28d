/*
 * Puts four small motion components on objects in turn and checks that hiding an object gives it
 * back its own scale and rotation. A frame moves the clock first, then the tweens, then the scene,
 * so that the components see the new time.
 */
#include "engine/core/Clock.h"
#include "engine/motion/Breathe.h"
#include "engine/motion/PopIn.h"
#include "engine/motion/Squash.h"
#include "engine/motion/Sway.h"
#include "engine/scene/Scene.h"
#include "engine/tween/Tweens.h"

#include <gtest/gtest.h>

TEST(SmallMotions, leave_the_object_as_it_was_whenever_it_is_hidden)
{
    Clock clock;
    Tweens tweens;
    Scene scene;
    struct {
        const char* name;
        std::function<void(SceneObject&)> add;
    } cases[] = {
        {"Sway", [](SceneObject& object) { object.Add<Sway>(); }},
        {"Breathe", [](SceneObject& object) { object.Add<Breathe>(); }},
        {"PopIn", [](SceneObject& object) { object.Add<PopIn>(); }},
        {"Squash", [](SceneObject& object) { object.Add<Squash>().Land(); }},
    };
    for (const auto& [name, add] : cases) {
        SceneObject& object = scene.Root().AddChild(name);
        object.SetScale(1.5f);
        object.SetRotation(10);
        add(object);
        bool hasMoved = false;
        for (int round = 0; round < 5; ++round) {
            // 10, 47, 84, 121 and 158 frames, or 0.3 to 4.74 s, so that hiding catches the motions
            // at different moments.
            for (int i = 0; i < 10 + 37 * round; ++i) {
                clock.BeginFrame(0.03f);
                tweens.Update(clock.Delta(), clock.UnscaledDelta());
                scene.Update();
                hasMoved |= object.Scale() != Vec3(1.5f, 1.5f, 1.5f) || object.Rotation().z != 10;
            }
            // The old values must be back at once, with no further update. If not, the next round
            // would start from a distorted object.
            object.SetActive(false);
            EXPECT_EQ(object.Scale(), Vec3(1.5f, 1.5f, 1.5f)) << name;
            EXPECT_EQ(object.Rotation().z, 10) << name;
            object.SetActive(true);
        }
        // Without this, a component that does nothing would pass.
        EXPECT_TRUE(hasMoved) << name;
    }
}
