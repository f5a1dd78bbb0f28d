/*
 * Runs a store of documents kept in a database file through transactions, fetches and listening,
 * under a clock that a test moves by hand. A test first asks for something with Draw, Set or
 * Fetch, then calls Step, and only then looks at the strings that the callbacks fill. Successive
 * draws add to one string, so "12" means that the first got 1 and the second 2.
 */
#include "engine/core/Clock.h"
#include "engine/core/PassingFolder.h"
#include "services/Replies.h"
#include "services/documents/LocalDocumentStore.h"
#include "services/network/Network.h"
#include "tests/LogWitness.h"

#include <fstream>
#include <gtest/gtest.h>

namespace {

class DocumentStoreTest : public testing::Test {
protected:
    // Noon is where the first 12 of the snail comes from.
    DocumentStoreTest() { clock.RunByHand({2026, 12, 18, 12}); }

    // The clock moves first, so that the store and the replies are updated at the new time.
    void Step(float seconds = 0.1f)
    {
        clock.BeginFrame(seconds);
        store.Update();
        replies.Update();
    }

    // Draws the next number, and writes who has it into a document of its own: "7" once it is known.
    static void Draw(DocumentStore& store, const std::string& who, std::string& drawn)
    {
        // Shared, as the transaction sets the number and the later callback reads it, when Draw
        // has long returned.
        const auto number = std::make_shared<int>(0);
        store.Transact(
            [=](Documents& documents) {
                // Without a counter document the count is taken as 0, so the first to draw gets 1.
                const Documents::Fields counter = documents.Read("League/1");
                *number = FieldOf(counter.value_or(DocumentFields()), "count", 0) + 1;
                documents.Merge("League/1", {{"count", *number}});
                documents.Write("League/1/Seats/" + std::to_string(*number), {{"name", who}});
            },
            [=, &drawn](bool isWell) { drawn += isWell ? std::to_string(*number) : "none"; });
    }

    std::string NameAt(const std::string& seat) // "" when nobody has it
    {
        std::string name;
        store.Fetch("League/1/Seats/" + seat,
                    [&](bool, const auto& found) { name = found ? FieldOf<std::string>(*found, "name") : ""; });
        // Has to come before the return, as the callback fills the local name.
        Step();
        return name;
    }

    LogWitness log;
    // Stands before the store, whose path is made from it, and so also outlives it.
    const PassingFolder folder;
    Clock clock;
    Network network;
    Replies replies;
    LocalDocumentStore store{folder.path + "/documents.db"};
};

TEST_F(DocumentStoreTest, a_file_that_takes_nothing_more_is_replaced_by_one_that_holds_the_same)
{
    const std::string path = folder.path + "/damaged.db";
    std::string drawn;
    // The first round creates the file and draws 1; the second draws 2 only if the count outlived
    // the damage.
    for (const bool isDamaged : {false, true}) {
        if (isDamaged)
            std::fstream(path, std::ios::in | std::ios::out | std::ios::binary).seekp(18).put('\x7'); // who may write
        LocalDocumentStore kept(path);
        Draw(kept, "Amara", drawn);
        Step();
    }
    EXPECT_EQ(drawn, "12");
    EXPECT_NE(log.Said().find("is damaged"), std::string::npos);
}

TEST_F(DocumentStoreTest, opens_while_another_game_writes)
{
    Database another(folder.path + "/documents.db", {});
    // Takes the write lock at once, so the store below opens while it is held.
    another.Run("BEGIN IMMEDIATE");
    LocalDocumentStore opened(folder.path + "/documents.db");
    another.Run("COMMIT");
    std::string drawn;
    Draw(opened, "Amara", drawn);
    Step();
    EXPECT_EQ(drawn, "1");
}

TEST_F(DocumentStoreTest, two_who_draw_at_once_get_different_numbers)
{
    LocalDocumentStore another(folder.path + "/documents.db"); // a second game on the same machine
    std::string amara, kofi;
    // Both ask before the step; had both read the same count, the result would be "11".
    Draw(store, "Amara", amara);
    Draw(another, "Kofi", kofi);
    Step();
    EXPECT_EQ(amara + kofi, "12");
    EXPECT_EQ(NameAt("1") + NameAt("2"), "AmaraKofi");
}

TEST_F(DocumentStoreTest, all_or_nothing_is_written)
{
    std::string drawn;
    store.Set("League/1", {{"count", "many"}}, nullptr);
    Draw(store, "Amara", drawn);
    Step();
    EXPECT_EQ(drawn, "none") << "a text is no number, and not 0 either";
    store.Set("League/1", {{"count", 4}}, nullptr);
    // Throws after the merge: were the 5 kept, the next draw would give 6, not 5.
    store.Transact(
        [](Documents& documents) {
            documents.Merge("League/1", {{"count", 5}});
            throw std::runtime_error("the lights went out");
        },
        nullptr);
    Draw(store, "Amara", drawn = "");
    Step();
    EXPECT_EQ(drawn, "5");
    log.Said();
}

// A game that is killed before an answer is due has changed nothing; one that is killed before it reads the answer has.
TEST_F(DocumentStoreTest, silence_and_failure_change_nothing)
{
    std::string drawn;
    // Silence adds nothing to the string and failure adds "none", hence a single "none" after two
    // draws.
    for (const auto mood : {Replies::Mood::Silent, Replies::Mood::Fails}) {
        replies.SetMood("documents", mood);
        Draw(store, "Amara", drawn);
        Step();
    }
    EXPECT_EQ(drawn, "none");
    // Without an answer NameAt would return "" too, and prove nothing.
    replies.SetMood("documents", Replies::Mood::Well);
    EXPECT_EQ(NameAt("1"), "");
}

TEST_F(DocumentStoreTest, the_world_is_as_of_now_whenever_somebody_looks)
{
    const Registration snail =
        LocalDocumentStore::Neighbours.Add(0, "Snail", [](const std::string& path, Documents& world) {
            if (path == "Race/Snail")
                world.Write(path, {{"metres", DateTime::Now().Hour()}});
        });
    std::string heard;
    const auto listening = store.Listen("Race/Snail", [&](const Documents::Fields& fields) {
        heard += std::to_string(FieldOf(fields.value(), "metres", 0)) + " ";
    });
    // Three seconds within the same hour, which may be heard only once.
    for (int i = 0; i < 30; ++i)
        Step();
    clock.Advance(TimeSpan::Hours(3)); // as if nobody had played
    // 1.1 seconds, just over the one allowed.
    for (int i = 0; i < 11; ++i)
        Step();
    EXPECT_EQ(heard, "12 15 ") << "only what is new, within a second";
}

} // namespace
