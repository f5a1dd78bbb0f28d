/*
 * Checks the small animation helpers by letting time pass frame by frame and reading positions,
 * texts and visibility in between. Each test adds its objects to the scene, starts a motion and
 * then calls Run for a span of time or Frame for a single step. The expected values follow from
 * how far the motion has come by then. Several tests also interrupt a motion by replacing it,
 * hiding its object or resetting it, and check what remains.
 */
#include "engine/text/Text.h"
#include "game/framework/motion/AnimationExtension.h"
#include "game/framework/motion/CounterBloom.h"
#include "game/framework/motion/KinetraUtil.h"
#include "game/framework/motion/ObjectShaker.h"
#include "game/framework/motion/SetDelayTime.h"
#include "game/framework/motion/ShakeController.h"
#include "game/framework/motion/SimpleSlider.h"
#include "tests/BakedContent.h"
#include "tests/FrameRunner.h"

using AnimationHelpers = FrameRunner;
using enum KinetraUtil::ArcType;

TEST_F(AnimationHelpers, arcs_rise_and_come_down)
{
    for (KinetraUtil::ArcType type : {Sin, Parabola, OutCubic}) {
        // Whatever its shape, an arc is 0 at both ends and reaches the full height, here 3, in the
        // middle.
        EXPECT_NEAR(KinetraUtil::GetArcValue(0, 3, type), 0, 1e-5);
        EXPECT_NEAR(KinetraUtil::GetArcValue(0.5f, 3, type), 3, 1e-5);
        EXPECT_NEAR(KinetraUtil::GetArcValue(1, 3, type), 0, 1e-5);
    }
    SceneObject& medal = Add("medal");
    KinetraUtil::DOArcMove(medal, Vec3(2, 0), 1, 0.5f, Sin);
    // Half of the one second: x is halfway to 2, and y is at the top of the arc, 0.5.
    Run(0.5f);
    EXPECT_NEAR(medal.WorldPosition().x, 1, 1e-4);
    EXPECT_NEAR(medal.WorldPosition().y, 0.5f, 1e-4);
    // Stopped at the top, at (1, 0.5). Otherwise the first move would go on pulling the medal down
    // during the second.
    medal.KillTweens();
    // The target has the same height as the start, so any rise left over would show in y.
    KinetraUtil::DOArcMove(medal, Vec3(2, 0.5f), 1, 0.5f, Sin, Vec3());
    Run(0.5f);
    EXPECT_NEAR(medal.WorldPosition().y, 0.5f, 1e-4) << "without a direction it is a straight line";
}

TEST_F(AnimationHelpers, a_slider_fills_while_whole_numbers_are_counted)
{
    Slider& slider = Add("slider").Add<Slider>();
    std::vector<int> counted;
    float doneAfter = 0;
    slider.Start(AnimationExtension::SliderFill(
        slider, 0.2f, 0.5f, 3, 6, [&] { doneAfter = static_cast<float>(clock.Time()); },
        [&](int number) { counted.push_back(number); }));
    EXPECT_GT(slider.Value(), 0.19f) << "its first step is taken at once";
    Run(4);
    // Only numbers newly reached are reported, so the 3 it sets out from is missing.
    EXPECT_EQ(counted, (std::vector{4, 5, 6}));
    // The tolerance is a little more than two frames of 0.1 seconds.
    EXPECT_NEAR(doneAfter, 3, 0.21f);
    EXPECT_EQ(slider.Value(), 0.5f);
}

TEST_F(AnimationHelpers, a_shaken_object_calms_down_and_comes_to_rest)
{
    SceneObject& lock = Add("lock");
    lock.SetPosition({5, 5});
    ObjectShaker& shaker = lock.Add<ObjectShaker>();
    shaker.positionShake = Vec3(12, 0);
    shaker.angleShake = Vec3(0, 0, 6);
    shaker.cycleTime = 0.4f;
    shaker.loop = false;
    // One entry for each cycle of four frames. Counting starts at 1, so the first entry covers
    // only three frames, 1 to 3.
    std::vector<float> furthest(7);
    clock.BeginFrame(0);
    shaker.OnInit();
    for (int i = 1; i < 28; ++i) { // four frames a cycle, the first of each at its furthest
        Frame();
        float& far = furthest[static_cast<size_t>(i / 4)];
        far = std::max(far, lock.Position().x - 5);
    }
    for (size_t cycle = 0; cycle < 7; ++cycle)
        EXPECT_NEAR(furthest[cycle], 12 * static_cast<float>(6 - cycle) / 6, 0.01f) << cycle;
    // Compared exactly: the object must return to its place and not merely come near it, or
    // repeated shakes would move it bit by bit.
    EXPECT_EQ(lock.Position(), (Vec2{5, 5}));
    EXPECT_EQ(lock.Rotation().z, 0);

    shaker.OnReset();
    lock.SetActive(false);
    shaker.OnInit();
    lock.SetActive(true);
    Frame();
    EXPECT_NE(lock.Position().x, 5) << "what was asked for while it was hidden begins when it is shown";
    shaker.OnReset();
    Run(1);
    EXPECT_EQ(lock.Position(), (Vec2{5, 5}));

    shaker.Restart();
    EXPECT_EQ(lock.Position().x, 5 + 12) << "it was at rest before";
    shaker.loop = true;
    lock.SetActive(false);
    // Hiding puts the object back at once, in the middle of the swing. So a position set while it
    // is hidden is a true resting place, and the shake starts from there: 8 + 12 and not 5 + 12.
    EXPECT_EQ(lock.Position(), (Vec2{5, 5}));
    lock.SetPosition({8, 5}); // it is laid out anew while it is hidden
    lock.SetActive(true);
    EXPECT_EQ(lock.Position().x, 8 + 12) << "a badge goes on when the player is back on the map";
}

TEST_F(AnimationHelpers, a_progress_bar_shows_fill_and_count)
{
    struct {
        float count, total, minValue;
        bool mayExceed;
        float fill;
        const char* text;
    } cases[] = {
        {3, 10, 0, false, 0.3f, "3 / 10"},     {1, 100, 0.05f, false, 0.05f, "1 / 100"},
        {0, 100, 0.05f, false, 0, "0 / 100"},  {12, 10, 0, false, 1, "10 / 10"},
        {12, 10, 0, true, 1, "12 / 10"},       {3, 0, 0, false, 1, "0 / 0"},
        {2.9f, 10, 0, false, 0.29f, "2 / 10"},
    };
    SimpleSlider& bar = Add("bar").Add<SimpleSlider>();
    bar.slider = bar.AddChild("slider").Add<Slider>();
    bar.sliderText = bar.AddChild("text").Add<Text>();
    for (auto [count, total, minValue, mayExceed, fill, text] : cases) {
        bar.minValue = minValue;
        bar.SetAllowExceedTotalNum(mayExceed);
        bar.SetTotalNum(total);
        // Set last, when the total and the limits that shape the result are in place.
        bar.SetCurrentNum(count);
        EXPECT_FLOAT_EQ(bar.slider->Value(), fill) << text;
        EXPECT_EQ(bar.sliderText->GetText(), text);
    }

    bar.SetAllowExceedTotalNum(true);
    // The two endings add different amounts, so the sum tells which of them ran: 1 means only the
    // second.
    int completed = 0;
    bar.DOValue(0.1f, 5, [&] { completed += 100; });
    Frame();
    bar.DOValue(12, 10, 0.5f, [&] { ++completed; });
    Run(0.4f);
    // Without its first character the text must be exactly " / 10", so the count has a single
    // digit. "12 / 10" would leave "2 / 10" and fail.
    EXPECT_EQ(bar.sliderText->GetText().substr(1), " / 10") << "never more than all while it fills";
    Run(0.2f);
    EXPECT_EQ(bar.sliderText->GetText(), "12 / 10");
    EXPECT_EQ(completed, 1) << "the first fill was replaced";
}

TEST_F(AnimationHelpers, only_changed_digits_pop)
{
    BakedContent fonts;
    CounterBloom& counter = Add("counter").Add<CounterBloom>();
    counter.outputText = counter.AddChild("outputText").Add<Text>();
    counter.markText = counter.AddChild("markText").Add<Text>();
    counter.charText = counter.AddChild("charText").Add<Text>();
    counter.charText->SetActive(false);
    // Counts the digits in motion. The two texts subtracted are outputText and markText; charText
    // is switched off and does not count.
    auto popping = [&] { return counter.GetAllBelow<Text>().size() - 2; };

    counter.OnInit(199);
    counter.TextNumChange(200);
    // From 199 to 200 every digit changes; from 200 to 205 only the last one does.
    EXPECT_EQ(popping(), 3);
    EXPECT_EQ(counter.outputText->GetText(), "199");
    Run(0.1f);
    EXPECT_EQ(counter.outputText->GetText(), "200") << "before the digits are gone";
    Run(0.2f);
    EXPECT_EQ(popping(), 0);
    // The digits that have finished are hidden but remain children, so this number grows only if a
    // new one is made.
    size_t made = counter.Children().size();
    counter.TextNumChange(205);
    EXPECT_EQ(popping(), 1);
    counter.TextNumChange(205);
    EXPECT_EQ(counter.Children().size(), made) << "digits are used again";
}

TEST_F(AnimationHelpers, objects_are_shown_in_turn)
{
    SceneObject& effect = Add("effect");
    SetDelayTime& turns = effect.Add<SetDelayTime>();
    for (float seconds : {1.0f, 2.0f, 3.0f})
        turns.delayObj.push_back({seconds, effect.AddChild("flash"), false});
    turns.isLoop = true;
    // Switched off and on after the list is filled, and the delays are measured from here: after
    // 1.2 seconds only the first object is shown.
    turns.SetEnabled(false);
    turns.SetEnabled(true);
    auto shown = [&] {
        std::string all;
        for (const SceneObject* child : effect.Children())
            all += child->IsActive() ? '1' : '0';
        return all;
    };
    EXPECT_EQ(shown(), "000");
    Run(1.2f);
    EXPECT_EQ(shown(), "100");
    Run(1);
    EXPECT_EQ(shown(), "110");
    Run(1);
    EXPECT_EQ(shown(), "011") << "the last hides the first";
    // Six seconds, twice the longest delay, so the loop is also watched where it starts over.
    for (int i = 0; i < 60; ++i) {
        Frame();
        EXPECT_NE(shown(), "111");
        EXPECT_NE(shown(), "000");
    }
}

TEST_F(AnimationHelpers, a_camera_shake_without_its_material_leaves_the_picture_alone)
{
    // Counts what is drawn with and without a material. It offers no temporary texture, so the
    // picture can only arrive by a direct Draw.
    struct Target : RenderTarget {
        int Width() const override { return 4; }
        int Height() const override { return 4; }
        void Draw(const Texture&, const Material* material) override { (material ? changed : plain)++; }
        std::shared_ptr<Texture> Temporary(int, int) override { return nullptr; }
        void DrawInto(Texture&, const Texture&, const Material*) override {}
        int plain = 0, changed = 0;
    } target;
    ShakeController& shaker = Add("camera").Add<ShakeController>();
    Texture picture(4, 4, 4);
    shaker.Apply(picture, target);
    // Exactly one plain draw: the picture must still reach the target when there is no effect to
    // apply.
    EXPECT_EQ(target.plain, 1);
    EXPECT_EQ(target.changed, 0);
}
