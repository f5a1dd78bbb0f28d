/*
 * Makes scene objects out of small XML layouts kept in a map and checks the fields, places and
 * complaints that come out. The fixture hands the map over through SetLayoutSource, so a test puts
 * an entry into files and then calls Instantiate, CheckLayout or ApplyLook with its name. Board
 * and Shop are the bases, GreenBoard and FlowerShop extend them, and the tests' own entries, such
 * as Street, put them to use.
 */
#include "engine/scene/Layout.h"
#include "engine/scene/LayoutLook.h"
#include "tests/FrameRunner.h"
#include "tests/LogWitness.h"

#include <map>

namespace {

class Sign : public Component {
public:
    std::string words;
    Color paint;
    // Eight bits wide, so 255 is the largest height a layout can give; the test of mistakes relies
    // on 256 being refused.
    uint8_t height = 1;
    FIELDS(Sign, Component, words, paint, height)
};
COMPONENT(Sign)

class Shop : public Component {
public:
    // References are filled by the name of the field. Nothing in the layouts is called Missing, so
    // that one stays empty.
    Ref<Sign> Door;
    Ref<SceneObject> Missing;
    // A list is filled in one of two ways: Shelves takes the Signs inside a single object of that
    // name, Lamp takes the several objects that share its name.
    std::vector<Ref<Sign>> Shelves;
    std::vector<Ref<Sign>> Lamp;
    int rent = 1;
    bool wasFilled = false;

protected:
    // Notes what is in place when the hook runs: it holds only if Door is linked and has its words
    // by then, so filling has to come before creation.
    void WhenCreated() override { wasFilled = Door && Door->words == "Push"; }
    FIELDS(Shop, Component, Door, Missing, Shelves, Lamp, rent)
};
COMPONENT(Shop)

class FlowerShop : public Shop {
    FIELDS(FlowerShop, Shop)
};
COMPONENT(FlowerShop)

class LayoutTest : public FrameRunner {
protected:
    LayoutTest()
    {
        // The map is filled before this body runs. The second function lists only Board and Shop,
        // yet GreenBoard and FlowerShop can be loaded too, since the first one looks into the map.
        SetLayoutSource(
            [this](std::string_view name) -> std::optional<std::string> {
                auto found = files.find(name);
                return found == files.end() ? std::nullopt : std::optional(found->second);
            },
            [] {
                return std::vector<std::string>{"Board", "Shop"};
            });
    }
    // The source holds a pointer to this fixture, so it is taken away before the map goes.
    ~LayoutTest() override { SetLayoutSource(nullptr); }

    std::map<std::string, std::string, std::less<>> files{
        {"Board", R"(<Sign words="{text}" paint="{colour}" size="100 {tallness}">
                        <Parameters text="" colour="white" tallness="40" note="" look="red"/>
                        <Look name="red" colour="ember"/>
                        <Look name="green" colour="leaf"/>
                        <Look name="tall" tallness="80"/>
                        <Object name="Note" if="{note}"/>
                     </Sign>)"},
        {"GreenBoard", R"(<Sign extends="Board" look="green"/>)"},
        {"Shop", R"(<Shop rent="5">
                        <Parameters door="Push"/>
                        <Object name="Wall" stretch="10"><Slot/></Object>
                        <Board name="Door" text="{door}" at="0 20"/>
                        <Object name="Cellar"/>
                    </Shop>)"},
        {"FlowerShop", R"(<FlowerShop extends="Shop" rent="7" size="300 200" Door.height="9">
                              <Object name="Shelves"><Board text="a" note="1"/><Board text="b" look="green"/></Object>
                              <Sign name="Lamp" wide="10 30"/>
                              <Sign name="Lamp" tall="10 30" pivot="top-left"/>
                              <Change name="Door" at="0 30" anchor="top-left"><Sign name="Bell"/></Change>
                              <Remove name="Cellar"/>
                          </FlowerShop>)"},
    };
};

} // namespace

TEST_F(LayoutTest, widgets_parameters_looks_and_inheritance_come_together)
{
    auto& shop = Instantiate<FlowerShop>("FlowerShop");
    EXPECT_TRUE(shop.wasFilled);
    EXPECT_EQ(shop.rent, 7);
    EXPECT_FALSE(shop.Missing);
    ASSERT_EQ(shop.Shelves.size(), 2u);
    EXPECT_EQ(shop.Shelves[0]->paint.ToText(), "#E63E4EFF");
    EXPECT_EQ(shop.Shelves[1]->paint.ToText(), "#4DBB32FF");
    EXPECT_TRUE(shop.Shelves[0]->Find("Note"));
    EXPECT_FALSE(shop.Shelves[1]->Find("Note"));
    // The Slot of Shop lies inside Wall, so what FlowerShop adds lands there: from the Sign up to
    // Shelves, and from there to Wall.
    EXPECT_EQ(shop.Shelves[0]->Parent()->Parent(), shop.Find("Wall"));
    EXPECT_EQ(shop.Find("Wall")->Size(), (Vec2{280, 180}));
    // The upper left corner of 300 by 200 around its middle is (-150, 100); the changed place adds
    // (0, 30).
    EXPECT_EQ(shop.Door->LocalPosition(), Vec3(-150, 130));
    EXPECT_EQ(shop.Door->height, 9);
    EXPECT_TRUE(shop.Door->Find("Bell"));
    EXPECT_FALSE(shop.Find("Cellar"));

    ASSERT_EQ(shop.Lamp.size(), 2u);
    // Wall is 280 wide. 10 on the left and 30 on the right leave 240, and the middle moves by (10
    // - 30) / 2 = -10.
    EXPECT_EQ(shop.Lamp[0]->Size(), (Vec2{240, 0}));
    EXPECT_EQ(shop.Lamp[0]->LocalPosition(), Vec3(-10, 0));
    // Here the first number counts from the top: 180 - 40 = 140 high, and the pivot at the top
    // edge lies at 90 - 10 = 80.
    EXPECT_EQ(shop.Lamp[1]->Size(), (Vec2{0, 140}));
    EXPECT_EQ(shop.Lamp[1]->LocalPosition(), Vec3(0, 80));
}

TEST_F(LayoutTest, a_variant_takes_the_parameters_of_its_base)
{
    // GreenBoard declares no parameters, yet text and note reach Board through it. Looks add up:
    // green from the variant gives the paint, tall from the use gives the height of 80.
    files["Street"] = R"(<Object><GreenBoard text="Pull" look="tall" note="1"/></Object>)";
    Sign& board = Instantiate<Sign>("Street");
    EXPECT_EQ(board.words, "Pull");
    EXPECT_EQ(board.paint.ToText(), "#4DBB32FF");
    EXPECT_EQ(board.Size(), (Vec2{100, 80}));
    EXPECT_TRUE(board.Find("Note"));
}

TEST_F(LayoutTest, the_use_of_a_widget_may_change_what_is_inside)
{
    // The attributes address the part by its old name Door, while Change already has to ask for
    // Gate.
    files["Street"] = R"(<Object><Shop Door.name="Gate" Door.height="3">
                             <Change name="Gate" words="Pull"/><Remove name="Cellar"/>
                         </Shop></Object>)";
    SceneObject& street = Instantiate("Street");
    const Sign* gate = street.FindBelow("Gate")->Get<Sign>();
    EXPECT_EQ(gate->words, "Pull");
    EXPECT_EQ(gate->height, 3);
    EXPECT_FALSE(street.FindBelow("Cellar"));
}

TEST_F(LayoutTest, mistakes_are_named_with_their_place)
{
    // Places are line and column, counted from 1. A tag is reported at its bracket and an
    // attribute at its first letter: Bord starts at column 3 and its tag takes 7 characters, so
    // Sihn stands at column 10.
    const std::pair<std::string, std::string> cases[] = {
        {"<Shop>\n  <Bord/><Sihn/>\n</Shop>",
         "Wrong.xml:2:3: there is no widget and no component Bord; did you mean Board?\n"
         "Wrong.xml:2:10: there is no widget and no component Sihn; did you mean Sign?\n"},
        {"<Shop>\n  <Board\n    txt=\"x\"/>\n</Shop>",
         "Wrong.xml:3:5: Board has no attribute txt; did you mean text?\n"},
        {"<Shop rent=\"high\"/>", "Wrong.xml:1:7: \"high\" does not fit rent of Shop\n"},
        {"<Sign height=\"256\"/>", "Wrong.xml:1:7: \"256\" does not fit height of Sign\n"},
        {"<Shop><Board look=\"blue\"/></Shop>", "Wrong.xml:1:14: Board has no look blue; it has red, green, tall\n"},
        {"<Shop at=\"left\"/>", "Wrong.xml:1:7: \"left\" is no at\n"},
        {"<Shop with=\"Sgn\"/>", "Wrong.xml:1:7: there is no component Sgn; did you mean Sign?\n"},
        {"<Shop><Sign words=\"{word}\"/></Shop>", "Wrong.xml:1:13: there is no parameter {word}\n"},
        {"<Shop extends=\"Shop\"><Change name=\"Roof\"/></Shop>", "Wrong.xml:1:22: nothing is called Roof here\n"},
        {"<Sign>Push</Sign>", "Wrong.xml:1:7: words belong into an attribute, such as text\n"},
        {"<Shop>\n<Sign></Shop>", "Wrong.xml:2:9: Start-end tags mismatch\n"},
        {"<Shop extends=\"Wrong\"/>", "Wrong.xml:1:7: Wrong would contain itself\n"},
        {"<Shop extends=\"Hut\"/>", "Wrong.xml:1:7: there is no layout Hut\n"},
        {"<Object><Shop extends=\"Board\"/></Object>",
         "Wrong.xml:1:15: only a whole layout extends another; here <Board> uses it\n"},
    };
    files["Street"] = "<Object><Board/></Object>";
    for (const auto& [text, complaints] : cases) {
        files["Wrong"] = text;
        // The same name now stands for another text, so what was read for the case before has to
        // go.
        ForgetLayouts();
        EXPECT_EQ(CheckLayout("Street"), "");
        EXPECT_EQ(CheckLayout("Wrong"), complaints);
    }
}

TEST_F(LayoutTest, the_rest_is_made_in_spite_of_a_mistake)
{
    LogWitness log;
    files["Wrong"] = R"(<Shop rent="high"><Bord/><Sign name="Door" words="Push"/></Shop>)";
    Shop& shop = Instantiate<Shop>("Wrong");
    EXPECT_TRUE(shop.wasFilled);
    // As the outermost tag, Shop is the bare component and not the layout of that name, so rent
    // falls back to the 1 of the class, not to the 5 of the layout.
    EXPECT_EQ(shop.rent, 1);
    EXPECT_THROW(*shop.Shelves.front(), std::exception);
    EXPECT_NE(log.Said().find("Wrong.xml:1:19"), std::string::npos);

    EXPECT_THROW(Instantiate<FlowerShop>("Wrong"), std::runtime_error);
    EXPECT_THROW(Instantiate("Nowhere"), std::runtime_error);
    // The one child is the Shop made above; the two calls that threw left nothing behind.
    EXPECT_EQ(scene.Root().Children().size(), 1u);
}

TEST_F(LayoutTest, what_was_made_takes_on_another_look_and_keeps_what_code_has_shown)
{
    files["Row"] = R"(<Object>
        <Parameters look="later" tick="false" paint="white" at="0 0"/>
        <Look name="done" tick="true" paint="leaf" at="5 0"/>
        <Look name="later"/>
        <Sign name="Plate" words="" paint="{paint}" at="{at}"/>
        <Object name="Tick" active="{tick}"/>
    </Object>)";
    SceneObject& row = Instantiate("Row");
    Sign& plate = *row.Find("Plate")->Get<Sign>();
    plate.words = "7";
    const Color before = plate.paint;
    ApplyLook(row, "Row", "done");
    EXPECT_FALSE(plate.paint == before);
    EXPECT_EQ(plate.Position(), Vec2(5, 0));
    EXPECT_TRUE(row.Find("Tick")->IsActive());
    // The attribute words names no parameter, so a new look does not write it again.
    EXPECT_EQ(plate.words, "7");
    // This look is empty, so taking it on brings back the defaults of the parameters: white paint
    // and no tick.
    ApplyLook(row, "Row", "later");
    EXPECT_EQ(plate.paint, before);
    EXPECT_FALSE(row.Find("Tick")->IsActive());
}
