/*
 * Shows prompt boxes and a round gauge in the running game and measures where their parts end up.
 * The box tests follow one path: Make builds the box from its layout, SetText or Init fills it,
 * ShowPromptBox places it and starts its show, and a wait lets that finish before positions are
 * read. For boxes with items a scale of 1 is the sign that the show is over. Positions in the
 * world are compared in multiples of Unit, positions within a box as they are.
 */
#include "engine/render/Camera.h"
#include "engine/scene/Layout.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/CircleFillArea.h"
#include "game/ui/widgets/NewItemPromptBox.h"
#include "game/ui/widgets/TextPromptBox.h"
#include "tests/GameUnderTest.h"

namespace {

class PromptBoxTest : public GameUnderTest {
protected:
    // The layout is looked up under the class's own name, so a box class can be tested here if a
    // layout of that name exists. The short wait comes first, so the box is made in a UI that has
    // run for some frames.
    template <class Box> Box& Make()
    {
        Wait(0.1f);
        return Instantiate<Box>(ClassOf<Box>().name, &GameManager::UI());
    }

    static Rect BoxOf(const PromptBox& box) { return box.FindBelow("box")->WorldBounds(); }
    // Turns layout units into world units: a place at 440 in the layout is at 440 * Unit in the
    // world.
    static constexpr float Unit = 1 / Camera::UnitsPerWorldUnit;
};

} // namespace

TEST_F(PromptBoxTest, stays_within_the_screen_and_points_at_its_place)
{
    TextPromptBox& box = Make<TextPromptBox>();
    box.SetText("A text that is long enough to need more than a single line in its box");
    // At 440 a centred box wider than 160 units would reach past 520, so it has to move inwards
    // while its triangle stays at the place pointed to. The half unit in the bounds leaves room
    // for rounding.
    for (float x : {-440.0f, 0.0f, 440.0f}) {
        box.ShowPromptBox(PromptBoxShowDirection::Up, Vec3(x * Unit, 0));
        Wait(0.5f);
        Rect bounds = BoxOf(box);
        EXPECT_GE(bounds.Left(), -520.5f * Unit);
        EXPECT_LE(bounds.Right(), 520.5f * Unit);
        // Up puts the whole box above the place, whose y is 0, and so the triangle at its lower
        // side is the one in use.
        EXPECT_GT(bounds.Bottom(), 0);
        EXPECT_NEAR(box.FindBelow("triangleDown")->WorldPosition().x, x * Unit, Unit);
        EXPECT_FALSE(box.FindBelow("triangleUp")->IsActive());
    }
    box.ShowPromptBox(PromptBoxShowDirection::Left, Vec3(0, 0));
    Wait(0.5f);
    EXPECT_LT(BoxOf(box).Right(), 0);
}

TEST_F(PromptBoxTest, hides_in_time_and_tells_once)
{
    TextPromptBox& box = Make<TextPromptBox>();
    int told = 0;
    box.ShowPromptBoxWithHideAction(
        PromptBoxShowDirection::Down, Vec3(), [&] { ++told; }, 3);
    Wait(2);
    // Showing again ends the first show early, so its hide action runs at once, at 2 seconds. At 4
    // seconds the first show's 3 are over and the box must still be there. The second show ends at
    // 5, shortly before the check at 5.2, and has no action, so the count stays at 1.
    box.ShowPromptBox(PromptBoxShowDirection::Down, Vec3(), 3);
    EXPECT_EQ(told, 1);
    Wait(2);
    EXPECT_TRUE(box.IsActive()) << "the first show's end is no end of the second";
    Wait(1.2f);
    EXPECT_FALSE(box.IsActive());
    EXPECT_EQ(told, 1);

    box.ShowPromptBox(PromptBoxShowDirection::Down, Vec3());
    // The flag does more than ignore the next show: the box that is already up is gone after that
    // call.
    box.forbidShow = true;
    box.ShowPromptBox(PromptBoxShowDirection::Down, Vec3());
    EXPECT_FALSE(box.IsActive());
}

TEST_F(PromptBoxTest, lays_items_out_in_even_rows_once_they_are_there)
{
    ItemPromptBox& box = Make<ItemPromptBox>();
    box.Init(std::vector<TotalItemData>(7, TotalItemType::Coin), std::vector<int>(7, 5));
    // No frame passes between the two calls, so the second has to replace the first's cells. If
    // both sets arrived, 14 cells would be found below instead of 7.
    box.Init(std::vector<TotalItemData>(7, TotalItemType::Star),
             std::vector<int>(7, 1)); // while cells are on their way
    box.ShowPromptBox(PromptBoxShowDirection::Up, Vec3());
    // The box stays at scale 0 until its cells exist, so it is not seen half filled.
    EXPECT_EQ(box.Scale().x, 0);
    ASSERT_TRUE(WaitUntil([&] { return box.Scale().x == 1; }));

    std::vector<ItemSlot*> cells = box.GetAllBelow<ItemSlot>();
    ASSERT_EQ(cells.size(), 7u);
    auto place = [&](int cell) { return cells[static_cast<size_t>(cell)]->Position(); };
    // Seven items make a row of four, cells 0 to 3, and a row of three, cells 4 to 6. A row is
    // centred when its first and last cells have opposite x.
    EXPECT_EQ(place(3).y, place(0).y);
    EXPECT_LT(place(4).y, place(0).y);
    EXPECT_FLOAT_EQ(place(0).x, -place(3).x);
    EXPECT_FLOAT_EQ(place(4).x, -place(6).x);

    box.Init({TotalItemType::Coin, TotalItemType::Prop_Grab}, {5, 2});
    EXPECT_EQ(box.GetAllBelow<ItemSlot>().size(), 2u);
    box.OnRelease();
    Wait(0.1f);
    EXPECT_TRUE(box.GetAllBelow<ItemSlot>(true).empty());
}

TEST_F(PromptBoxTest, adds_up_what_a_chest_holds)
{
    NewItemPromptBox& box = Make<NewItemPromptBox>();
    // Fills and shows the box with this many items and returns one sign per slot, in order: '+'
    // where the slot's plus is active, '.' where it is not.
    const auto boxOf = [&box, this](int count) {
        box.Init(std::vector<TotalItemData>(static_cast<size_t>(count), TotalItemType::Prop_Grab),
                 std::vector<int>(static_cast<size_t>(count), 3));
        box.ShowPromptBox(PromptBoxShowDirection::Up, Vec3());
        EXPECT_TRUE(WaitUntil([&] { return box.Scale().x == 1; }));
        std::string pluses;
        for (const NewPromptItemSlot* slot : box.GetAllBelow<NewPromptItemSlot>())
            pluses += slot->FindBelow("plus")->IsActive() ? '+' : '.';
        return pluses;
    };
    EXPECT_EQ(boxOf(1), ".");
    const float narrow = box.FindBelow("box")->Size().x;
    EXPECT_EQ(boxOf(4), "+++.");
    EXPECT_GT(box.FindBelow("box")->Size().x, narrow);
    // Five items split into rows of three and two. The last slot of a row has no plus, hence the
    // '.' at the third and fifth place.
    EXPECT_EQ(boxOf(5), "++.+.");

    const std::vector<NewPromptItemSlot*> slots = box.GetAllBelow<NewPromptItemSlot>();
    EXPECT_FLOAT_EQ(slots[3]->Position().x, -slots[4]->Position().x) << "the shorter row stands in the middle";
    EXPECT_EQ(slots[0]->GetBelow<Text>()->GetText(), "x 3");
}

TEST_F(PromptBoxTest, begins_at_the_right_for_those_who_read_from_there)
{
    for (const bool isFromRight : {false, true}) {
        Text::SetLanguage(isFromRight ? "ar" : "en", "Baloo2-ExtraBold", isFromRight);
        NewItemPromptBox& box = Make<NewItemPromptBox>();
        box.Init({TotalItemType::Coin, TotalItemType::Prop_Grab}, {5, 2});
        box.ShowPromptBox(PromptBoxShowDirection::Up, Vec3());
        EXPECT_TRUE(WaitUntil([&] { return box.Scale().x == 1; }));
        const std::vector<NewPromptItemSlot*> slots = box.GetAllBelow<NewPromptItemSlot>();
        const float first = slots[0]->WorldPosition().x, second = slots[1]->WorldPosition().x;
        const float plus = slots[0]->FindBelow("plus")->WorldPosition().x;
        EXPECT_EQ(first > second, isFromRight);
        // The product is positive just when the plus lies between the two, whichever side is
        // first: 10, 6, 2 gives (-4) * (-4) = 16.
        EXPECT_GT((plus - first) * (second - plus), 0) << "the plus stands between them";
    }
    // The language is set through a static call and would outlast this test, so it is put back for
    // the tests that follow.
    Text::SetLanguage("en", "Baloo2-ExtraBold", false);
}

TEST_F(PromptBoxTest, a_gauge_only_grows)
{
    CircleFillArea& gauge = Instantiate<CircleFillArea>("CircleFillArea");
    int completed = 0;
    gauge.onCompleteAction = [&] { ++completed; };
    // The gauge moves evenly: half of the second brings it to half of 0.6. The lower value asked
    // for next changes neither the target nor the number of completions.
    gauge.SetValue(0.6f, 1);
    Wait(0.5f);
    EXPECT_FLOAT_EQ(gauge.CurrentValue(), 0.3f);
    gauge.SetValue(0.2f, 0);
    EXPECT_FLOAT_EQ(gauge.TargetValue(), 0.6f);
    Wait(2);
    EXPECT_EQ(completed, 1);
    // A value above 1 is cut to 1, and with a duration of 0 it is there at once.
    gauge.SetValue(7, 0);
    EXPECT_FLOAT_EQ(gauge.CurrentValue(), 1);
}
