/*
 * Runs the example of docs/frame.md and checks that its code stands in this file character for
 * character. A change to the component below therefore needs the same change in the document,
 * blanks included.
 */
#include "engine/core/Delegate.h"
#include "tests/DocumentedExamples.h"
#include "tests/engine/ui/InterfaceTest.h"

namespace {

// clang-format off
// Puts out its lights one after the other, says that it may begin, and goes.
class StartLights : public Component {
public:
    Event<> Begun;

private:
    void WhenStarted() override { Start(CountDown()); }

    // Lights needs at least three children. Begun is called before Destroy, so listeners hear it
    // while the object is still there.
    Routine CountDown()
    {
        for (int i = 0; i < 3; ++i) {
            co_await Seconds(1);
            Lights->Child(i).SetActive(false);
        }
        co_await ScaleTo(0, 0.5f);
        Begun();
        Destroy();
    }

    Ref<SceneObject> Lights;

    FIELDS(StartLights, Component, Lights)
};
COMPONENT(StartLights)
// clang-format on

} // namespace

TEST_F(InterfaceTest, the_example_that_explains_a_frame_is_true)
{
    const std::string code = ExamplesIn("docs/frame.md", "cpp").at(0);
    // The path is relative, so the test has to run from the folder above tests and docs.
    std::stringstream here;
    here << std::ifstream("tests/engine/scene/DocumentedFrameTest.cpp").rdbuf();
    EXPECT_NE(here.str().find(code), std::string::npos) << "The document shows other code than this test runs.";

    Ref<StartLights> lights = Make(ExamplesIn("docs/frame.md", "xml").at(0)).Get<StartLights>();
    int begun = 0;
    lights->Begun.Add([&] { ++begun; });
    // 32 frames are 3.2 seconds: the three waits are over, but the scaling lasts until 3.5. Five
    // more frames make 3.7.
    for (int i = 0; i < 32; ++i)
        Frame(0.1f);
    EXPECT_EQ(begun, 0);
    for (int i = 0; i < 5; ++i)
        Frame(0.1f);
    EXPECT_EQ(begun, 1);
    EXPECT_FALSE(lights);
}
