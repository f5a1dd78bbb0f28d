/*
 * Tests loading, releasing and instantiating of assets. Load makes a request whose callbacks write
 * their outcome into news; News waits for a given number of such pieces, hands them over and
 * clears the text for the next check. Callbacks come in later frames, so a request can still be
 * released or lose its parent before it is answered.
 */
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class ResourceTest : public GameUnderTest {
protected:
    ResourceTest() { Wait(0.1f); }

    static ResourceComponent& Resource() { return GameManager::Resource(); }

    AssetHandle Load(const std::string& name)
    {
        // The name is captured by value, because the callbacks run after Load has returned.
        return Resource().LoadAssetAsync<Sprite>(
            name, [=, this](Sprite) { news += "got " + name + "; "; },
            [=, this](LoadResourceStatus status, const std::string&) { news += name + " " + ToText(status) + "; "; });
    }

    // So many pieces, and whatever else comes with them.
    std::string News(int pieces = 1)
    {
        WaitUntil([&] { return std::count(news.begin(), news.end(), ';') >= pieces; });
        // The extra 0.1 seconds let a surplus callback arrive and spoil the comparison.
        Wait(0.1f);
        return std::exchange(news, {});
    }

    std::string news;
};

TEST_F(ResourceTest, each_request_has_a_handle_of_its_own)
{
    AssetHandle first = Load("Coin"), second = Load("Coin");
    EXPECT_FALSE(first == second);
    EXPECT_EQ(news, "") << "never within the call";
    Resource().Release(first);
    EXPECT_FALSE(first.IsValid());
    // The released request is answered too, with AssetRelease, while the second one for the same
    // asset goes on.
    EXPECT_EQ(News(2), "got Coin; Coin AssetRelease; ");
    Load("NoSuchSprite");
    EXPECT_EQ(News(), "NoSuchSprite AssetError; ");
}

TEST_F(ResourceTest, requests_beyond_what_runs_at_a_time_wait_and_can_be_taken_back)
{
    std::vector<AssetHandle> handles;
    for (int i = 0; i < 10; ++i)
        handles.push_back(Load("Coin"));
    Resource().Release(handles.back());
    std::string said = News(10);
    // Ten requests, one taken back, still ten answers.
    EXPECT_EQ(std::count(said.begin(), said.end(), ';'), 10);
    EXPECT_NE(said.find("AssetRelease"), said.npos);
}

TEST_F(ResourceTest, several_assets_come_together_or_not_at_all)
{
    auto load = [this](const std::vector<std::string>& names) {
        Resource().LoadAssetsAsync<Sprite>(
            names, [this](std::vector<Sprite> sprites) { news += std::to_string(sprites.size()) + " came; "; },
            [this](LoadResourceStatus status, const std::string&) { news += ToText(status) + "; "; });
        return News();
    };
    EXPECT_EQ(load({"Coin", "Star"}), "2 came; ");
    // Two of the names do not exist, yet one failure is reported and Coin is not handed over.
    EXPECT_EQ(load({"Coin", "NoSuchSprite", "NoneEither"}), "AssetError; ");
}

TEST_F(ResourceTest, an_instance_goes_with_its_handle_and_never_comes_to_a_parent_that_is_gone)
{
    SceneObject& parent = engine.scene.Root().AddChild("parent");
    AssetHandle handle;
    Ref<SceneObject> panel = Resource().InstantiateSync("Panel", &parent, handle);
    ASSERT_TRUE(panel);
    Resource().Release(handle);
    Wait(0.1f);
    EXPECT_FALSE(panel);

    // The turned parent shows that the 30 degrees are meant in the world: added to the parent's 10
    // they would give 40.
    parent.SetRotation(10);
    panel = Resource().InstantiateSync("Panel", {1, 2}, 30, &parent);
    EXPECT_EQ(panel->WorldPosition(), Vec3(1, 2));
    EXPECT_NEAR(panel->WorldRotation(), 30, 0.01f);

    Resource().InstantiateAsync(
        "Panel", &parent, [this](SceneObject&) { news += "came; "; },
        [this](LoadResourceStatus status, const std::string&) { news += ToText(status) + "; "; });
    parent.Destroy();
    EXPECT_EQ(News(), "AssetRelease; ");
}

TEST_F(ResourceTest, sounds_that_are_one_recording_are_one_file)
{
    auto sound = [this](const char* name) { return engine.assets.LoadData(AssetKind::Sound, name); };
    ASSERT_TRUE(sound("HelpBGM"));
    std::shared_ptr<const std::string> first = sound("HelpBGM");
    // Comparing shared pointers compares addresses, so both names must lead to the same data in
    // memory, not just to equal bytes.
    EXPECT_EQ(sound("Christmas_Bgm"), first);
}

} // namespace
