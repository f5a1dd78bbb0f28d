/*
 * Covers the helpers that call foreign code, log, carry messages, fill lists in the scene, wire
 * buttons and place rows. The list helpers take a first child or a separate sample as the model
 * and copy it until there are enough rows. Surplus rows are hidden and not destroyed, so a list
 * that shrinks keeps its objects.
 */
#include "game/framework/AnviloUtility.h"
#include "game/framework/events/GameEventMessage.h"
#include "game/ui/widgets/DelayButton.h"
#include "tests/game/framework/FrameworkTest.h"

using HelpersTest = FrameworkTest;

namespace {

class Row : public Component {
    FIELDS(Row, Component)
};

} // namespace

TEST_F(HelpersTest, what_others_gave_us_is_called_safely)
{
    int sum = 0;
    EXPECT_TRUE(AnviloUtility::InvokeSafely(ActionOf<int, int>([&](int a, int b) { sum = a + b; }), 1, 2));
    EXPECT_EQ(sum, 3);
    // An empty action counts as a success. Whatever is thrown gives false and a line in the log,
    // even if it is no exception.
    EXPECT_TRUE(AnviloUtility::InvokeSafely(Action()));
    EXPECT_FALSE(AnviloUtility::InvokeSafely([] { throw std::runtime_error("meant to be thrown"); }));
    EXPECT_FALSE(AnviloUtility::InvokeSafely([] { throw 1; }));
    EXPECT_EQ(log.Said(), "meant to be thrown\nsomething was thrown that is no exception\n");
}

TEST_F(HelpersTest, a_fatal_message_stops_whoever_says_it)
{
    // Fatal throws its message and does not log it, which is why the log below holds only the line
    // of Error.
    EXPECT_THROW(Log::Fatal("no {0}"), std::runtime_error);
    Log::Error("{0}-{1}", 1, 2);
    EXPECT_EQ(log.Said(), "1-2\n");
    LogWitness all(LogLevel::Debug);
    Log::Debug("quiet");
    EXPECT_EQ(all.Said(), "<color=#888888>quiet</color>\n");
    Log::SetLogHelper(nullptr);
    EXPECT_NO_THROW(Log::Fatal("nobody listens"));
}

TEST_F(HelpersTest, a_message_carries_its_arguments_once)
{
    GameEventMessage* message = GameEventMessage::Create({1, "two"});
    message->AddArgs(3.0);
    EXPECT_EQ(message->Items().size(), 3u);
    EXPECT_EQ(message->Items()[1].As<std::string>(), "two");
    ReferencePool::Release(message);
    EXPECT_TRUE(message->Items().empty());
}

TEST_F(HelpersTest, a_parent_shows_as_many_children_as_there_are_items)
{
    SceneObject& list = scene.Root().AddChild("List");
    // Without a first child there is no model to copy, so the call is refused.
    EXPECT_THROW(AnviloUtility::FillGameObjectWithFirstChild<Row>(list, 1, nullptr), std::invalid_argument);
    list.AddChild("Row").Add<Row>();

    std::string bound;
    // Adds the index to the place among the siblings. The two have to agree, so 0 + 0, 1 + 1 and 2
    // + 2 give 0 2 4.
    auto bind = [&](int i, Row& row) { bound += std::to_string(i + row.SiblingIndex()) + " "; };
    AnviloUtility::FillGameObjectWithFirstChild<Row>(list, 3, bind);
    EXPECT_EQ(bound, "0 2 4 ");
    AnviloUtility::FillGameObjectWithFirstChild<Row>(list, 1, nullptr);
    EXPECT_EQ(list.Children().size(), 3u);
    EXPECT_TRUE(list.Child(0).IsActive());
    EXPECT_FALSE(list.Child(1).IsActive());

    list.Child(2).SetName("RowLock");
    // A child with the given text in its name is left out, so RowLock stays hidden while the
    // second row is shown.
    AnviloUtility::SetChildActive(list, true, "Lock");
    EXPECT_TRUE(list.Child(1).IsActive());
    EXPECT_FALSE(list.Child(2).IsActive());
    AnviloUtility::DestroyAllChild(list);
    // One child remains, so the list still has a model it can be filled from.
    EXPECT_EQ(list.Children().size(), 1u);
}

TEST_F(HelpersTest, a_sample_may_stand_elsewhere)
{
    SceneObject& sample = scene.Root().AddChild("Sample");
    sample.Add<Row>();
    // The copies must not take over this scale, hence the 1 in each direction below.
    sample.SetScale(2);
    SceneObject& list = scene.Root().AddChild("List");
    AnviloUtility::AddChild<Row>(list, sample, 2, nullptr);
    AnviloUtility::AddChild<Row>(list, sample, 1, nullptr);
    ASSERT_EQ(list.Children().size(), 2u);
    EXPECT_EQ(list.Child(0).Scale(), Vec3(1, 1, 1));
    EXPECT_FALSE(list.Child(1).IsActive());
}

TEST_F(HelpersTest, a_long_list_fills_a_batch_each_frame)
{
    SceneObject& list = scene.Root().AddChild("List");
    for (int i = 0; i < 7; ++i)
        list.AddChild("Row").Add<Row>();
    std::vector<int> bound;
    bool isDone = false;
    AnviloUtility::FillGameObjectWithFirstChildByBatch<Row>(
        list.Child(0).GetOrAdd<Row>(), list, 5, 2, [&](int i, Row&) { bound.push_back(i); }, [&] { isDone = true; });
    // The batches are 0 and 1 at once, 2 and 3 in the next frame, and 4 in the one after. The
    // surplus rows 5 and 6 are not hidden until the end, so row 6 is still active in between.
    EXPECT_EQ(bound, (std::vector{0, 1}));
    Frame();
    EXPECT_EQ(bound.size(), 4u);
    EXPECT_TRUE(list.Child(6).IsActive());
    Frame();
    Frame();
    EXPECT_EQ(bound.size(), 5u);
    EXPECT_TRUE(isDone);
    EXPECT_FALSE(list.Child(5).IsActive());
    EXPECT_FALSE(list.Child(6).IsActive());
}

TEST_F(HelpersTest, a_button_of_our_own_answers_in_its_own_way)
{
    DelayButton& button = scene.Root().AddChild("Close").Add<DelayButton>();
    AnviloUtility::SetBtnEvent(button, [] { throw std::runtime_error("meant to be thrown"); });
    // What the handler throws ends up in the log and does not reach whoever clicked.
    EXPECT_NO_THROW(button.Clicked());
    EXPECT_EQ(log.Said(), "meant to be thrown\n");
}

TEST_F(HelpersTest, rows_lie_evenly_about_their_centre)
{
    EXPECT_EQ(AnviloUtility::GetAveragePosition({1, 2}, {1, 0}, 0), std::vector{Vec3(1, 2)});
    // Four places at a distance of 1 span 3, so the first lies 1.5 before the centre. A count of
    // 0, as above, gives the centre alone.
    EXPECT_EQ(AnviloUtility::GetAveragePosition({}, {1, 0}, 4),
              (std::vector{Vec3(-1.5f, 0), Vec3(-0.5f, 0), Vec3(0.5f, 0), Vec3(1.5f, 0)}));
    // Pictures of this atlas go by their bare name, while the name of another atlas is put around
    // the picture's.
    EXPECT_EQ(AnviloUtility::GetSpriteKey("Star", "TotalItemAtlas"), "Star");
    EXPECT_EQ(AnviloUtility::GetSpriteKey("Star", "Icons"), "Icons[Star]");
    // Whole days are counted from the first of January 1970 as day 0, so the last second of the
    // second day still gives 1.
    EXPECT_EQ(AnviloUtility::GetDay(DateTime(1970, 1, 2, 23, 59, 59)), 1);
}
