/*
 * Checks the easing formulas and the curves written as text. The eases are tested as a whole list,
 * by the symmetry that ties neighbours together, and then some of them against worked values. A
 * Curve is read with SetText, asked with At and written back with ToText.
 */
#include "engine/tween/Curve.h"
#include "engine/tween/Ease.h"

#include <gtest/gtest.h>

TEST(Ease, every_one_leads_from_start_to_end_and_comes_out_as_it_went_in)
{
    std::vector<Ease> all = AllOf<Ease>();
    // Relies on the order of the list: one ease alone at 0, then groups of in, out and in-out.
    // InQuad(0.1) = 0.01 must equal 1 - OutQuad(0.9) = 1 - 0.99. An ease added outside such a
    // group shifts all pairs after it.
    for (size_t i = 1; i < all.size(); i += 3)
        for (float t : {0.0f, 0.1f, 0.35f, 0.8f, 1.0f}) {
            EXPECT_NEAR(Eased(all[i], t), 1 - Eased(all[i + 1], 1 - t), 1e-6) << ToText(all[i]);
            EXPECT_NEAR(Eased(all[i + 2], t), 1 - Eased(all[i + 2], 1 - t), 1e-5) << ToText(all[i + 2]);
        }
    for (Ease ease : all) {
        EXPECT_NEAR(Eased(ease, 0), 0, 1e-6) << ToText(ease);
        EXPECT_NEAR(Eased(ease, 1), 1, 1e-6) << ToText(ease);
    }
}

TEST(Ease, follows_its_formula)
{
    // Worked by hand: InOutCubic at 0.25 is 4 * 0.25^3 = 0.0625, OutCirc at 0.4 is sqrt(1 - 0.6^2)
    // = 0.8.
    struct {
        Ease ease;
        float t, expected;
    } cases[] = {
        {Ease::Linear, 0.3f, 0.3f},      {Ease::OutSine, 0.5f, 0.70711f},    {Ease::InQuad, 0.5f, 0.25f},
        {Ease::OutQuad, 0.5f, 0.75f},    {Ease::InOutCubic, 0.25f, 0.0625f}, {Ease::OutQuart, 0.5f, 0.9375f},
        {Ease::InQuint, 0.5f, 0.03125f}, {Ease::InExpo, 0.5f, 0.03125f},     {Ease::OutCirc, 0.4f, 0.8f},
        {Ease::OutBack, 0.5f, 1.08770f}, {Ease::OutBounce, 0.5f, 0.765625f}, {Ease::OutElastic, 0.15f, 1.35355f},
    };
    for (auto [ease, t, expected] : cases)
        EXPECT_NEAR(Eased(ease, t), expected, 1e-4) << ToText(ease);
}

TEST(Curve, is_written_by_hand_and_smooth_where_no_slope_is_given)
{
    Curve curve;
    ASSERT_TRUE(curve.SetText("0:0 0.5:1.2  1:1,0,0"));
    EXPECT_FLOAT_EQ(curve.At(-1), 0);
    EXPECT_FLOAT_EQ(curve.At(0.5f), 1.2f);
    EXPECT_FLOAT_EQ(curve.At(2), 1);
    // The steps just before and just after the key must be equally high, or the curve would have a
    // kink there.
    EXPECT_NEAR(curve.At(0.501f) - curve.At(0.5f), curve.At(0.5f) - curve.At(0.499f), 2e-5);
    EXPECT_GT(curve.At(0.6f), 1.2f) << "goes on upwards before it settles";

    Curve again;
    ASSERT_TRUE(again.SetText(curve.ToText()));
    EXPECT_EQ(again.ToText(), curve.ToText());
    for (const char* wrong : {"0", "0:1 0:2", "0:a", "0:1,2,x", "0:1;1:2"})
        EXPECT_FALSE(again.SetText(wrong)) << wrong;
    EXPECT_FLOAT_EQ(again.At(0.5f), 1.2f) << "a wrong text changes nothing";
}
