/*
 * Checks the store of saved values and the helpers that build on it: records kept as JSON, flags
 * with three states, failures by level, the user group and the guard of the cache. The fixture
 * keeps the store in memory, so each test begins without keys. Several tests write raw text with
 * SetString, to stand for a damaged or newer record, and read it back with GetModel. Writes pass
 * through a task queue once a GameManager runs.
 */
#include "game/framework/saves/PlayerPrefsPro.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "game/framework/GameManager.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/TotalItemData.h"
#include "game/framework/device/AnviloVersionAbCacheGuard.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/framework/saves/UserGroup.h"
#include "game/framework/saves/VectorConverter.h"
#include "game/framework/tasks/TaskComponent.h"
#include "tests/game/framework/FrameworkTest.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <unistd.h>

namespace {

// The starting values differ from those the tests write, so 3 eggs mean that the record was begun
// anew.
struct Nest {
    int eggs = 3;
    std::string bird = "wren";
    FIELDS(Nest, void, eggs, bird)
};

struct Basket {
    std::map<TotalItemType, int> items;
    FIELDS(Basket, void, items)
};

class PlayerPrefsProTest : public FrameworkTest {
protected:
    Preferences preferences{":memory:"};
};

} // namespace

TEST_F(PlayerPrefsProTest, what_is_written_last_counts_whatever_its_type)
{
    EXPECT_EQ(PlayerPrefsPro::GetInt("k", 7), 7);
    // The 7 of the line before was only an answer and was not stored, so another default comes
    // back here.
    EXPECT_EQ(PlayerPrefsPro::GetInt("k", 3), 3);
    PlayerPrefsPro::SetString("k", "x");
    EXPECT_EQ(PlayerPrefsPro::GetString("k"), "x");
    PlayerPrefsPro::SetInt("k", 5);
    EXPECT_EQ(PlayerPrefsPro::GetInt("k"), 5);
    // The float has to come back bit for bit, since it is compared without tolerance.
    PlayerPrefsPro::SetFloat("k", 0.1f);
    EXPECT_EQ(PlayerPrefsPro::GetFloat("k"), 0.1f);
    PlayerPrefsPro::DeleteKey("k");
    EXPECT_FALSE(PlayerPrefsPro::HasKey("k"));
    EXPECT_EQ(PlayerPrefsPro::FindString("k"), std::nullopt);
}

TEST_F(PlayerPrefsProTest, a_record_that_cannot_be_read_is_kept_and_begun_anew)
{
    // These count as nothing saved rather than as damage: the starting values are used and no
    // message is written.
    for (const char* nothing : {"", "null", "{}"}) {
        PlayerPrefsPro::SetString("nest", nothing);
        EXPECT_EQ(PlayerPrefsPro::GetModel<Nest>("nest").eggs, 3) << nothing;
    }
    PlayerPrefsPro::SetModel("nest", Nest{5, "owl"});
    EXPECT_EQ(PlayerPrefsPro::GetModel<Nest>("nest").bird, "owl");
    EXPECT_EQ(log.Said(), "");

    // The first text breaks off, the second is whole but has a list where a string belongs. Both
    // give 9 eggs, yet 3 come back: nothing is taken from a record that fails halfway. The raw
    // text is kept under a second key.
    for (const char* damaged : {R"({"eggs":9,"bird":)", R"({"eggs":9,"bird":[1]})"}) {
        PlayerPrefsPro::SetString("nest", damaged);
        EXPECT_EQ(PlayerPrefsPro::GetModel<Nest>("nest").eggs, 3);
        EXPECT_EQ(PlayerPrefsPro::GetString("nest.Damaged"), damaged);
        EXPECT_NE(log.Said(), "");
    }
}

TEST_F(PlayerPrefsProTest, a_record_of_a_newer_version_keeps_what_this_one_knows)
{
    // GardenSeed is no name this version knows. Only that entry is dropped; the coins and stars
    // beside it must survive.
    PlayerPrefsPro::SetString("basket", R"({"items":{"Coin":5000,"GardenSeed":3,"Star":2}})");
    const std::map<TotalItemType, int> known{{TotalItemType::Coin, 5000}, {TotalItemType::Star, 2}};
    EXPECT_EQ(PlayerPrefsPro::GetModel<Basket>("basket").items, known);
    log.Said();
}

TEST_F(PlayerPrefsProTest, writes_of_many_frames_are_stored_together)
{
    SceneObject& root = scene.Root().AddChild("Game");
    // The tree is put together while inactive, so that GameManager does not start before the
    // TaskComponent is in place below it.
    root.SetActive(false);
    root.Add<GameManager>();
    root.AddChild("Task").Add<TaskComponent>();
    root.SetActive(true);
    SerializeTaskQueue& queue = GameFrameworkEntry::GetModule<TaskManager>().serializeTaskQueue;
    for (int i = 0; i < 10; ++i)
        PlayerPrefsPro::SetInt("k", i);
    // Ten writes leave a single task to store them, not one each.
    EXPECT_EQ(queue.Count(), 1);

    GameManager::Task().AddExecutionByFrame("nest", [] { PlayerPrefsPro::SetModel("nest", Nest()); });
    // The record is still waiting for a later frame. Saving at once has to run such tasks first,
    // or nest would be missing next to the values that changed with it.
    PlayerPrefsPro::SaveImmediate();
    EXPECT_TRUE(PlayerPrefsPro::HasKey("nest")) << "what changed together is saved together";
    EXPECT_EQ(queue.Count(), 0);
    GameManager::Task().AddExecutionByFrame("nest", [] { PlayerPrefsPro::SetModel("nest", Nest()); });
    // Nothing may stay in the queue here, or a late write could bring back a value after
    // everything was deleted.
    PlayerPrefsPro::DeleteAll();
    EXPECT_EQ(queue.Count(), 0);
    EXPECT_FALSE(PlayerPrefsPro::HasKey("k"));
}

TEST_F(PlayerPrefsProTest, a_flag_may_be_undecided)
{
    int changes = 0;
    bool usual = true;
    // The first function answers while the flag is undecided, the second is told of changes. Value
    // gives the decision itself, which may be missing, and Effective always gives a plain yes or
    // no.
    TriRef& flag = PlayerPrefsPro::Tri(
        "flag", [&] { return usual; }, [&] { ++changes; });
    EXPECT_EQ(flag.Value(), std::nullopt);
    EXPECT_TRUE(flag.Effective());
    usual = false;
    // The fallback was asked once and is remembered; a new answer counts only after
    // RefreshFallback.
    EXPECT_TRUE(flag.Effective());
    flag.RefreshFallback();
    EXPECT_FALSE(flag.Effective());

    flag.SetValue(true);
    // Setting the same value again is no change and is not told.
    flag.SetValue(true);
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(flag.Effective());
    // A stored 2 means no. SetInt goes past the flag, which therefore has to be reloaded to see
    // it.
    PlayerPrefsPro::SetInt("flag", 2);
    PlayerPrefsPro::Reload("flag");
    EXPECT_EQ(flag.Value(), false);
    // Undecided is stored as no key at all.
    flag.SetValue(std::nullopt);
    EXPECT_FALSE(PlayerPrefsPro::HasKey("flag"));
    // One key has one flag object, so a reference to it can be kept.
    EXPECT_EQ(&PlayerPrefsPro::Tri("flag"), &flag);
}

TEST_F(PlayerPrefsProTest, failures_count_for_the_level_that_was_lost)
{
    Registration level = PlayerSettings::NowLevel.Answer([] { return 7; });
    // 0 stands for the level being played, here 7, so this failure is counted for level 7.
    LevelFirstWinUtil::RecordFail(0);
    LevelFirstWinUtil::RecordFail(8);
    Registration calendar = LevelFirstWinUtil::IsCalendarPlaying.Answer([] { return true; });
    // Failures during the calendar are not counted, and the counter of level 7 stays at 1.
    LevelFirstWinUtil::RecordFail(7);
    EXPECT_EQ(PlayerPrefsPro::GetInt("PlayerData.LevelFailTime7"), 1);
    EXPECT_FALSE(LevelFirstWinUtil::IsFirstWin(8));
    EXPECT_TRUE(LevelFirstWinUtil::IsFirstWin(9));
    EXPECT_TRUE(LevelFirstWinUtil::IsFirstWin(0));
}

TEST_F(PlayerPrefsProTest, an_install_keeps_its_group)
{
    const std::string group = UserGroup::EnsureInitialized();
    EXPECT_EQ(PlayerPrefsPro::GetString("userGroup"), group);
    // Seven characters are "user" and three more. The group is chosen once and then read from the
    // store.
    EXPECT_TRUE(group == "adLoadShow" || (group.starts_with("user") && group.size() == 7)) << group;
    PlayerPrefsPro::SetString("userGroup", "adLoadShow");
    EXPECT_TRUE(UserGroup::IsAdLoadShow());
}

TEST_F(PlayerPrefsProTest, another_engine_begins_with_an_empty_cache)
{
    LogWitness warnings(LogLevel::Fatal);
    Device device;
    device.facts.engineVersion = "2";
    // The process number keeps test runs at the same time out of each other's folder.
    device.cacheFolder =
        (std::filesystem::temp_directory_path() / ("plinket-cache-" + std::to_string(getpid()))).string();
    std::filesystem::remove_all(device.cacheFolder);
    // Without a folder nothing is cleared and the version is not noted either, so the change is
    // still found once there is a cache.
    EXPECT_FALSE(AnviloVersionAbCacheGuard::CheckAndClearAbCacheIfAnviloVersionChanged()); // there is no such folder
    EXPECT_FALSE(PlayerPrefsPro::HasKey("LastAnviloVersion"));

    std::filesystem::create_directories(device.cacheFolder + "/bundles");
    std::ofstream(device.cacheFolder + "/bundles/old.zip") << "old";
    EXPECT_TRUE(AnviloVersionAbCacheGuard::CheckAndClearAbCacheIfAnviloVersionChanged());
    EXPECT_TRUE(std::filesystem::is_empty(device.cacheFolder));
    // The call before noted the version, so the same engine does not clear the cache twice. The
    // folder itself stays, only its contents went.
    EXPECT_FALSE(AnviloVersionAbCacheGuard::CheckAndClearAbCacheIfAnviloVersionChanged());
    std::filesystem::remove_all(device.cacheFolder);
}

TEST(VectorConverterTest, coordinates_stand_by_name)
{
    EXPECT_EQ(VectorConverter::WriteJson(Vec3(3, 4.5f, -1)), R"({"x":3.0,"y":4.5,"z":-1.0})");
    Vec2 place;
    // The order of the names does not matter, and whole numbers are read too. Text of another
    // shape is refused and leaves place as it was.
    EXPECT_TRUE(VectorConverter::ReadJson(place, R"({"y": 4, "x": 3})"));
    EXPECT_FALSE(VectorConverter::ReadJson(place, R"("1 2")"));
    EXPECT_EQ(place, Vec2(3, 4));
}
