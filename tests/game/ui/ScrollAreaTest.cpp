/*
 * Checks a scrolling list that gives content just to the rows near its window, and that can move,
 * swap, add and remove rows while it does so. The fixture builds a frame of 800 by 1000 with a
 * ScrollArea in it; Open fills the list with numbered rows, and Scroll moves it by a number of
 * rows. The tests then compare strings: Spawned for which rows have content, Order for their
 * sequence and Misplaced for content that is off its place. As rows are 100 high and there is no
 * padding, expected positions follow from the index alone.
 */
#include "engine/render/ScreenCanvas.h"
#include "engine/scene/Layout.h"
#include "engine/text/Text.h"
#include "game/ui/FillList.h"
#include "tests/GameUnderTest.h"

#include <numeric>
#include <set>

namespace {

// A row whose content is a bare object named after the row's number. The number stays with the row
// as its ID, while place follows its index in the list, so a test can tell the two apart after a
// move.
class Row : public ScrollColumn {
public:
    Row(ScrollArea& area, int number) : ScrollColumn(area, std::to_string(number), 100) {}

    void Spawn(ActionOf<bool> callback) override
    {
        // Content is made just when there is none yet, and the callback learns which case it was.
        // A second Spawn without an Unspawn between them therefore adds no second object.
        bool isNew = !instance;
        if (isNew) {
            instance = scrollArea->scrollRect->GetContent().AddChild(id);
            Refresh();
        }
        callback(isNew);
    }
    void Unspawn() override
    {
        // The reference is not cleared by hand: Spawn and Spawned count on it to read as empty
        // once its object is destroyed.
        if (instance)
            instance->Destroy();
    }
    void Release() override { Unspawn(); }
    // Place is a copy taken at this moment. If the list moved a row and did not refresh it, the
    // row would go on showing its old place.
    void Refresh() override { place = Index(); }

    int place = 0; // that it shows
};

// Rows of 100 units, numbered from 0, seen through a window of 1000.
class ScrollAreaTest : public GameUnderTest {
protected:
    ScrollAreaTest()
    {
        frame = Scene::Get().Root().AddChild("Screen");
        frame->Add<ScreenCanvas>();
        Wait(0.1f);
        frame = frame->AddChild("Frame");
        frame->SetSize({800, 1000});
        list = Instantiate<ScrollArea>("ScrollArea", frame.Get());
        // The recycle width equals the height of a row. Without padding row 0 begins at the very
        // top, which Misplaced relies on.
        list->recycleWidth = 100;
        list->ContentPaddingTop = list->ContentPaddingBottom = 0;
    }

    void Open(int rows, int at)
    {
        for (int i = 0; i < rows; ++i)
            list->AddColumnLast(Make(i));
        // The start index is set before OnInit, and the rows are added before it too, so the list
        // opens right at that row.
        list->currentIndex = at;
        list->OnInit(*frame);
    }

    std::unique_ptr<ScrollColumn> Make(int number) { return std::make_unique<Row>(*list, number); }

    void Scroll(float rows) // downwards
    {
        // The normalized position is 1 at the top and 0 at the bottom, so going down subtracts.
        // 100 rows in a window of 1000 leave 9000 units to scroll, and 9 rows are 900 / 9000 =
        // 0.1. There must be more than 10 rows, or the divisor is zero. The frame of no length
        // lets the list react without any time passing.
        float position = list->scrollRect->NormalizedPosition().y;
        list->scrollRect->SetNormalizedPosition(
            {0, position - rows * 100 / (static_cast<float>(list->Count()) * 100 - 1000)});
        engine.Frame(0);
    }

    // The rows that have content: "23-37"
    std::string Spawned() const
    {
        // Just the two ends are reported, so a gap between them would not show. With no content at
        // all the result is "-".
        std::string first, last;
        for (const auto& column : list->Columns())
            if (column->Instance()) {
                first = first.empty() ? column->ID() : first;
                last = column->ID();
            }
        return first + "-" + last;
    }

    std::string Order() const
    {
        std::string order;
        for (const auto& column : list->Columns())
            order += column->ID() + " ";
        return order;
    }

    // Rows whose content does not stand where the list has them.
    std::string Misplaced() const
    {
        std::string wrong;
        for (int i = 0; i < list->Count(); ++i) {
            const ScrollColumn& column = *list->Columns()[static_cast<size_t>(i)];
            // The middle of row i, counted down from the top of the content: row 2 is at -250.
            float wanted = -100 * static_cast<float>(i) - 50;
            if (column.Instance() && std::abs(column.Instance()->LocalPosition().y - wanted) > 0.5f)
                wrong += column.ID() + " ";
        }
        return wrong;
    }

    Ref<SceneObject> frame;
    Ref<ScrollArea> list;
};

} // namespace

TEST_F(ScrollAreaTest, only_rows_near_the_window_have_content)
{
    Open(100, 30);
    // Fifteen rows have content, seven on either side of row 30. Scrolling by less than a row
    // leaves them as they are, and after ten rows in all both ends have moved by ten.
    EXPECT_EQ(Spawned(), "23-37");
    EXPECT_EQ(Misplaced(), "");
    EXPECT_EQ(list->Columns()[40]->Index(), 40);
    Scroll(0.9f);
    EXPECT_EQ(Spawned(), "23-37");
    Scroll(9.1f);
    EXPECT_EQ(Spawned(), "33-47");
    // This asks for far more than the way back to the top, and the list has to stop at row 0.
    Scroll(-100);
    EXPECT_EQ(Spawned().substr(0, 2), "0-");
    EXPECT_EQ(Misplaced(), "");

    list->OnReset();
    EXPECT_EQ(list->Count(), 0);
    EXPECT_TRUE(list->scrollRect->GetContent().Children().empty());
}

TEST_F(ScrollAreaTest, copies_the_row_of_its_layout_for_each_item)
{
    AddLayout("Prices",
              R"(<Object extends="ScrollArea" padding="0" size="800 1000"><Text size="800 100"/><Text/></Object>)");
    list = Instantiate<ScrollArea>("Prices", frame.Get());
    const auto fill = [this](int first) {
        std::vector<int> prices(100);
        std::iota(prices.begin(), prices.end(), first);
        FillList(*list, prices, [](Text& row, int price, int index) { row.SetFormat("{0}: {1}", index, price); });
    };
    const auto rows = [this] {
        std::vector<Text*> shown = list->Content().GetAllBelow<Text>();
        // Rows that are used again need not be in order among the children, so they are sorted by
        // height, the topmost first.
        std::sort(shown.begin(), shown.end(),
                  [](Text* a, Text* b) { return a->LocalPosition().y > b->LocalPosition().y; });
        return shown.front()->GetText() + " to " + shown.back()->GetText();
    };
    fill(500);
    EXPECT_EQ(rows(), "0: 500 to 12: 512");
    Scroll(30);
    EXPECT_EQ(rows(), "28: 528 to 42: 542");
    // Filling the list again must neither scroll it nor add objects: the rows in sight take new
    // texts, and the number of children stays the same.
    const size_t made = list->Content().Children().size();
    fill(700);
    EXPECT_EQ(rows(), "28: 728 to 42: 742") << "it stays where the player looks";
    EXPECT_EQ(Misplaced(), "");
    EXPECT_EQ(list->Content().Children().size(), made);
}

TEST_F(ScrollAreaTest, without_a_usual_height_all_rows_keep_their_content)
{
    // With no recycle width the list can't tell which rows to leave out, so all 30 keep content,
    // even far from the window.
    list->recycleWidth = -1;
    Open(30, 0);
    Scroll(10);
    EXPECT_EQ(Spawned(), "0-29");
}

TEST_F(ScrollAreaTest, rows_may_come_and_go_wherever_the_player_looks)
{
    Open(100, 0);
    Scroll(60);
    EXPECT_TRUE(list->RemoveColumnByID("64", true));
    // With row 64 gone, index 65 holds the row with ID 66. The rows below must have moved up by
    // 100 to close the gap.
    EXPECT_TRUE(list->Columns()[65]->Instance()); // in the middle of the window
    EXPECT_EQ(Misplaced(), "");

    // After the removal 99 rows are left, with indices 0 to 98, so 99 is refused in both calls.
    // Adding after 97 puts the new row at 98.
    EXPECT_FALSE(list->AddColumnAfter(99, Make(100), true));
    EXPECT_FALSE(list->RemoveColumnByIndex(99));
    EXPECT_TRUE(list->AddColumnAfter(97, Make(100), true));
    EXPECT_EQ(list->Columns()[98]->ID(), "100");
    Wait(0.3f);
    EXPECT_TRUE(list->scrollRect->WantsDrags({0, 1}));
}

TEST_F(ScrollAreaTest, a_row_passes_others_and_the_list_follows)
{
    Open(30, 20);
    bool isDone = false;
    list->DoPanelMove(20, 2, [&] { isDone = true; });
    // The player can't drag the list while a row is on its way; dragging is back once the move is
    // done.
    EXPECT_FALSE(list->scrollRect->WantsDrags({0, 1}));
    float seconds = 0;
    for (; !isDone && seconds < 10; seconds += FrameLength) {
        Wait(FrameLength);
        std::set<int> places;
        // In each frame the rows with content must show different places. Insert fails on a place
        // that was already seen, which names the row in the message. The cast holds because Make
        // creates nothing but Row.
        for (const ScrollArea::Column& row : list->Columns())
            EXPECT_TRUE(!row->Instance() || places.insert(static_cast<Row&>(*row).place).second) << row->ID();
    }
    // Half a second, and 0.15 for each of the 18 rows passed: 3.2 seconds.
    EXPECT_NEAR(seconds, 0.5f + 18 * 0.15f, 0.3f);
    EXPECT_EQ(Order().substr(0, 14), "0 1 20 2 3 4 5");
    EXPECT_EQ(list->Columns()[2]->Index(), 2);
    EXPECT_TRUE(list->Columns()[2]->Instance());
    EXPECT_EQ(Misplaced(), "");
    EXPECT_TRUE(list->scrollRect->WantsDrags({0, 1}));
}

TEST_F(ScrollAreaTest, a_move_that_is_interrupted_ends_as_it_should)
{
    Open(10, 0);
    int done = 0;
    list->DoPanelMove(1, 4, [&] { ++done; });
    Wait(1);
    // Switching the frame off must settle whatever is left of the move at once. The row stands at
    // its target, and the callback has run once, neither lost nor repeated.
    frame->SetActive(false);
    frame->SetActive(true);
    EXPECT_EQ(Order(), "0 2 3 4 1 5 6 7 8 9 ");
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(list->IsShowingAnim());
}

TEST_F(ScrollAreaTest, two_rows_change_places)
{
    Open(6, 0);
    list->ExchangeTwoColumn(1, 4, 0.2f, Ease::OutQuad);
    Wait(0.3f);
    EXPECT_EQ(Order(), "0 4 2 3 1 5 ");
    EXPECT_EQ(Misplaced(), "");
}

TEST_F(ScrollAreaTest, a_window_that_grows_is_filled)
{
    Open(100, 0);
    // A height of 3000 shows 30 rows, so index 29 is the last in sight. There is no wait before
    // the checks: the list has to fill up within the resize itself.
    frame->SetSize({900, 3000});
    EXPECT_TRUE(list->Columns()[29]->Instance());
    EXPECT_EQ(list->Content().Size().x, 900);
}

TEST_F(ScrollAreaTest, moves_that_lead_nowhere_are_answered_at_once)
{
    Open(5, 0);
    int done = 0;
    log.Said();
    list->DoPanelMove(3, 3, [&] { ++done; });
    EXPECT_NE(log.Said().find("Can not move to the same index"), std::string::npos);
    // Five rows have indices 0 to 4, so 5 is one too far. The callback runs for refused moves as
    // well, and at once, so a caller that waits for it is not left hanging.
    list->DoPanelMove(3, 5, [&] { ++done; });
    EXPECT_NE(log.Said().find("Target index out of range"), std::string::npos);
    EXPECT_EQ(done, 2);
}
