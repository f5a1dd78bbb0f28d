#include "engine/scene/Layout.h"
#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"

#include <gtest/gtest.h>
#include <map>

namespace {

class Sign : public Component {
public:
    std::string words;
    Color paint;
    FIELDS(Sign, Component, words, paint)
};
COMPONENT(Sign)

class Shop : public Component {
public:
    Ref<Sign> Door;
    Ref<SceneObject> Missing;
    std::vector<Ref<Sign>> Shelves;
    int rent = 1;
    bool wasFilled = false;

protected:
    void WhenCreated() override { wasFilled = Door && Door->words == "Push"; }
    FIELDS(Shop, Component, Door, Missing, Shelves, rent)
};
COMPONENT(Shop)

class FlowerShop : public Shop {
    FIELDS(FlowerShop, Shop)
};
COMPONENT(FlowerShop)

class LayoutTest : public testing::Test {
protected:
    LayoutTest()
    {
        SetLayoutSource([this](std::string_view name) -> std::optional<std::string> {
            auto found = files.find(name);
            return found == files.end() ? std::nullopt : std::optional(found->second);
        });
    }
    ~LayoutTest() override { SetLayoutSource(nullptr); }

    Clock clock;
    Scene scene;
    std::map<std::string, std::string, std::less<>> files{
        {"Board", R"(<Sign words="{text}" paint="{colour}" size="100 40">
                        <Parameters text="" colour="white" note="" look="red"/>
                        <Look name="red" colour="ember"/>
                        <Look name="green" colour="leaf"/>
                        <Object name="Note" if="{note}"/>
                     </Sign>)"},
        {"Shop", R"(<Shop rent="5">
                        <Parameters door="Push"/>
                        <Object name="Wall" stretch="10"><Slot/></Object>
                        <Board name="Door" text="{door}" at="0 20"/>
                    </Shop>)"},
        {"FlowerShop", R"(<FlowerShop extends="Shop" rent="7" size="300 200">
                              <Object name="Shelves"><Board text="a" note="1"/><Board text="b" look="green"/></Object>
                              <Change name="Door" at="0 30" anchor="top-left"/>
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
    EXPECT_EQ(shop.Find("Wall")->Size(), (Vec2{280, 180}));
    EXPECT_EQ(shop.Door->LocalPosition(), Vec3(-150, 130));
    EXPECT_EQ(shop.Shelves[0]->Parent()->Parent(), shop.Find("Wall"));
}

TEST_F(LayoutTest, mistakes_are_named_with_their_place)
{
    const std::pair<std::string, std::string> cases[] = {
        {"<Shop>\n  <Bord/>\n</Shop>", "Wrong.xml:2:3: there is no widget and no component Bord"},
        {"<Shop>\n  <Board wrds=\"x\"/>\n</Shop>", "Wrong.xml:2:3: Board has no attribute wrds; did you mean words?"},
        {"<Shop rent=\"high\"/>", "Wrong.xml:1:1: \"high\" does not fit rent of Shop\n"},
        {"<Shop><Board look=\"blue\"/></Shop>", "Board.xml:1:1: there is no look \"blue\"\n"},
        {"<Shop at=\"left\"/>", "Wrong.xml:1:1: \"left\" is no at\n"},
        {"<Shop>\n<Sign></Shop>", "Wrong.xml:2: Start-end tags mismatch\n"},
        {"<Shop extends=\"Wrong\"/>", "Wrong.xml uses itself\n"},
    };
    for (const auto& [text, complaint] : cases) {
        files["Wrong"] = text;
        ForgetLayouts();
        EXPECT_TRUE(CheckLayout("Wrong").starts_with(complaint)) << CheckLayout("Wrong");
    }
}
