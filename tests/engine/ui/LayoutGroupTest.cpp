/*
 * Checks where rows, columns and grids put their children, how a change of size travels outwards
 * through nested groups, and how objects are mirrored for right-to-left languages. Groups are
 * normally rebuilt by Frame, so a test reads places only after a frame or after RebuildNow.
 */
#include "engine/text/Text.h"
#include "tests/engine/ui/InterfaceTest.h"

namespace {

class LayoutGroupTest : public InterfaceTest {
protected:
    // The lower left corners of an object's active children, counted from its upper left.
    static std::string Places(const SceneObject& group)
    {
        // Ignored children are listed too, as long as they are active, while inactive ones leave
        // no entry.
        std::string places;
        for (const SceneObject* child : group.Children())
            if (child->IsActive())
                places += (child->Position() + child->LocalRect().Min()).ToText() + ", ";
        return places;
    }
};

} // namespace

TEST_F(LayoutGroupTest, groups_place_their_children)
{
    // In the first case the children and the gap take 40 + 20 + 60 = 120 of 300, so the row starts
    // at 90. In the stretched row 300 - 60 = 240 is shared 1 to 2, giving widths of 80 and 160.
    // The grid fits three cells, 3 * 100 + 2 * 10 = 320, since a fourth would need 430. It starts
    // at (350 - 320) / 2 = 15, and the lone cell of the second row is centred at 125.
    const std::tuple<const char*, const char*, Vec2> cases[] = {
        {R"(<RowGroup size="300 100" spacing="20"><Object size="40 40"/><Object size="60 20"/></RowGroup>)",
         "90 -70, 150 -60, ",
         {300, 100}},
        {R"(<RowGroup size="1 1" spacing="10" padding="5 10" fitsWidth="true" fitsHeight="true">
                <Object size="40 40"/><Object size="60 20"/></RowGroup>)",
         "5 -50, 55 -40, ",
         {120, 60}},
        {R"(<ColumnGroup size="100 200" alignment="UpperLeft" fills="true">
                <Object size="10 40"/><Object active="false" size="10 999"/>
                <LayoutElement isIgnored="true" anchor="top-left" pivot="0 0" size="1 1"/><Object size="30 40"/>
            </ColumnGroup>)",
         "0 -40, 0 0, 0 -80, ",
         {100, 200}},
        {R"(<RowGroup size="300 10" stretches="true">
                <Object size="60 10"/><LayoutElement share="1"/><LayoutElement share="2"/></RowGroup>)",
         "0 -10, 60 -5, 140 -5, ",
         {300, 10}},
        {R"(<GridGroup size="350 1" cellSize="100 50" spacing="10" fitsHeight="true" alignment="UpperCenter">
                <Object/><Object/><Object/><Object/></GridGroup>)",
         "15 -50, 125 -50, 235 -50, 125 -110, ",
         {350, 110}},
    };
    for (const auto& [layout, places, size] : cases) {
        SceneObject& group = Make(layout);
        Frame();
        EXPECT_EQ(Places(group), places) << layout;
        EXPECT_EQ(group.Size(), size) << layout;
    }
}

TEST_F(LayoutGroupTest, a_change_inside_moves_what_is_outside)
{
    SceneObject& outer = Make(R"(<ColumnGroup size="100 0" fitsHeight="true">
        <ColumnGroup name="Inner" size="100 0" fitsHeight="true"><Object size="100 50"/></ColumnGroup>
        <Object name="Below" size="100 10"/>
    </ColumnGroup>)");
    Frame();
    EXPECT_EQ(outer.Size().y, 60);

    outer.Find("Inner")->AddChild("More").SetSize({100, 30});
    // Rebuilding the outer group has to measure the inner one anew as well, with no frame in
    // between. Inner is now 50 + 30 = 80 high, so the middle of Below lies at -(80 + 5) = -85.
    outer.Get<LayoutGroup>()->RebuildNow();
    EXPECT_EQ(outer.Size().y, 90);
    EXPECT_EQ(outer.Find("Below")->Position().y, -85);

    // An inactive group takes no room, which leaves the 10 of Below.
    outer.Find("Inner")->SetActive(false);
    Frame();
    EXPECT_EQ(outer.Size().y, 10);

    // Once everything is in place, a frame must change nothing in the scene; otherwise an idle
    // screen would count as changing all the time.
    unsigned changes = Scene::Changes();
    Frame();
    EXPECT_EQ(Scene::Changes(), changes);
}

TEST_F(LayoutGroupTest, a_way_is_turned_round_for_those_who_read_from_the_right_and_its_words_are_not)
{
    for (const bool isFromRight : {false, true}) {
        Text::SetLanguage(isFromRight ? "ar" : "en", "Baloo2-ExtraBold", isFromRight);
        const SceneObject& way = Make(R"(<FollowsReading><FollowsReading name="Words" at="100 0"/></FollowsReading>)");
        const SceneObject& words = *way.Find("Words");
        // The outer object mirrors what is in it, so 100 to the right becomes 100 to the left. The
        // inner one mirrors itself again, and the product of both scales stays 1, which keeps
        // words readable.
        EXPECT_EQ(words.WorldPosition().x < 0, isFromRight);
        EXPECT_EQ(words.Scale().x * way.Scale().x, 1);
    }
    // The language is shared by the whole process, so it is put back for the tests that follow.
    Text::SetLanguage("en", "Baloo2-ExtraBold", false);
}
