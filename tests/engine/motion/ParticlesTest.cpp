/*
 * Runs particle effects and a Timeline without drawing anything and checks what they leave behind.
 * Particles are stepped directly with Simulate and judged by the mesh they build, while the
 * Timeline gets its time from the Clock through Scene::Update. Both are described by texts that
 * are parsed in place, and a wrong effect text must be answered with an exception that names the
 * line.
 */
#include "engine/motion/Particles.h"
#include "engine/core/Clock.h"
#include "engine/motion/Timeline.h"
#include "engine/scene/Scene.h"

#include <gtest/gtest.h>

TEST(Particles, are_born_fly_and_die)
{
    Clock clock;
    Scene scene;
    Particles& particles = scene.Root().AddChild("dust").Add<Particles>();
    particles.SetEffect(std::make_shared<ParticleEffect>(ParseEffect(R"(
source
    burst     3
    rate      10       # ten a second
    duration  0.5
    life      1 1
    speed     100
    spread    0
    size      10
)",
                                                                     "dust")));
    particles.Play();
    // A particle is a quad of four vertices, so the mesh tells how many are alive.
    auto count = [&] { return particles.CurrentMesh().vertices.size() / 4; };
    particles.Simulate(0.1f);
    // The burst of 3 is there at once; whether the rate has added one by 0.1 s is left open.
    EXPECT_GE(count(), 3);
    particles.Simulate(0.9f);
    // 3 from the burst and 10 a second for 0.5 s make 8. The source has stopped by now, but its
    // particles are still there.
    EXPECT_EQ(count(), 8);
    EXPECT_GT(particles.MeshBounds().Top(), 90) << "straight up";
    EXPECT_FALSE(particles.IsPlaying());
    // This leads to 1.6 s, past the last birth at 0.5 s plus a life of 1 s.
    particles.Simulate(0.6f);
    EXPECT_EQ(count(), 0);
    EXPECT_FALSE(particles.IsAlive());
}

TEST(Particles, may_be_asked_before_they_are_seen)
{
    Scene scene;
    SceneObject& hidden = scene.Root().AddChild("hidden");
    hidden.SetActive(false);
    Particles& particles = hidden.AddChild("dust").Add<Particles>();
    // No effect was set and the parent is inactive, so these calls have to cope with having
    // nothing to show.
    EXPECT_FALSE(particles.Loops());
    particles.Play();
    EXPECT_EQ(particles.CurrentMesh().vertices.size(), 0);
}

TEST(Particles, a_wrong_line_is_named)
{
    for (auto [text, message] :
         {std::pair("burst 3", "dust.txt:1: \"burst 3\" belongs below a source"),
          std::pair("source\n  bursts 3", "dust.txt:2: \"bursts 3\" names nothing about a source"),
          std::pair("source\n\n  size big", "dust.txt:3: \"size big\" has a value that does not fit")})
        try {
            ParseEffect(text, "dust");
            ADD_FAILURE() << message;
        } catch (const std::exception& error) {
            EXPECT_STREQ(error.what(), message);
        }
}

TEST(Timeline, moves_the_objects_below_it_and_tells)
{
    Clock clock;
    Scene scene;
    SceneObject& stage = scene.Root().AddChild("stage");
    SceneObject& sun = stage.AddChild("sky").AddChild("sun");
    sun.SetPosition({5, 5});
    Timeline& timeline = stage.Add<Timeline>();
    timeline.SetClip(std::make_shared<PuppetRig>(PuppetRig::Parse(R"(
clip rise
    sun y      0:0 Linear 1:10
    event 0    Dawn
    event 0.5  Noon
)",
                                                                  "Day")),
                     "rise");
    std::string told;
    timeline.Reached.Add([&](const std::string& event) { told += event + " "; });
    timeline.Finished.Add([&] { told += "over"; });

    timeline.SetTime(0.3f);
    timeline.Evaluate();
    // The clip is added to where the sun stood: 5 + 10 * 0.3 = 8. The sun is found by name
    // although it lies two levels below the stage.
    EXPECT_EQ(sun.Position(), (Vec2{5, 8}));
    timeline.SetTime(0);
    timeline.Play();
    EXPECT_EQ(sun.Position(), (Vec2{5, 5})) << "from the first frame on";
    // 1.2 s for a clip of 1 s: it stops by itself and leaves the sun at its end.
    for (int i = 0; i < 12; ++i) {
        clock.BeginFrame(0.1f);
        scene.Update();
    }
    EXPECT_EQ(sun.Position(), (Vec2{5, 15}));
    // Dawn is told once, so the earlier Evaluate at 0.3 s passed it silently, and an event at 0 is
    // not missed when playing starts.
    EXPECT_EQ(told, "Dawn Noon over");
    EXPECT_FALSE(timeline.IsPlaying());
}
