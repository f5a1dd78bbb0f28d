// The others in the league. They draw seats as the player does, win and lose levels at their own pace, and get medals
// by the player's own rule. They know nothing of the player.

#include "engine/core/Format.h"
#include "game/events/competitions/league/MedalBonus.h"
#include "game/events/competitions/league/PersonRankData.h"
#include "game/events/competitions/league/PersonRankSeat.h"
#include "game/events/competitions/league/PersonRankTerm.h"
#include "game/events/competitions/rivals/LeagueFaces.h"
#include "game/events/competitions/rivals/Rival.h"
#include "services/documents/LocalDocumentStore.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <functional>
#include <numbers>

namespace {

constexpr const char* Since = "Since"; // when the first of a group came, in Unix seconds
constexpr const char* First = "First"; // how many came before anybody looked

// --- How they play

float Normal(Random& random)
{
    const float radius = std::sqrt(-2 * std::log(1 - random.Unit()));
    return radius * std::cos(2 * std::numbers::pi_v<float> * random.Unit());
}

// Somebody in a run of levels.
struct Run {
    int score = MedalBonus::Of(0); // the level that brought them here
    int step = MedalBonus::After(0);

    void Play(bool isWon)
    {
        score += isWon ? MedalBonus::Of(step) : 0;
        step = isWon ? MedalBonus::After(step) : 0;
    }
};

// One to four sittings between breakfast and bedtime.
void PlayDay(Run& run, Random luck, float pace, float skill, DateTime day, DateTime from, DateTime until)
{
    constexpr double Morning = 7, Waking = 16.5, Level = 2.5 / 60; // hours
    constexpr float MostLevels = 70;
    const int sittings = luck.Range(1, 5);
    const double slot = Waking / sittings;
    const float levels = std::min(MostLevels, pace * luck.Range(0.5f, 1.5f));
    const int count = static_cast<int>(std::lround(levels / static_cast<float>(sittings)));
    for (int sitting = 0; sitting < sittings; ++sitting) {
        DateTime time = day.AddHours(Morning + slot * sitting + (slot - Level * count) * luck.Unit());
        for (int i = 0; i < count; ++i) {
            time = time.AddHours(Level);
            const bool isWon = luck.Chance(skill);
            if (time > from && time <= until)
                run.Play(isWon);
        }
    }
}

int ScoreOf(const Rival& rival, PersonRankLevel league, DateTime joined, DateTime until)
{
    constexpr std::array LevelsADay{4.5f, 8.0f, 12.6f, 18.0f}; // of whoever is in the middle
    constexpr float Spread = 0.75f;
    Random nature = rival.Luck(1);
    const float skill = nature.Range(0.55f, 0.88f);
    const float pace = LevelsADay.at(static_cast<size_t>(league)) * std::exp(Spread * Normal(nature));
    Run run;
    for (DateTime day = joined.Date(); day <= until; day = day.AddDays(1))
        PlayDay(run, rival.Luck(static_cast<uint64_t>(day.Ticks())), pace, skill, day, joined, until);
    return run.score;
}

// --- What the documents tell of them

// A group of the league, and who of it is played by the game.
class LeagueGroup {
public:
    LeagueGroup(Documents& documents, const PersonRankSeat& any, PersonRankLevel league)
        : documents(documents), league(league), place(any), term(PersonRankTerm::Of(any.term)),
          path(any.GroupPath(league)), now(std::min(DateTime::Now(), term.EndTime)),
          installation(Rival::Installation(documents)), rows(documents.Read(path).value_or(DocumentFields())),
          rivals(documents.Read(PathOfRivals()).value_or(DocumentFields()))
    {
    }

    // The first to draw a seat finds some who came in the last hours.
    int Open()
    {
        constexpr double HoursBefore = 12;
        Random chance = Rival(installation, path, 0).Luck(0);
        const int count = chance.Range(12, 39);
        rivals = {{Since, now.ToUtc().UnixSeconds()}, {First, count}};
        for (int seat = 1; seat <= count; ++seat)
            Join(seat, std::max(term.StartTime, now.AddHours(-HoursBefore * chance.Unit())));
        return count;
    }

    // The others follow one by one, until all seats are taken. Answers how many came.
    int Admit(int next)
    {
        if (rivals.empty())
            return 0;
        const int seat = next;
        for (; next <= PersonRankSeat::PerGroup && DueTimeOf(next) <= now; ++next)
            Join(next, DueTimeOf(next));
        return next - seat;
    }

    // Nobody loses medals, not even when the clock is set back.
    void Play()
    {
        if (rivals.empty())
            return;
        const std::vector<int> faces = DealFaces();
        for (auto& [seat, row] : rows) {
            if (!rivals.contains(seat))
                continue;
            PersonRankData data = PersonRankData::Read(row.As<DocumentFields>());
            const int index = std::stoi(seat), head = faces.at(static_cast<size_t>(index - 1));
            const int score = ScoreOf(Rival(installation, path, index), league, TimeOf(seat), now);
            if (score > data.Score || head != data.HeadId) {
                data.Score = std::max(score, data.Score);
                data.HeadId = head;
                row = data.Write();
                isChanged = true;
            }
        }
    }

    void Save()
    {
        if (!isChanged)
            return;
        documents.Write(path, rows);
        documents.Write(PathOfRivals(), rivals);
    }

private:
    std::string PathOfRivals() const { return "Rivals/" + path; }
    DateTime TimeOf(const std::string& name) const
    {
        return DateTime::FromUnixSeconds(FieldOf(rivals, name, int64_t())).ToLocal();
    }
    // The first are there already; the others follow one by one.
    DateTime DueTimeOf(int seat) const
    {
        constexpr double HoursAfter = 6;
        const int first = FieldOf(rivals, First, 0);
        if (seat <= first)
            return TimeOf(std::to_string(seat));
        return TimeOf(Since).AddHours(HoursAfter / std::max(1, PersonRankSeat::PerGroup - first) * (seat - first));
    }
    std::vector<int> DealFaces() const // by seat
    {
        constexpr std::array Moments{1, 6, 12, 24, 48, 72}; // hours
        std::vector<std::vector<int>> places;
        for (const int hours : Moments)
            places.push_back(PlacesAt(std::min(TimeOf(Since).AddHours(hours), term.EndTime)));
        Random chance = Rival(installation, path, 0).Luck(1);
        return DealLeagueFaces(chance, places);
    }
    std::vector<int> PlacesAt(DateTime time) const // by seat
    {
        std::vector<std::pair<int, size_t>> list;
        for (int seat = 1; seat <= PersonRankSeat::PerGroup; ++seat)
            list.emplace_back(ScoreOf(Rival(installation, path, seat), league, DueTimeOf(seat), time), seat - 1);
        std::ranges::sort(list, std::greater());
        std::vector<int> places(list.size());
        for (int place = 0; const auto& [score, seat] : list)
            places[seat] = place++;
        return places;
    }
    void Join(int seat, DateTime time)
    {
        const Rival rival(installation, path, seat);
        const PersonRankData row{.Name = rival.Name(),
                                 .Score = MedalBonus::Of(0),
                                 .SerialNum = PersonRankSeat{place.term, place.group, seat}.SerialNumber()};
        rows[std::to_string(seat)] = row.Write();
        rivals[std::to_string(seat)] = time.ToUtc().UnixSeconds();
        isChanged = true;
    }

    Documents& documents;
    PersonRankLevel league;
    PersonRankSeat place;
    PersonRankTerm term;
    std::string path;
    DateTime now; // or the end of the term
    int64_t installation;
    DocumentFields rows;   // the league's own document
    DocumentFields rivals; // beside it: when each of them joined, by seat
    bool isChanged = false;
};

void DrawSeats(Documents& documents, int term, PersonRankLevel league, bool isAboutToBeDrawn)
{
    const std::string path = PersonRankSeat::TermPath(term), counter = ToText(league);
    const int drawn = FieldOf(documents.Read(path).value_or(DocumentFields()), counter, 0);
    const PersonRankSeat next = PersonRankSeat::AtPosition(term, drawn + 1);
    LeagueGroup group(documents, next, league);
    const int came = next.index > 1 ? group.Admit(next.index) : isAboutToBeDrawn ? group.Open() : 0;
    if (came > 0)
        documents.Merge(path, {{counter, drawn + came}});
    group.Save();
    if (isAboutToBeDrawn && next.index > 1 && next.index + came > PersonRankSeat::PerGroup)
        DrawSeats(documents, term, league, true); // it is full now, and nobody begins the next one alone
}

REGISTER(LocalDocumentStore::Neighbours, 10, LeagueRivals, [](const std::string& path, Documents& documents) {
    PersonRankSeat seat;
    char name[16];
    const int found = std::sscanf(path.c_str(), "PersonRank/%8d/%15[^/]/Group%8d", &seat.term, name, &seat.group);
    if (path == PersonRankSeat::TermPath(seat.term)) {
        for (const PersonRankLevel league : AllOf<PersonRankLevel>())
            DrawSeats(documents, seat.term, league, true);
    } else if (const auto league = found == 3 ? FromText<PersonRankLevel>(name) : std::nullopt) {
        DrawSeats(documents, seat.term, *league, false);
        LeagueGroup group(documents, seat, *league);
        group.Play();
        group.Save();
    }
})

} // namespace
