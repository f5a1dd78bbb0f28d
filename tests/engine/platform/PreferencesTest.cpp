/*
 * Checks that saved preferences survive damaged files, full disks and a second process-like user
 * of the same file. The tests write through one short-lived Preferences, harm the database or its
 * surroundings, and read through a new one, so that what they see comes from the disk. A copy kept
 * beside the database serves when it is damaged, and Flush tells whether the values have got out.
 * The log shows which way was taken.
 */
#include "engine/device/Preferences.h"
#include "engine/device/PreferencesFile.h"
#include "tests/FullDisk.h"
#include "tests/LogWitness.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sqlite3.h>
#include <thread>
#include <unistd.h>

namespace {

class PreferencesTest : public testing::Test {
protected:
    // The members declared below are initialised before this body runs, so the folder's name is
    // ready.
    PreferencesTest() { std::filesystem::create_directories(folder); }
    ~PreferencesTest() override { std::filesystem::remove_all(folder); }

    // The temporary object is closed at the end of the statement, and by then the value has to be
    // in the file.
    void Save(const char* level) { Preferences(file).Set("Level", level); }
    std::optional<std::string> Saved() { return Preferences(file).GetText("Level"); }
    void MakeUseless() // it can be read, but takes nothing more
    {
        sqlite3* database = nullptr;
        sqlite3_open(file.c_str(), &database);
        sqlite3_exec(database, "ALTER TABLE preferences ADD COLUMN more", nullptr, nullptr, nullptr);
        sqlite3_close(database);
    }
    // SQLite still reads a database whose write version is too new for it, but refuses to change
    // it. The log file beside it could bring back the old header and hide the new byte.
    void ForbidWriting() // by the byte that tells which versions may
    {
        std::filesystem::remove(file + "-wal"); // which holds it as well
        std::fstream(file, std::ios::in | std::ios::out | std::ios::binary).seekp(18).put('\x7');
    }

    // The process id keeps test runs that go on at the same time out of each other's folders.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("preferences-test-" + std::to_string(getpid()));
    const std::string file = folder / "preferences.db";
    LogWitness log;
};

} // namespace

TEST_F(PreferencesTest, a_damaged_file_is_kept_aside_and_the_days_copy_serves)
{
    std::ofstream(file) << "This is no database, however long one looks at it.";
    EXPECT_EQ(Saved(), std::nullopt);
    EXPECT_NE(log.Said().find("preferences.db.damaged"), std::string::npos);
    // All 50 bytes of the text are still there: the file was moved aside, not overwritten.
    EXPECT_EQ(std::filesystem::file_size(file + ".damaged"), 50);
    Save("7");
    EXPECT_EQ(Saved(), "7");
    // Reading the log empties it, so this covers only the save and load after the damage.
    EXPECT_EQ(log.Said(), "");

    Save("8");
    // Cuts the database off in the middle. The log file has to go too, as it could still hold the
    // lost pages. The copy was made before the 8, so the 7 comes back.
    std::filesystem::resize_file(file, 5000);
    std::filesystem::remove(file + "-wal");
    EXPECT_EQ(Saved(), "7");
    EXPECT_NE(log.Said().find("is damaged"), std::string::npos);

    std::filesystem::resize_file(file, 0);
    std::filesystem::remove(file + "-wal");
    EXPECT_EQ(Saved(), "7") << "an empty file is damaged as well";
    EXPECT_NE(log.Said().find("is damaged"), std::string::npos);
}

TEST_F(PreferencesTest, what_was_deleted_stays_so)
{
    Save("7");
    Preferences(file).Set("Coins", "100"); // the copy serves when nothing is left
    Preferences(file).Delete("Level");
    EXPECT_EQ(Saved(), std::nullopt);
}

TEST_F(PreferencesTest, a_copy_serves_that_is_newer_than_what_a_dying_phone_has_written)
{
    Save("7");
    const std::filesystem::path written = folder / "written";
    // Set aside before the 8 is saved and put back later: a readable database that is older than
    // the copy.
    std::filesystem::copy(file, written);
    Save("8");
    Preferences(file).KeepCopy();
    std::filesystem::rename(written, file);
    std::filesystem::remove(file + "-wal");
    EXPECT_EQ(Saved(), "8");
    EXPECT_NE(log.Said().find("is damaged"), std::string::npos);
    Save("9");
    EXPECT_EQ(Saved(), "9");
}

TEST_F(PreferencesTest, a_file_that_can_be_read_but_takes_nothing_more_is_replaced)
{
    Save("7");
    // The second round spoils the file that replaced the first one, so the replacement has to be a
    // full database too.
    for (const int coins : {100, 200}) {
        coins == 100 ? MakeUseless() : ForbidWriting();
        {
            Preferences preferences(file);
            preferences.Set("Coins", coins);
            // The value that the old file refused must already be in the new one when Flush
            // returns true.
            EXPECT_TRUE(preferences.Flush());
            EXPECT_NE(log.Said().find("is damaged"), std::string::npos);
            preferences.Set("Stars", coins + 1);
        }
        EXPECT_EQ(Saved(), "7");
        EXPECT_EQ(Preferences(file).GetInt("Stars"), coins + 1) << "what follows goes into the new one";
        EXPECT_EQ(Preferences(file).GetInt("Coins"), coins);
    }
}

TEST_F(PreferencesTest, a_file_for_which_there_is_no_room_is_replaced_by_a_whole_one_later)
{
    constexpr rlim_t RoomForTheTableOnly = 20'000;
    // 60,000 characters against room for 20,000 bytes: a new file can be begun but not finished,
    // and such a half file must not take the old one's place.
    const std::string home(3 * RoomForTheTableOnly, 'h');
    Preferences(file).Set("Home", home);
    MakeUseless();
    {
        // Held in an optional so that the limit can be lifted while the preferences are still
        // open.
        std::optional<FullDisk> disk(std::in_place, RoomForTheTableOnly);
        Preferences preferences(file);
        preferences.Set("Level", "8");
        EXPECT_FALSE(preferences.Flush());
        disk.reset();
        // The 8 was kept in memory after the failure and goes out with this second try.
        EXPECT_TRUE(preferences.Flush());
        preferences.KeepCopy();
        log.Said();
    }
    EXPECT_EQ(Saved(), "8");
    // Compared outside the macro, so that a failure does not print both long texts.
    EXPECT_TRUE(Preferences(file).GetText("Home") == home);
}

TEST_F(PreferencesTest, a_file_that_takes_nothing_more_stays_until_there_is_room_for_another)
{
    Save("7");
    ForbidWriting();
    {
        // Declared before the preferences and so destroyed after them: their closing finds no room
        // either.
        const FullDisk disk;
        Preferences preferences(file);
        preferences.Set("Level", "8");
        EXPECT_FALSE(preferences.Flush());
    }
    EXPECT_EQ(Saved(), "7");
}

TEST_F(PreferencesTest, a_full_disk_costs_nothing_that_was_saved_and_is_tried_again)
{
    Save("7");
    EXPECT_GT(std::filesystem::file_size(file + "-wal"), 0) << "what is saved next has its place already";
    {
        std::optional<FullDisk> disk(std::in_place);
        Preferences preferences(file);
        // Loading has to work without any room on the disk.
        EXPECT_EQ(preferences.GetText("Level"), "7");
        preferences.Set("Level", "8");
        EXPECT_FALSE(preferences.Flush());
        EXPECT_NE(log.Said().find("could not be saved"), std::string::npos);
        disk.reset();
        EXPECT_TRUE(preferences.Flush());
    }
    EXPECT_EQ(Saved(), "8");
}

TEST_F(PreferencesTest, a_second_game_leaves_the_saves_of_the_first_alone)
{
    Save("7");
    {
        Preferences first(file);
        // Waits just 10 ms for the file that the first one holds, then gives up.
        Preferences second(file, std::chrono::milliseconds(10));
        EXPECT_TRUE(second.AreOutOfReach());
        EXPECT_NE(log.Said().find("Nothing can be loaded or saved"), std::string::npos);
    }
    EXPECT_EQ(Saved(), "7");
    // A file in use must not be taken for a damaged one, or the first game would lose it.
    EXPECT_FALSE(std::filesystem::exists(file + ".damaged"));
}

TEST_F(PreferencesTest, a_quick_restart_waits_for_the_game_that_is_closing)
{
    Save("7");
    PreferencesFile::Values values;
    // Holds the file as a game does that has not quite closed yet. The values are declared before
    // it and outlive it.
    auto closing = std::make_unique<PreferencesFile>(file, values, std::chrono::seconds(0));
    std::thread end([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        closing.reset();
    });
    // Starts while the file is still held for about 50 ms, so the usual waiting time must be
    // longer than that.
    EXPECT_EQ(Saved(), "7");
    // The thread uses a local variable by reference and must be finished before that goes.
    end.join();
}
