// The others in duels. Whoever draws a number meets one of them, who plays level after level at their own pace until
// the time is up. They know nothing of the player.

#include "engine/core/Format.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkPairing.h"
#include "game/events/competitions/duel/PkStage.h"
#include "game/events/competitions/rivals/Rival.h"
#include "services/documents/LocalDocumentStore.h"

#include <array>
#include <cstdio>

namespace {

constexpr const char* Total = "PlayerTotalNum";

// How they play at a stage.
struct Play {
    float fastest; // seconds for a level
    float slowest;
    float skill; // of levels won at the first try
};
constexpr std::array<Play, PkStage::Last> Plays{
    {{170, 290, 0.60f}, {150, 250, 0.66f}, {130, 220, 0.72f}, {110, 190, 0.78f}}};

int GlovesAfter(Random luck, const Play& play, double seconds)
{
    constexpr float Spread = 0.08f, Learned = 0.08f; // more at each try
    const float skill = play.skill + luck.Range(-Spread, Spread);
    int gloves = 0, losses = 0;
    for (double time = luck.Range(play.fastest, play.slowest); time <= seconds;
         time += luck.Range(play.fastest, play.slowest)) {
        const bool isWon = luck.Chance(skill + Learned * static_cast<float>(losses));
        gloves += isWon ? PkStage::Gloves(losses) : 0;
        losses = isWon ? 0 : losses + 1;
    }
    return gloves;
}

class Group {
public:
    Group(Documents& documents, std::string path, int stage)
        : documents(documents), path(std::move(path)), stage(stage), installation(Rival::Installation(documents))
    {
    }

    // Somebody is about to draw a number: a rival takes the place that is left over from the last time, and sometimes
    // waits already.
    void MakeReady()
    {
        int drawn = FieldOf(documents.Read(path).value_or(DocumentFields()), Total, 0);
        const int before = drawn;
        if (drawn % 2)
            Arrive(++drawn, 0);
        if (Rival(installation, path, drawn + 1).Luck(1).Chance(0.5f))
            Arrive(++drawn, 0);
        if (drawn != before)
            documents.Merge(path, {{Total, drawn}});
    }

    // Somebody looks for the one at this number, or wants to know how they stand.
    void Update(int position)
    {
        const std::string own = PkPairing::PlayerPath(path, position), since = "Rivals/" + own;
        const Documents::Fields known = documents.Read(since);
        if (!known)
            return Expect(position);
        const Rival rival(installation, path, position);
        const double seconds = NowInSeconds() - FieldOf(*known, "Since", double());
        if (seconds < 0)
            return;
        const double longest = 60.0 * PkGameModel::TimeLenghtByEachGame();
        const int gloves =
            GlovesAfter(rival.Luck(2), Plays.at(static_cast<size_t>(stage - 1)), std::min(seconds, longest));
        const Documents::Fields before = documents.Read(own);
        const PkGamePlayerData last = before ? PkGamePlayerData::Read(*before) : PkGamePlayerData();
        const PkGamePlayerData now{rival.Name(), rival.HeadId(), std::max(gloves, last.ItemNum)};
        if (now == last)
            return;
        documents.Write(own, now.GetDict());
        if (!before && FieldOf(documents.Read(path).value_or(DocumentFields()), Total, 0) < position)
            documents.Merge(path, {{Total, position}});
    }

private:
    static double NowInSeconds() { return static_cast<double>(DateTime::UtcNow().UnixSeconds()); }

    // The partner of a number that the game has drawn. Nobody comes for one that was never drawn.
    void Expect(int position)
    {
        const int partner = PkPairing::PartnerOf(position);
        if (documents.Read(PkPairing::PlayerPath(path, position)) ||
            !documents.Read(PkPairing::PlayerPath(path, partner)))
            return;
        Arrive(position, Rival(installation, path, position).Luck(0).Range(1.5f, 6.0f));
    }

    void Arrive(int position, float later)
    {
        const std::string own = PkPairing::PlayerPath(path, position);
        documents.Write("Rivals/" + own, {{"Since", NowInSeconds() + later}});
        if (later == 0) {
            const Rival rival(installation, path, position);
            documents.Write(own, PkGamePlayerData{rival.Name(), rival.HeadId(), 0}.GetDict());
        }
    }

    Documents& documents;
    std::string path;
    int stage;
    int64_t installation;
};

REGISTER(LocalDocumentStore::Neighbours, 20, DuelRivals, [](const std::string& path, Documents& documents) {
    char league[32];
    int week = 0, stage = 0, position = 0;
    const int found = std::sscanf(path.c_str(), "%31[^/]/%8d_%1d/Group/%8d", league, &week, &stage, &position);
    if (found < 3 || !std::string_view(league).starts_with("PkGame") || stage < 1 || stage > PkStage::Last)
        return;
    const std::string groupPath = PkPairing::GroupPath(league, week, stage);
    Group group(documents, groupPath, stage);
    if (found == 4)
        group.Update(position);
    else if (path == groupPath)
        group.MakeReady();
})

} // namespace
