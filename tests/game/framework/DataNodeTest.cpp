/*
 * Checks a tree of named values that is addressed by paths. The component in the scene and the
 * manager module work on the same tree, so what a test sets through the one it can find through
 * the other.
 */
#include "game/framework/DataNodeComponent.h"
#include "tests/game/framework/FrameworkTest.h"

namespace {

class DataNodeTest : public FrameworkTest {
protected:
    DataNodeComponent& data = scene.Root().AddChild("DataNode").Add<DataNodeComponent>();
    DataNodeManager& manager = GameFrameworkEntry::GetModule<DataNodeManager>();
};

} // namespace

TEST_F(DataNodeTest, keeps_values_by_path)
{
    EXPECT_EQ(data.GetData("NowLevel", 5), 5);
    data.SetData("NowLevel", 12);
    data.SetData("NowLevel", 13);
    EXPECT_EQ(data.GetData("NowLevel", 5), 13);
    data.SetData("NowLevel", "thirteen");
    EXPECT_EQ(data.GetData("NowLevel", std::string()), "thirteen");
    data.SetData("A.B", true);
    EXPECT_TRUE(data.HasData("A"));
    // Dot, slash and backslash separate names alike and empty names are skipped, so the four
    // spellings reach one node.
    for (const char* path : {"A/B", "A\\B", "A..B", ".A.B."})
        EXPECT_TRUE(data.GetData(path, false)) << path;
    EXPECT_EQ(manager.Root().ChildCount(), 2);
}

TEST_F(DataNodeTest, removes_a_node_with_all_below_it)
{
    data.SetData("A.B", 1);
    DataNode* a = manager.GetNode("A");
    EXPECT_EQ(manager.GetNode("B", a)->FullName(), "A.B");
    // A path that leads nowhere must not take its existing parent A with it.
    data.RemoveNode("A.C");
    data.RemoveNode("");
    EXPECT_TRUE(data.HasData("A.B"));
    data.RemoveNode("A");
    EXPECT_FALSE(data.HasData("A.B"));
    // This call goes down a single level, so a name with a separator in it is refused.
    EXPECT_THROW(manager.Root().GetOrAddChild("A.B"), std::invalid_argument);
}
