/*
 * Lets the neighbours of LocalDocumentStore play a league term against documents held in memory,
 * and checks how many they are and how well they score. The fixture sets the engine's clock by
 * hand and passes each neighbour a path, so the term has to be looked at before one of its groups
 * is. Players simulated with the game's own medal rule are then placed among the scores that were
 * written. A separate test needs no engine and checks that overlong names are cut when they are
 * read.
 */
#include "engine/core/Random.h"
#include "game/events/competitions/duel/PkGamePlayerData.h"
#include "game/events/competitions/league/MedalBonus.h"
#include "game/events/competitions/league/PersonRankData.h"
#include "game/events/competitions/league/PersonRankSeat.h"
#include "services/documents/LocalDocumentStore.h"
#include "tests/GameUnderTest.h"

#include <array>
#include <cmath>
#include <map>

namespace {

class DocumentsInMemory : public Documents {
public:
    // A path that was not written gives an empty result, which callers must tell apart from a
    // document without fields.
    Fields Read(const std::string& path) override
    {
        const auto found = documents.find(path);
        return found == documents.end() ? std::nullopt : Fields(found->second);
    }
    void Write(const std::string& path, const DocumentFields& fields) override { documents[path] = fields; }
    void Delete(const std::string& path) override { documents.erase(path); }

private:
    std::map<std::string, DocumentFields> documents;
};

struct Player {
    int levelsADay;
    float won;
    // Indexed by the numeric value of PersonRankLevel, so a further league needs a further number
    // here.
    std::array<double, 4> places; // after three days, in each league

    // The step carries the run of wins from level to level, and a loss sets it back to 0. With 8
    // levels a day, 24 levels are played in one unbroken run over the three days.
    int Score(Random& random) const
    {
        int score = 0, step = 0;
        for (int level = 0; level < levelsADay * 3; ++level) {
            const bool isWon = random.Chance(won);
            score += isWon ? MedalBonus::Of(step) : 0;
            step = isWon ? MedalBonus::After(step) : 0;
        }
        return score;
    }
};

class LeagueRivalsTest : public GameUnderTest {
protected:
    static constexpr int Term = 323;
    const DateTime begin{2026, 12, 11, 16}; // a Friday: the term has begun
    DocumentsInMemory world;

    // The clock is set first because the neighbours act on a path as of the present time.
    void Look(DateTime time, const std::string& path)
    {
        engine.clock.RunByHand(time);
        for (const auto& neighbour : LocalDocumentStore::Neighbours)
            neighbour.what(path, world);
    }

    std::vector<int> ScoresAfterThreeDays(int installation, PersonRankLevel league)
    {
        // Nothing may remain of the previous installation, or its rivals would be counted with the
        // new ones.
        world = {};
        world.Write("Rivals/Installation", {{"Number", installation}});
        const std::string group = PersonRankSeat{Term, 1, 1}.GroupPath(league);
        // The term is looked at when it begins and the group three days later, so the scores read
        // below have had time to grow.
        Look(begin, PersonRankSeat::TermPath(Term));
        Look(begin.AddDays(3), group);
        std::vector<int> scores;
        const DocumentFields rows = world.Read(group).value();
        for (const auto& [seat, row] : rows)
            scores.push_back(PersonRankData::Read(row.As<DocumentFields>()).Score);
        return scores;
    }
};

TEST(Rivals, with_names_without_end_do_not_hold_up_the_game)
{
    std::string accents = "e";
    // One letter with 100,000 accents still counts as one visible character, so a limit on
    // characters alone would let it through.
    for (int i = 0; i < 100'000; ++i)
        accents += "\u0301";
    for (const std::string& name : {accents, std::string(100'000, 'e')}) {
        const PersonRankData rival = PersonRankData::Read({{"Name", name}, {"SerialNum", name}});
        EXPECT_LT(rival.Name.size() + rival.SerialNum.size(), 1000u);
        EXPECT_LT(PkGamePlayerData::Read({{"PlayerName", name}}).PlayerName.size(), 1000u);
    }
    // The family is several code points joined into one character, and a cut in the middle would
    // break it.
    EXPECT_EQ(PkGamePlayerData::Read({{"PlayerName", "Žofie 👩‍👩‍👧‍👦"}}).PlayerName,
              "Žofie 👩‍👩‍👧‍👦");
}

TEST_F(LeagueRivalsTest, are_there_also_for_who_comes_when_a_group_is_full)
{
    const std::string seats = PersonRankSeat::TermPath(Term);
    Look(begin, seats);
    Look(begin.AddDays(1), seats);
    const int drawn = FieldOf(world.Read(seats).value(), ToText(PersonRankLevel::Bronze), 0);
    const PersonRankSeat next = PersonRankSeat::AtPosition(Term, drawn + 1);
    EXPECT_EQ(next.group, 2);
    // With fifty seats to a group, 62 drawn seats make the next position 63, which is group 2,
    // index 13.
    EXPECT_GT(next.index, 12);
}

TEST_F(LeagueRivalsTest, are_as_strong_as_each_league_wants_them)
{
    constexpr int Installations = 60;
    constexpr double Tolerance = 3;
    const Player players[] = {{8, 0.7f, {15, 27, 36, 41}}, {18, 0.78f, {2, 7, 13, 20}}, {35, 0.84f, {1, 1, 3, 5}}};
    // A fixed seed makes the run repeatable, but the draws are shared, so reordering the loops or
    // players changes the later scores.
    Random random(1);
    for (const PersonRankLevel league : AllOf<PersonRankLevel>()) {
        std::array<double, 3> places{};
        for (int installation = 1; installation <= Installations; ++installation) {
            const std::vector<int> others = ScoresAfterThreeDays(installation, league);
            for (size_t i = 0; i < places.size(); ++i) {
                const int score = players[i].Score(random);
                // Ties go to the rivals: a score of 9 among 12, 9 and 5 is place 3.
                places[i] += 1 + std::ranges::count_if(others, [score](int other) { return other >= score; });
            }
        }
        for (size_t i = 0; i < places.size(); ++i)
            EXPECT_NEAR(places[i] / Installations, players[i].places[static_cast<size_t>(league)], Tolerance)
                << ToText(league) << ", " << players[i].levelsADay << " levels a day";
    }
}

} // namespace
