#include "game/ui/widgets/LoopScrollView.h"
#include "engine/render/ScreenCanvas.h"
#include "engine/scene/Layout.h"
#include "tests/GameUnderTest.h"

#include <numeric>
#include <set>

namespace {

std::set<int> shown;
int bindings = 0;

class NumberCell : public LoopCell {
public:
    void UpdateContent(int item) override
    {
        shown.erase(number);
        shown.insert(number = item);
        ++bindings;
    }
    int number = -1;

    FIELDS(NumberCell, LoopCell)
};
COMPONENT(NumberCell)

class LoopScrollViewTest : public GameUnderTest {
protected:
    LoopScrollViewTest()
    {
        shown.clear();
        AddLayout("Numbers", R"(<LoopScrollView with="ScrollView" cellSize="100" size="800 1000">
            <Object name="Content" anchor="top" pivot="0.5 1" wide="0"/>
            <NumberCell name="cellPrefab" size="800 100"/></LoopScrollView>)");
        SceneObject& frame = Scene::Get().Root().AddChild("Screen");
        frame.Add<ScreenCanvas>();
        Wait(0.1f);
        list = Instantiate<LoopScrollView>("Numbers", &frame);
        std::vector<int> items(500);
        std::iota(items.begin(), items.end(), 0);
        list->UpdateData(std::move(items));
    }
    Ref<LoopScrollView> list;
};

} // namespace

TEST_F(LoopScrollViewTest, has_cells_for_what_is_in_its_window_only)
{
    EXPECT_EQ(shown.size(), 11u);
    list->JumpTo(250);
    EXPECT_EQ(shown.size(), 11u);
    EXPECT_TRUE(shown.contains(250) && shown.contains(246) && shown.contains(254));
    list->JumpTo(499, LoopScrollView::Alignment::Lower);
    EXPECT_TRUE(shown.contains(499));

    bindings = 0;
    list->UpdateSelection(499);
    EXPECT_EQ(bindings, 0) << "it is selected already";
}
